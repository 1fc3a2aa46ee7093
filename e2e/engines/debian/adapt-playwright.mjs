// Playwright talks to Debian's browsers in WebDriver BiDi, which it only knows in part. This adds what our tests need,
// in memory. It reaches into Playwright, so look here first when a new version of it fails. A test that needs what an
// engine can't do is skipped, with the reason.
import { renameSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { firefox, test } from '@playwright/test';

const { launch } = firefox;
const insideOf = (object) => object._connection.toImpl(object);

firefox.launch = async (options) => {
  const browser = await launch.call(firefox, options);
  const inside = insideOf(browser);
  if (inside._bidiSessionInfo) {
    adaptBrowser(inside);
    await adaptContexts(browser, inside._bidiSessionInfo.capabilities.browserName);
  }
  return browser;
};

async function adaptContexts(browser, engine) {
  const skip = (what) => () => test.skip(true, `${engine} can't be told to ${what}`);
  const context = await browser.newContext();
  const contexts = Object.getPrototypeOf(context);
  await context.close();
  const { newPage } = contexts;
  contexts.newPage = async function () {
    const page = await newPage.call(this);
    page.emulateMedia = skip('change its colours and movements');
    if (engine === 'webkit') {
      const { on } = page;
      page.route = skip('change requests');
      page.on = (event, listener) => (event === 'request' ? skip('show requests')() : on.call(page, event, listener));
    }
    return page;
  };
  contexts.newCDPSession = async (page) => ({ send: fingerOn(insideOf(page).delegate, engine, skip) });
  contexts.setOffline = skip('be offline');
}

function adaptBrowser(browser) {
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

  const addPage = browser._bidiPages.set;
  browser._bidiPages.set = function (id, page) {
    page.rawKeyboard.sendText = (_, text) => insertText(page, text);
    page.rawTouchscreen.tap = (_, x, y) =>
      touch(page, [{ type: 'touchStart', touchPoints: [{ x, y }] }, { type: 'touchEnd' }]);
    return addPage.call(this, id, page);
  };
}

/** As typed: React overlooks a value that a script has set. */
async function insertText(page, text) {
  const context = await page._page.mainFrame().mainContext();
  await context.evaluate((words) => document.execCommand('insertText', false, words), text);
}

/** The one command for Chromium that most tests use, see e2e/finger.ts. What is sent at once is played in its own time. */
function fingerOn(page, engine, skip) {
  let waiting = [];
  let playing = Promise.resolve();
  return (method, event) => {
    if (method !== 'Input.dispatchTouchEvent') skip(`do ${method}`)();
    if (engine === 'webkit' && event.touchPoints?.length > 1) skip('use two fingers')();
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
  const count = events[0].touchPoints?.length || page.fingers;
  page.fingers = count;
  const actions = Array.from({ length: count }, (_, finger) => ({
    type: 'pointer',
    id: `finger-${finger}`,
    parameters: { pointerType: 'touch' },
    actions: events.flatMap(({ type, touchPoints, timestamp }, at) => {
      const wait = timestamp && at ? 1000 * (timestamp - events[at - 1].timestamp) : 0;
      const pause = { type: 'pause', duration: Math.round(wait) };
      if (type === 'touchEnd') return [pause, { type: 'pointerUp', button: 0 }];
      const { x, y } = touchPoints[finger];
      const move = { type: 'pointerMove', x: Math.round(x), y: Math.round(y) };
      return type === 'touchStart' ? [pause, move, { type: 'pointerDown', button: 0 }] : [pause, move];
    }),
  }));
  return page._session.send('input.performActions', { context: page._session.sessionId, actions });
}
