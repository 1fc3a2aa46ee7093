import { flushSync } from 'react-dom';
import type { Point } from '../../../base/geometry';
import { zoomViewAt } from '../../../model/board/camera-view';
import { hitTestBoard } from '../../../model/canvas/hit-test';
import { DOUBLE_TAP } from '../../../ui/gestures/press-limits';
import { type PendingTap, stepTap } from '../../../ui/gestures/tap';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';
import type { Canvas } from '../canvas';
import { openPanel } from '../commands/panels';
import { openCard } from '../surface/canvas-node';
import type { MovingLayer } from '../surface/moving-layer';
import { applyEffect, sceneOf } from './effects';
import { canvasPreview, NO_POINTERS, stepPointer } from './model';
import { boardPoint, type CanvasPointerEvent, type CanvasPreview } from './state';
import { grabbed } from './taps';

/** Controls on cards that handle presses themselves. */
const CONTROLS = 'input, textarea, select, a, button, .is-selected video, audio';
/** For this time after ink was erased, in milliseconds, another tap doesn't remove the card that lay below it. */
const SECOND_TAP = 600;

/** Lets fingers and mouse act on the canvas. Returns a function to stop. */
export function bindPointers(canvas: Canvas, viewport: HTMLElement, moving: MovingLayer): () => void {
  const { store, state, camera, studio } = canvas;
  let pointers = NO_POINTERS;
  let lastTap: PendingTap | null = null;
  let inkErasedAt = Number.NEGATIVE_INFINITY;
  /** A finger on a control of a card. It does nothing here, unless a second finger makes a pinch of it. */
  let onControl: { pointer: number; at: Point } | undefined;
  const previews = createPageCoalescer<CanvasPreview | undefined>((preview) => moving.show(preview));

  let corner = { left: 0, top: 0 };

  const placeOf = ({ clientX, clientY }: MouseEvent): Point => {
    // During a gesture, asking would make the browser look at the whole page for each event.
    if (pointers.fingers.size === 0 && !camera.isMoving()) corner = viewport.getBoundingClientRect();
    return { x: clientX - corner.left, y: clientY - corner.top };
  };

  const send = (event: CanvasPointerEvent): void => {
    const [next, ...effects] = stepPointer(pointers, event, sceneOf(canvas));
    const wasShowing = canvasPreview(pointers) !== undefined;
    pointers = next;
    const isHeld = next.fingers.size > 0;
    camera.hold(isHeld);
    studio.autosave.hold(isHeld);
    const now = performance.now();
    const changes = effects.filter((effect) => {
      if (effect.type === 'view') camera.move(effect.view);
      if (effect.type === 'eraseStrokes') inkErasedAt = now;
      return effect.type !== 'view' && !(effect.type === 'eraseNode' && now - inkErasedAt < SECOND_TAP);
    });
    const preview = canvasPreview(next);
    // The cards get back the styles that React knows, before it writes the new ones. Nothing is painted in between.
    if (!preview && wasShowing) {
      previews.cancel();
      moving.show(undefined);
    }
    if (changes.length > 0) flushSync(() => changes.forEach((effect) => void applyEffect(canvas, effect)));
    if (preview) previews.push(preview);
  };

  const onDown = (event: PointerEvent): void => {
    const { target, button, pointerId, pointerType, isPrimary, shiftKey } = event;
    if (button > 1 || !(target instanceof Element)) return;
    const at = placeOf(event);
    if (isPrimary) onControl = undefined;
    if (onControl) {
      send({ type: 'down', ...onControl });
      onControl = undefined;
    } else if (pointers.fingers.size === 0 && target.closest(CONTROLS)) {
      if (pointerType === 'touch') onControl = { pointer: pointerId, at };
      return;
    }
    const handle = target.closest('[data-resize]')?.closest<HTMLElement>('[data-node-id]')?.dataset.nodeId;
    viewport.setPointerCapture(pointerId);
    // The browser keeps an invisible text cursor where one has clicked last, and would look for it in each frame.
    document.getSelection()?.removeAllRanges();
    focusCard(canvas, target);
    const byFinger = pointerType === 'touch';
    send({ type: 'down', pointer: pointerId, at, shift: shiftKey, byFinger, middle: button === 1, handle });
  };

  /** Otherwise the middle button scrolls, and a drag with the mouse selects texts. */
  const onMouseDown = (event: MouseEvent): void => {
    if (event.target instanceof Element && !event.target.closest(CONTROLS)) event.preventDefault();
  };

  const onMove = (event: PointerEvent): void => {
    if (onControl?.pointer === event.pointerId) onControl.at = placeOf(event);
    if (!pointers.fingers.has(event.pointerId)) return;
    const path = state.getState().tool === 'draw' ? event.getCoalescedEvents?.().map(placeOf) : undefined;
    const at = placeOf(event);
    send({ type: 'move', pointer: event.pointerId, at, shift: event.shiftKey, ...(path?.length && { path }) });
  };

  const onUp = (event: PointerEvent): void => {
    if (onControl?.pointer === event.pointerId) onControl = undefined;
    if (!pointers.fingers.has(event.pointerId)) return;
    const at = placeOf(event);
    const isTap = pointers.gesture?.press.pointer === event.pointerId && !pointers.gesture.travelled;
    send({ type: 'up', pointer: event.pointerId, at, shift: event.shiftKey });
    const { tool } = state.getState();
    if (isTap && tool !== 'draw' && tool !== 'eraser') noteTap(at, event.timeStamp);
    else lastTap = null;
  };

  /** The second tap on the same thing opens it. */
  const noteTap = (at: Point, time: number): void => {
    const board = store.getBoard();
    const hit = hitTestBoard(board, boardPoint(at, camera.view()), camera.view().zoom);
    const key = hit ? Object.values(hit)[0]! : '';
    const [next, effect] = stepTap(lastTap, { type: 'tap', tap: { key, at } }, time, DOUBLE_TAP.canvas);
    lastTap = next;
    if (effect?.type !== 'double' || !hit) return;
    const node = 'node' in hit && board.nodes.find(({ id }) => id === hit.node);
    if (node) openCard(canvas, node);
    else openPanel(canvas, 'design');
  };

  const onCancel = ({ pointerId }: PointerEvent): void => {
    if (onControl?.pointer === pointerId) onControl = undefined;
    if (pointers.fingers.has(pointerId)) send({ type: 'cancel', pointer: pointerId, at: { x: 0, y: 0 } });
  };

  /** Some systems end a touch without another event. What a pinch has shown stays then. */
  const onLost = (event: PointerEvent): void => {
    if (pointers.pinch) onUp(event);
    else onCancel(event);
  };

  const onWheel = (event: WheelEvent): void => {
    event.preventDefault();
    if (pointers.fingers.size > 0) return;
    const { deltaX, deltaY, deltaMode, ctrlKey, metaKey } = event;
    // Some browsers count in lines.
    const step = deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : 16;
    const view = camera.view();
    if (ctrlKey || metaKey) camera.move(zoomViewAt(view, placeOf(event), view.zoom * Math.exp(-0.004 * deltaY * step)));
    else camera.move({ ...view, x: view.x - deltaX * step, y: view.y - deltaY * step });
  };

  /** A right click selects a card, as a tap does. On touch screens, the event comes from a hold, which does so itself. */
  const onMenu = (event: MouseEvent): void => {
    const { target } = event;
    if (!(target instanceof Element) || target.closest(CONTROLS) || pointers.fingers.size > 0) return;
    const card = target.closest<HTMLElement>('[data-node-id]')?.dataset.nodeId;
    if (!card) return;
    event.preventDefault();
    applyEffect(canvas, { type: 'select', nodes: grabbed(sceneOf(canvas), card) });
  };

  const listening = new AbortController();
  const options = { signal: listening.signal, passive: false };
  viewport.addEventListener('pointerdown', onDown, options);
  viewport.addEventListener('mousedown', onMouseDown, options);
  viewport.addEventListener('pointermove', onMove, options);
  viewport.addEventListener('pointerup', onUp, options);
  viewport.addEventListener('pointercancel', onCancel, options);
  viewport.addEventListener('lostpointercapture', onLost, options);
  viewport.addEventListener('wheel', onWheel, options);
  viewport.addEventListener('contextmenu', onMenu, options);
  return () => {
    listening.abort();
    previews.cancel();
    moving.show(undefined);
    camera.hold(false);
    studio.autosave.hold(false);
  };
}

/** Keys then act on the pressed card, or on the canvas. */
function focusCard({ parts }: Canvas, target: Element): void {
  const card = target.closest<HTMLElement>('[data-node-id]') ?? parts.viewport;
  card?.focus({ preventScroll: true });
}
