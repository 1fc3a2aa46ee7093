import { usesKeys } from '../focus-ring';
import { focusInside, keepFocusInside } from './focus-circle';
import { endFocusStop, focusThrough } from './focus-through';
import { pageHistory } from './history';
import type { Slot } from './trail';

/** The detail of the window event "plexa-back", shared by all listeners. */
export interface BackRequest {
  handled: boolean;
}

/** The detail of the window event "korvo-workspace-overlay". */
export interface OverlayAnnouncement {
  source: string;
  active: boolean;
}

/** An overlay that is open above a page. */
export interface Layer {
  source: string;
  /** The layer that contains this one. It is always below, whichever was mounted first. */
  parent: Layer | null;
  /** Its history entry; null when another module manages it. */
  entry: { slot: Slot; value: string } | null;
  /** The overlay is part of a page that stays usable, so it isn't announced to the page's host. */
  inPage?: boolean;
  /** The page handles Escape itself while this layer is the topmost. */
  ownEscape?: boolean;
  /** Returns `false` if there was nothing to close. */
  close(): unknown;
  /** The element that traps the focus. Without one the focus moves freely. */
  surface(): HTMLElement | null;
  /** When several layers open together, it is called for the lowest first. */
  opened?(): void;
}

interface OpenLayer {
  layer: Layer;
  arranged: boolean;
  surface: HTMLElement | null;
  opener: Element | null;
  leaveScreen?: () => void;
}

/** From the lowest to the topmost. */
let layers: OpenLayer[] = [];
/** The element that has the focus, and the part of the page around it. */
let focused: { control: HTMLElement | SVGElement; part: HTMLElement | null } | null = null;
/** The element that lost the focus last. */
let leftLast: Element | null = null;
let listening = false;
let answered = false;

const isInside = (layer: Layer, outer: Layer): boolean =>
  layer.parent !== null && (layer.parent === outer || isInside(layer.parent, outer));

/** Opens a layer. Returns a function that closes it. */
export function openLayer(layer: Layer): () => void {
  listen();
  const open: OpenLayer = { layer, arranged: false, surface: null, opener: null };
  const firstInside = layers.findIndex((other) => isInside(other.layer, layer));
  layers = layers.toSpliced(firstInside < 0 ? layers.length : firstInside, 0, open);
  if (!layer.inPage) announce(layer.source, true);
  // Layers that open together register from the inside out, so their order is only known when all have done so.
  queueMicrotask(arrange);

  const { entry } = layer;
  return () => {
    layers = layers.filter((other) => other !== open);
    if (!layer.inPage) announce(layer.source, false);
    if (!open.arranged) return;
    // The page behind can't take the focus until the dialog has left the document.
    queueMicrotask(() => returnFocus(open));
    open.leaveScreen?.();
    if (entry) pageHistory.close(entry.slot);
  };
}

function arrange(): void {
  for (const open of layers) {
    if (!open.arranged) {
      open.arranged = true;
      open.opener = openerOf(open.layer);
      open.layer.opened?.();
      open.surface = open.layer.surface();
      if (open.surface) focusInside(open.surface);
    }
    enterHistory(open);
  }
}

/** Fields with `autoFocus` take the focus before their layer is arranged. */
function openerOf(layer: Layer): Element | null {
  const stop = endFocusStop();
  const focused = document.activeElement;
  const opener = layer.surface()?.contains(focused) ? leftLast : focused;
  // The dialog may have taken the focus while it was still on its way back to a control.
  return stop && opener === stop.place ? stop.control : opener;
}

function enterHistory(open: OpenLayer): void {
  const { entry } = open.layer;
  if (!entry) return;
  open.leaveScreen ??= pageHistory.show(entry.slot);
  pageHistory.whenKnown(() => {
    if (layers.includes(open) && !holdsEntry(open.layer)) pageHistory.open(entry.slot, entry.value);
  });
}

/** What a control belongs to. */
export const surroundings = (control: Element): HTMLElement =>
  control.closest<HTMLElement>('dialog, [role="dialog"], section, main') ?? document.body;

const holdsEntry = ({ entry }: Layer) => !entry || pageHistory.values(entry.slot).includes(entry.value);

function returnFocus({ surface, opener }: OpenLayer): void {
  const focused = document.activeElement;
  const wentElsewhere = focused && focused !== document.body && !surface?.contains(focused);
  if (!surface || !(opener instanceof HTMLElement)) return;
  // A field of the overlay that takes its place may have the focus already. That overlay returns it to the same control.
  if (wentElsewhere) leftLast = opener;
  else if (opener.isConnected) focusThrough(surroundings(opener), opener);
  else regainFocus(opener, null);
}

