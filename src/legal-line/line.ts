/*
 * Connects the page's controls to the state of the line. Clicks, arrow keys, swipes, holds and the
 * scenario list each produce a change, and show() alone stores it, redraws the station and looks
 * after motion, scrolling and focus. Drawing replaces the buttons, so listeners sit on the
 * surrounding line and focus is found again by data attributes.
 */
import './line.css';
import { backLink } from './back-link';
import { listenForGestures } from './gestures';
import { drawKnowledge, drawStation, region } from './regions';
import type { Scenario } from './sale-cases';
import { act, type Change, changeScenario, closePanel, moveTo, openCorrection, START } from './state';

const line = region('line');
const next = region<HTMLButtonElement>('next');
const back = region<HTMLAnchorElement>('back');
const knowledge = region<HTMLDialogElement>('knowledge');
const scenario = region<HTMLSelectElement>('scenario');

// Focusable for the arrow keys.
line.tabIndex = 0;

let state = START;

/** Hidden and disabled controls can't keep the focus. */
const canTakeFocus = (target: Element | null): target is HTMLElement =>
  target instanceof HTMLElement && target.isConnected && !target.matches(':disabled, [hidden]');

function focusControl({ action, value }: DOMStringMap, otherwise: HTMLElement = line): void {
  // Without a value the action alone identifies the button, as with the one for documents.
  const same = `[data-action="${action}"]${value === undefined ? '' : `[data-value="${value}"]`}`;
  const control = line.querySelector(same);
  const target = [control, otherwise].find(canTakeFocus) ?? line;
  target.focus({ preventScroll: true });
}

/** Renders a new state and keeps the focus on the line. */
function show({ state: changed, announcement }: Change): void {
  // Must be read before drawing, which detaches the focused button and so loses the focus.
  const focused = document.activeElement as HTMLElement | null;
  const hadFocus = line.contains(focused);
  // Compares with the old state, so this and the step have to be worked out before the assignment
  // below.
  const hasOpened = changed.panel && (changed.panel !== state.panel || changed.duty !== state.duty);
  const step = changed.scenario === state.scenario ? changed.index - state.index : 0;
  state = changed;
  drawStation(state);
  if (announcement) region('status').textContent = announcement;
  if (step !== 0) {
    line.dataset.motion = step > 0 ? 'forward' : 'backward';
    // Two steps in the same direction leave the attribute unchanged, which would not start a CSS
    // animation again. Cancelling and playing does.
    for (const animation of line.getAnimations({ subtree: true })) {
      animation.cancel();
      animation.play();
    }
    region('heading').scrollIntoView({ block: 'nearest' });
  }
  if (hasOpened) region(`${changed.panel}-detail`).scrollIntoView({ block: 'nearest' });
  // The detached button still has its dataset, which is enough to find its successor.
  if (hadFocus && !canTakeFocus(focused)) focusControl(focused!.dataset);
}

/**
 * Leaves the range to moveTo, since an arrow key can ask for a step beyond either end.
 */
const move = (by: 1 | -1) => show(moveTo(state, state.index + by));

const { address, openedFromWork } = backLink(location);
if (address) back.setAttribute('href', address);
back.addEventListener('click', (event) => {
  // An open panel closes first, then the line steps back. Only at the start without a panel does
  // the link leave the page.
  if (state.index === 0 && !state.panel) {
    if (!openedFromWork || history.length < 2) return;
    event.preventDefault();
    history.back();
    return;
  }
  event.preventDefault();
  if (state.panel) show(closePanel(state));
  else move(-1);
});

next.addEventListener('click', () => move(1));
scenario.addEventListener('change', () => show(changeScenario(state, scenario.value as Scenario)));

listenForGestures(line, { onHold: (duty) => show(openCorrection(state, duty)), onStep: move });

line.addEventListener('click', (event) => {
  const control = (event.target as Element).closest<HTMLElement>('[data-action]');
  if (!control) return;
  const { action = '', value = '' } = control.dataset;
  show(act(state, action, value));
  // Choosing a route can remove the very button that was pressed, so the focus then goes to the
  // button for the next step.
  focusControl(control.dataset, action === 'route' ? next : line);
});

line.addEventListener('keydown', (event) => {
  const by = event.key === 'ArrowRight' ? 1 : event.key === 'ArrowLeft' ? -1 : undefined;
  // Combinations such as Alt with an arrow belong to the browser.
  if (!by || event.altKey || event.ctrlKey || event.metaKey || event.shiftKey) return;
  event.preventDefault();
  move(by);
  line.focus({ preventScroll: true });
});

region('knowledge-button').addEventListener('click', () => knowledge.showModal());
region('knowledge-close').addEventListener('click', () => knowledge.close());

drawKnowledge();
drawStation(state);
