import { focusInside, keepFocusInside } from './focus-circle';
import { pageHistory } from './history';
import type { Slot } from './trail';

/** The detail of the window event "plexa-back", shared by everyone who hears it. */
export interface BackRequest {
  handled: boolean;
}

/** The detail of the window event "korvo-workspace-overlay". */
export interface OverlayAnnouncement {
  source: string;
  active: boolean;
}

/** Something that lies above a page while it is open. */
export interface Layer {
  source: string;
  /** The layer in which this one was drawn. It lies below, whichever of them was mounted first. */
  parent: Layer | null;
  /** The entry in the history; null when somebody else keeps it. */
  entry: { slot: Slot; value: string } | null;
  /** Lies within a page that can be used and left meanwhile, so that the page's host needn't know. */
  inPage?: boolean;
  /** `false`: there was nothing to close. */
  close(): unknown;
  /** Takes the focus and keeps it. Without a surface the focus moves freely. */
  surface(): HTMLElement | null;
  /** Called from the lowest to the highest of the layers that open together. */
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
let listening = false;
let answered = false;

const isInside = (layer: Layer, outer: Layer): boolean =>
  layer.parent !== null && (layer.parent === outer || isInside(layer.parent, outer));

/** Opens the layer; the answer closes it. */
export function openLayer(layer: Layer): () => void {
  listen();
  const open: OpenLayer = { layer, arranged: false, surface: null, opener: null };
  const firstInside = layers.findIndex((other) => isInside(other.layer, layer));
  layers = layers.toSpliced(firstInside < 0 ? layers.length : firstInside, 0, open);
  if (!layer.inPage) announce(layer.source, true);
  // Layers that open together report from the inside out, so the order is known only when all have done so.
  queueMicrotask(arrange);

  const { entry } = layer;
  return () => {
    layers = layers.filter((other) => other !== open);
    if (!layer.inPage) announce(layer.source, false);
    if (!open.arranged) return;
    // Until its dialog has left the document, the page behind takes no focus.
    queueMicrotask(() => returnFocus(open));
    open.leaveScreen?.();
    if (entry) pageHistory.close(entry.slot);
  };
}

function arrange(): void {
  for (const open of layers) {
    if (!open.arranged) {
      open.arranged = true;
      open.opener = document.activeElement;
      open.layer.opened?.();
      open.surface = open.layer.surface();
      if (open.surface) focusInside(open.surface);
    }
    enterHistory(open);
  }
}

function enterHistory(open: OpenLayer): void {
  const { entry } = open.layer;
  if (!entry) return;
  open.leaveScreen ??= pageHistory.show(entry.slot);
  pageHistory.whenKnown(() => {
    if (layers.includes(open) && !holdsEntry(open.layer)) pageHistory.open(entry.slot, entry.value);
  });
}

const holdsEntry = ({ entry }: Layer) => !entry || pageHistory.values(entry.slot).includes(entry.value);

function returnFocus({ surface, opener }: OpenLayer): void {
  const focused = document.activeElement;
  const wentElsewhere = focused && focused !== document.body && !surface?.contains(focused);
  if (surface && !wentElsewhere && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
}

function announce(source: string, active: boolean): void {
  const detail: OverlayAnnouncement = { source, active };
  window.dispatchEvent(new CustomEvent('korvo-workspace-overlay', { detail }));
}

/** Asks the open layers from the top until one has closed something. */
export function closeTopmost(): boolean {
  // A second press within one step belongs to the first.
  if (answered || pageHistory.steppingBack()) return true;
  answered = layers.toReversed().some(({ layer }) => layer.close() !== false);
  if (answered) {
    pageHistory.afterStep(() => {
      answered = false;
    });
  }
  return answered;
}

/** The last one that opened among the surfaces of a kind. */
export const topmostSurface = (selector: string): Element | null =>
  layers.findLast(({ surface }) => surface?.matches(selector))?.surface ?? null;

/** Beside an open dialog nothing can be pressed: what has to be seen at any time moves into the topmost one. */
export const topmostDialog = (): Element | null => topmostSurface(':modal');

/** Whether anything lies above the pages. Every change of it is announced. */
export const isAnythingOpen = (): boolean => layers.some(({ layer }) => !layer.inPage);

/** Does what the device's back button does; answers whether anyone used it. */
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

// While the module loads, so that it comes before everybody else's: browsers call the listeners of the window itself in
// the order in which they were added, whether they capture or not.
globalThis.window?.addEventListener('plexa-back', answerBack, true);

function answerBack(event: Event): void {
  const request = (event as CustomEvent<BackRequest | null>).detail;
  if (event.defaultPrevented || request?.handled || !closeTopmost()) return;
  if (request) request.handled = true;
  event.stopImmediatePropagation();
}

function answerKey(event: KeyboardEvent): void {
  // Escape also ends the composition of a character; then it closes nothing.
  if (event.defaultPrevented || event.isComposing) return;
  if (event.key === 'Tab') {
    const surface = layers.at(-1)?.surface;
    if (surface) keepFocusInside(surface, event);
  }
  if (event.key !== 'Escape') return;
  if (event.repeat ? layers.length > 0 : closeTopmost()) {
    event.preventDefault();
    event.stopPropagation();
  }
}

/** After a step in the history: whatever the entry doesn't name closes. What stays open all the same is entered again. */
function closeLeftBehind(): void {
  for (const { layer, arranged } of layers.toReversed()) {
    if (arranged && !holdsEntry(layer)) layer.close();
  }
  setTimeout(arrange);
}
