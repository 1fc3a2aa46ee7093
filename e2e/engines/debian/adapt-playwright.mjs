// Playwright talks to Debian's browsers in WebDriver BiDi, which it only knows in part. This adds what our tests need,
// in memory. It reaches into Playwright, so look here first when a new version of it fails. A test that needs what an
// engine can't do is skipped, with the reason.
import { renameSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { firefox, test } from '@playwright/test';

// Firefox's window must be as large as its pages, since touches beside it are lost.
Object.assign(process.env, { MOZ_HEADLESS_WIDTH: '2200', MOZ_HEADLESS_HEIGHT: '1600' });

const { launch } = firefox;
const insideOf = (object) => object._connection.toImpl(object);

firefox.launch = async (options) => {
  const browser = await launch.call(firefox, options);
  const inside = insideOf(browser);
  if (inside._bidiSessionInfo) {
    await adaptBrowser(inside);
    await adaptContexts(browser, inside._bidiSessionInfo.capabilities.browserName);
  }
  return browser;
};

async function adaptContexts(browser, engine) {
  const skip = (what) => () => test.skip(true, `${engine} can't be told to ${what}`);
  const context = await browser.newContext();
  const contexts = Object.getPrototypeOf(context);
  const pages = Object.getPrototypeOf(await context.newPage());
  await context.close();
  pages.emulateMedia = skip('change its colours and movements');
  if (engine === 'webkit') {
    const { addListener } = pages;
    pages.addListener = function (event, listener) {
      return event === 'request' ? skip('show requests')() : addListener.call(this, event, listener);
    };
    pages.waitForRequest = skip('show requests');
    pages.route = contexts.route = skip('change requests');
    pages.pdf = skip('print');
    contexts.setOffline = skip('be offline');
  }
  contexts.newCDPSession = async (page) => ({ send: answerCommands(insideOf(page).delegate, engine, skip) });
}

async function adaptBrowser(browser) {
  const isFirefox = browser._bidiSessionInfo.capabilities.browserName === 'firefox';
  const session = Object.getPrototypeOf(browser._browserSession);
  const { send, dispatchMessage } = session;
  session.send = async function (method, params) {
    try {
      return await send.call(this, method, params);
    } catch (error) {
      // Without them, the browser keeps its own colours and screen.
      if (/^emulation\.set(Media|Screen)/.test(method)) return {};
      throw error;
    }
  };

  // Downloads come without an id, and two of them may have one name.
  const { downloadCreated } = browser;
  browser.downloadCreated = (page, id, address, name) => downloadCreated.call(browser, page, id, address, name);
  session.dispatchMessage = function (message) {
    if (message.method?.startsWith('browsingContext.download')) {
      const { params } = message;
      params.download = params.url.replace(/\W+/g, '-').slice(-100);
      if (params.filepath) renameSync(params.filepath, join(dirname(params.filepath), params.download));
    }
    return dispatchMessage.call(this, message);
  };
  if (isFirefox) await readSentData(browser, session);

  const addPage = browser._bidiPages.set;
  browser._bidiPages.set = function (id, page) {
    if (isFirefox) page.chrome = '';
    page.rawKeyboard.sendText = (_, text) => insertText(page, text);
    page.rawTouchscreen.tap = (_, x, y) =>
      touch(page, [{ type: 'touchStart', touchPoints: [{ x, y }] }, { type: 'touchEnd' }]);
    if (!isFirefox) keepPressesApart(page);
    return addPage.call(this, id, page);
  };
}

/** WebKit counts clicks itself: two quick ones in one place are a double click, though the test means one after the other. */
function keepPressesApart({ rawMouse, rawTouchscreen }) {
  let last = { x: 0, y: 0, time: 0 };
  const apart = (press) =>
    async function (progress, x, y, ...options) {
      const early = last.time + 500 - Date.now();
      if (early > 0 && Math.hypot(x - last.x, y - last.y) < 10) await new Promise((done) => setTimeout(done, early));
      await press.call(this, progress, x, y, ...options);
      last = { x, y, time: Date.now() };
    };
  rawMouse.click = apart(rawMouse.click);
  rawTouchscreen.tap = apart(rawTouchscreen.tap);
}

/** Playwright doesn't ask what a request sends, which a test needs to send it again. */
async function readSentData(browser, session) {
  const main = browser._browserSession;
  await main.send('network.addDataCollector', { dataTypes: ['request'], maxEncodedDataSize: 2e7 });
  const { dispatchMessage } = session;
  session.dispatchMessage = async function (message) {
    const { intercepts, request } = message.params ?? {};
    if (message.method !== 'network.beforeRequestSent' || !intercepts || !request.bodySize) {
      return dispatchMessage.call(this, message);
    }
    const { bytes } = await main.send('network.getData', { dataType: 'request', request: request.request });
    const { frameManager } = browser._bidiPages.get(message.params.context)._page;
    const { requestStarted } = frameManager;
    frameManager.requestStarted = (started, route) => {
      frameManager.requestStarted = requestStarted;
      started._postData = Buffer.from(bytes.value, bytes.type === 'base64' ? 'base64' : 'utf8');
      requestStarted.call(frameManager, started, route);
    };
    dispatchMessage.call(this, message);
  };
}

/** As typed: React overlooks a value that a script has set. */
async function insertText(page, text) {
  const context = await page._page.mainFrame().mainContext();
  await context.evaluate((words) => document.execCommand('insertText', false, words), text);
}

/** The commands for Chromium that tests use, most for e2e/finger.ts. Touches sent at once are played in their own time. */
function answerCommands(page, engine, skip) {
  let waiting = [];
  let playing = Promise.resolve();
  return (method, event) => {
    if (engine === 'firefox' && method === 'Emulation.setTimezoneOverride') {
      const contexts = [page._session.sessionId];
      return page._session.send('emulation.setTimezoneOverride', { timezone: event.timezoneId, contexts });
    }
    if (method !== 'Input.dispatchTouchEvent') skip(`do ${method}`)();
    if (engine === 'webkit' && event.touchPoints?.length > 1) skip('use two fingers')();
    // Its finger is a mouse, which drags what a quick finger would scroll.
    if (engine === 'webkit' && event.type === 'touchMove' && event.timestamp) skip('flick')();
    waiting.push(event);
    if (waiting.length === 1) {
      playing = playing.then(() => {
        const events = waiting;
        waiting = [];
        return touch(page, events);
      });
    }
    return playing;
  };
}

function touch(page, events) {
  const steps = events.map(({ type, touchPoints, timestamp }, at) => ({
    wait: timestamp && at ? Math.round(1000 * (timestamp - events[at - 1].timestamp)) : 0,
    type,
    touchPoints,
  }));
  return page.chrome === undefined ? touchWebKit(page, steps) : touchFirefox(page, steps);
}

function touchWebKit(page, steps) {
  const actions = steps.flatMap(({ wait, type, touchPoints }) => {
    const pause = { type: 'pause', duration: wait };
    if (type === 'touchEnd') return [pause, { type: 'pointerUp', button: 0 }];
    const [{ x, y }] = touchPoints;
    const move = { type: 'pointerMove', x: Math.round(x), y: Math.round(y) };
    return type === 'touchStart' ? [pause, move, { type: 'pointerDown', button: 0 }] : [pause, move];
  });
  const finger = { type: 'pointer', id: 'finger', parameters: { pointerType: 'touch' }, actions };
  return page._session.send('input.performActions', { context: page._session.sessionId, actions: [finger] });
}

/** BiDi's own touches only reach the page. These come from the window, so the browser scrolls as under a finger. */
async function touchFirefox(page, steps) {
  const { _browserSession: main } = page._browserContext._browser;
  page.chrome ||= await windowOf(main, page._session.sessionId);
  const answer = await main.send('script.callFunction', {
    target: { context: page.chrome },
    functionDeclaration: `${playTouches}`,
    arguments: [{ type: 'string', value: JSON.stringify(steps) }],
    awaitPromise: true,
  });
  if (answer.exceptionDetails) throw new Error(answer.exceptionDetails.text);
  // By then the page has handled them.
  const context = await page._page.mainFrame().mainContext();
  await context.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done)))).catch(() => {});
}

