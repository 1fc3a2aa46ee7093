import { join } from 'node:path';
import { folderFor, visitScreens } from './open-screens.mjs';

/**
 * Presses Tab through each screen of the contact sheet, then Escape, and says where a person who uses only keys would be
 * lost: the focus has no ring, lies outside the window or below something else, goes backwards, never comes to a control
 * that can be seen, or doesn't return after Escape to a button that was pressed on the way.
 *
 *   node art/contact-sheet/walk-by-keyboard.mjs [--lang ar] [--dark] [--wide | --width 320] [--letters 200] [--only 'Uhr']
 *
 * A picture of each finding lies in `.cache/keys/`. `open-screens.mjs` tells all options.
 */
const MOST_STEPS = 70;
const folder = folderFor('keys');
await visitScreens(async (page, title, _, openers) => {
  const report = async (step, sentence) => {
    await page.screenshot({ path: join(folder, `${title}-${step}.jpg`), quality: 80 });
    console.log(`  ${step}: ${sentence}`);
  };
  await walk(page, report);
  await leave(page, openers, report);
});

async function walk(page, report) {
  await page.evaluate(forgetWalk);
  for (let step = 1, last = ''; step <= MOST_STEPS; step++) {
    await page.keyboard.press('Tab');
    let focus = await page.evaluate(lookAtFocus);
    // What scrolls or slides into sight may need a moment.
    for (let turn = 0; turn < 4 && focus.faults.length; turn++) {
      await page.waitForTimeout(150);
      focus = await page.evaluate(lookAtFocus);
    }
    await page.evaluate(rememberFocus);
    if (focus.faults.length) await report(`${step}`, `"${focus.name}" after "${last}": ${focus.faults.join(', ')}`);
    if (focus.isRoundOver) {
      const missed = await page.evaluate(findMissed);
      if (missed.length) await report('missed', `never reached: ${missed.join(', ')}`);
      return;
    }
    last = focus.name;
  }
}

/** Whatever Escape closes gives the focus back to what had opened it, or the sheet before. */
async function leave(page, openers, report) {
  const left = await page.evaluateHandle(() => document.activeElement);
  await page.keyboard.press('Escape');
  await page.waitForTimeout(700);
  const name = await page.evaluate((last) => {
    const { activeElement: element, body } = document;
    if (element === body) return '';
    if (element === last) return undefined;
    return element.tabIndex < 0 ? 'the page' : element.ariaLabel || element.textContent;
  }, left);
  if (name === '') await report('escape', 'the focus is lost after Escape');
  const isOpener = (opener) => name.toLowerCase().includes(opener.toLowerCase());
  if (name && openers.length && !openers.some(isOpener)) {
    await report('escape', `the focus returns to "${name.trim().slice(0, 40)}", not to "${openers.at(-1)}"`);
  }
}

// What follows runs in the page.

function forgetWalk() {
  window.walked = [];
}

function rememberFocus() {
  window.walked.push(document.activeElement);
}

function lookAtFocus() {
  const { activeElement: element, body } = document;
  const { walked } = window;
  const last = walked.at(-1);
  if (element === body) return { name: 'page', faults: [], isRoundOver: last === body };
  const name = (element.ariaLabel || element.labels?.[0]?.textContent || element.textContent || element.className)
    .trim()
    .replace(/\s+/g, ' ')
    .slice(0, 40);
  // Films, days and hours have several stops of the browser's own.
  const hasInnerStops = element.matches('video, audio, iframe, [type=date], [type=time], [type=datetime-local]');
  if (element === last && hasInnerStops && walked.at(-12) !== element) return { name, faults: [], isRoundOver: false };
  if (walked.includes(element)) return { name, faults: element === last ? ['caught'] : [], isRoundOver: true };

  const box = element.getBoundingClientRect();
  const faults = [];
  // Corners may be round.
  const points = [[0.5, 0.5], [0.2, 0.5], [0.8, 0.5], [0.5, 0.2], [0.5, 0.8]].map(([x, y]) => [
    box.left + box.width * x,
    box.top + box.height * y,
  ]);
  const inWindow = points.filter(([x, y]) => x >= 0 && y >= 0 && x < innerWidth && y < innerHeight);
  const covers = inWindow.map(([x, y]) => document.elementFromPoint(x, y)).filter((top) => !belongs(top));
  // Of what is as large as a board, a part is enough.
  const isLarge = box.height > innerHeight / 2;
  if (inWindow.length < (isLarge ? 1 : 3)) faults.push('outside the window');
  else if (covers.length > (isLarge ? inWindow.length - 1 : 1)) {
    faults.push(`covered by ${covers[0]?.tagName}.${covers[0]?.className}`);
  }
  if (![element, element.parentElement, ...element.querySelectorAll('*')].some(hasRing)) faults.push('no ring');
  // From the last control of a dialog the focus returns to its first one.
  const isNext = last && last.compareDocumentPosition(element) & Node.DOCUMENT_POSITION_FOLLOWING;
  if (isNext && last !== body && goesBack()) faults.push('backwards');
  return { name, faults, isRoundOver: false };

  function belongs(top) {
    const labels = [...(element.labels ?? [])];
    return top && (element.contains(top) || top.contains(element) || labels.some((label) => label.contains(top)));
  }

  function hasRing(part) {
    return ['', '::before', '::after'].some((pseudo) => {
      const { outlineStyle, outlineWidth } = getComputedStyle(part, pseudo || null);
      return outlineStyle !== 'none' && Number.parseFloat(outlineWidth) >= 2;
    });
  }

  /** Compares the two largest parts of the page that hold only one of them. What floats above the page has no place in it. */
  function goesBack() {
    const BARS = 'nav, footer, .k-title';
    let common = element;
    while (!common.contains(last)) common = common.parentElement;
    let floats = false;
    const [from, to] = [last, element].map((part) => {
      for (let parent = part; parent !== common; parent = parent.parentElement) {
        const { display, position } = getComputedStyle(parent);
        if (display !== 'contents') part = parent;
        floats ||= ['fixed', 'absolute'].includes(position);
      }
      return part.getBoundingClientRect();
    });
    // Beside the bar at the foot may stand actions of the page, which come first.
    if (floats || last.closest(BARS) !== element.closest(BARS)) return false;
    const isAbove = to.bottom <= from.top + 2;
    const isBeside = to.top < from.bottom - 4 && from.top < to.bottom - 4;
    const isRightToLeft = getComputedStyle(common).direction === 'rtl';
    return isAbove || (isBeside && (isRightToLeft ? to.left >= from.right - 2 : to.right <= from.left + 2));
  }
}

function findMissed() {
  // Behind a form nothing needs to be reached, also where the page can still be seen.
  const form = window.walked.findLast((one) => one !== document.body)?.closest('dialog, [role="dialog"]') ?? document;
  return [...form.querySelectorAll('a[href], button, input, select, textarea, summary, [tabindex]')]
    .filter((control) => {
      if (control.tabIndex < 0 || control.disabled || control.closest('[inert]')) return false;
      // A region that scrolls may hold the screen above it.
      if (window.walked.some((reached) => control.contains(reached)) || !control.checkVisibility({ visibilityProperty: true })) return false;
      const { left, top, width, height } = control.getBoundingClientRect();
      const shown = document.elementFromPoint(left + width / 2, top + height / 2);
      // Of a group of radio buttons, Tab reaches one.
      return control.type !== 'radio' && shown && control.contains(shown);
    })
    .map((control) => `"${(control.ariaLabel || control.textContent || control.className).trim().slice(0, 40)}"`);
}