function announce(source: string, active: boolean): void {
  const detail: OverlayAnnouncement = { source, active };
  window.dispatchEvent(new CustomEvent('korvo-workspace-overlay', { detail }));
}

/** Closes a screen that hasn't arrived yet, else calls `close` of the open layers from the top until one has closed something. */
export function closeTopmost(): boolean {
  // A second request during the same step is ignored.
  if (answered || pageHistory.steppingBack()) return true;
  answered = pageHistory.closeAwaited() || layers.toReversed().some(({ layer }) => layer.close() !== false);
  if (answered) {
    pageHistory.afterStep(() => {
      answered = false;
    });
  }
  return answered;
}

/** The topmost surface that matches the selector. */
export const topmostSurface = (selector: string): Element | null =>
  layers.findLast(({ surface }) => surface?.matches(selector))?.surface ?? null;

/** The topmost modal dialog. The page behind it is inert, so anything that must stay usable is moved into it. */
export const topmostDialog = (): Element | null => topmostSurface(':modal');

/** Whether any overlay is open. Every change is announced by the window event. */
export const isAnythingOpen = (): boolean => layers.some(({ layer }) => !layer.inPage);

/** Requests a step back, like the device's back button. Returns whether it was handled. */
export function requestBack(): boolean {
  const detail: BackRequest = { handled: false };
  window.dispatchEvent(new CustomEvent('plexa-back', { detail }));
  return detail.handled;
}

function listen(): void {
  if (listening) return;
  listening = true;
  window.addEventListener('keydown', answerKey, true);
  pageHistory.onArrival(closeLeftBehind);
}

// Added while the module loads, to be the first listener: browsers call the window's own listeners in the order in
// which they were added, regardless of capture.
globalThis.window?.addEventListener('plexa-back', answerBack, true);
globalThis.window?.addEventListener('focusin', ({ target }) => {
  const isElement = target instanceof HTMLElement || target instanceof SVGElement;
  focused = isElement ? { control: target, part: target.closest<HTMLElement>(PART) } : null;
});
globalThis.window?.addEventListener('focusout', loseFocus);
// Only Chromium sends an event when the focused control is removed.
if (globalThis.document) {
  const removals = new MutationObserver(() => {
    if (focused && !focused.control.isConnected) loseFocus();
  });
  removals.observe(document, { childList: true, subtree: true });
}

function loseFocus(): void {
  if (!focused) return;
  const { control, part } = focused;
  focused = null;
  leftLast = control;
  // Whoever removes or disables a control may focus another one first.
  setTimeout(() => regainFocus(control, part));
}

/** A part of a page that can take the focus. */
const PART = 'section[tabindex]';

/** Buttons are often disabled while they do their work. After this time, in tenths of a second, they are given up. */
const PATIENCE = 8;

/**
 * The focus is lost with a control that disappears or is disabled; keys would then begin at the top of the page. The
 * topmost overlay takes it, else the part of the page around the control, else the page's main part. A control that is
 * soon enabled again gets it back.
 */
function regainFocus(left: HTMLElement | SVGElement, part: HTMLElement | null, waited = 0): void {
  if (document.activeElement !== document.body || !usesKeys()) return;
  if (left.checkVisibility()) {
    if (!left.matches(':disabled')) {
      if (waited > 0) left.focus({ preventScroll: true });
      return;
    }
    if (waited < PATIENCE) {
      setTimeout(() => regainFocus(left, part, waited + 1), 100);
      return;
    }
  }
  const surface = layers.at(-1)?.surface;
  if (surface?.isConnected) {
    focusInside(surface);
    return;
  }
  const parts = [part, ...document.querySelectorAll<HTMLElement>(`main ${PART}, [role="application"]`)];
  parts.find((one) => one?.checkVisibility() && !one.closest('[inert]'))?.focus({ preventScroll: true });
}

function answerBack(event: Event): void {
  const request = (event as CustomEvent<BackRequest | null>).detail;
  if (event.defaultPrevented || request?.handled || !closeTopmost()) return;
  if (request) request.handled = true;
  event.stopImmediatePropagation();
}

function answerKey(event: KeyboardEvent): void {
  if (event.defaultPrevented) return;
  if (event.key === 'Tab') {
    const surface = layers.at(-1)?.surface;
    if (surface) keepFocusInside(surface, event);
  }
  if (event.key !== 'Escape' || layers.at(-1)?.layer.ownEscape) return;
  if (event.repeat ? layers.length > 0 : closeTopmost()) {
    event.preventDefault();
    event.stopPropagation();
  }
}

/** After a history step: closes layers that the entry doesn't contain. Layers that stay open get a new entry. */
function closeLeftBehind(): void {
  for (const { layer, arranged } of layers.toReversed()) {
    if (arranged && !holdsEntry(layer)) layer.close();
  }
  setTimeout(arrange);
}