/** The window around a page, whose scripts may do what a device does. */
async function windowOf(main, id) {
  const [page] = (await main.send('browsingContext.getTree', { root: id })).contexts;
  const { contexts } = await main.send('browsingContext.getTree', { 'moz:scope': 'chrome' });
  return contexts.find(({ clientWindow }) => clientWindow === page.clientWindow).context;
}

/** Runs in Firefox's window. */
async function playTouches(text) {
  const { windowUtils, devicePixelRatio, mozInnerScreenX, mozInnerScreenY, gBrowser } = window;
  const { x: left, y: top } = gBrowser.selectedBrowser.getBoundingClientRect();
  const put = ({ x, y }, finger, state) =>
    new Promise((done) => {
      const place = [mozInnerScreenX + left + x, mozInnerScreenY + top + y].map((each) => each * devicePixelRatio);
      windowUtils.sendNativeTouchPoint(finger, state, ...place, 1, 90, done);
    });
  for (const { wait, type, touchPoints } of JSON.parse(text)) {
    if (wait) await new Promise((done) => setTimeout(done, wait));
    const isEnd = type === 'touchEnd';
    if (!isEnd) window.fingers = touchPoints;
    const state = isEnd ? windowUtils.TOUCH_REMOVE : windowUtils.TOUCH_CONTACT;
    await Promise.all(window.fingers.map((place, finger) => put(place, finger, state)));
  }
}
