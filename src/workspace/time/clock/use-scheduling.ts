/*
 * Turns pointer gestures, the browser's own drags and keys into drops on the timeline. All three
 * listen on the window, find their source with sourceOf, share one drop mark and finish through
 * the same `drop`. The rules for pointers are in stepScheduleDrag; here its effects are only
 * carried out, in the order returned. Everything belongs to one run of the effect, whose cleanup
 * removes the listeners and clears the mark.
 */
import { type RefObject, useEffect, useEffectEvent } from 'react';
import type { ScheduleSource } from '../../../model/time/schedule';
import { SCHEDULE_SOURCE_SELECTOR, scheduleSourceAt } from '../../../ui/element-marks';
import { FIELD_SELECTOR } from '../../../ui/fields/field-selector';
import type { TimelineDrop } from '../timeline/personal-timeline';
import type { SharedTimelineView } from '../timeline/timeline-view';
import { createDropMark, type DropMark } from './drop-mark';
import { NO_DRAG, type ScheduleDragEvent, stepScheduleDrag } from './schedule-drag';

interface SchedulingOptions {
  strip: RefObject<HTMLElement | null>;
  mark: RefObject<HTMLElement | null>;
  cover: RefObject<HTMLImageElement | null>;
  line: RefObject<TimelineDrop | null>;
  shared: SharedTimelineView;
  format(time: number): string;
  onDrop(source: ScheduleSource, time: number): void;
}

/** A class on the document that disables other drags and long presses. */
const SCHEDULING = 'korvo-clock-scheduling';

/** While the strip is open, everything that represents an element or a catalogue hit can be dragged onto it. */
export function useScheduling({ strip, mark, cover, line, shared, ...options }: SchedulingOptions): void {
  // Effect events call the newest callbacks without being dependencies. DateStrip passes a new
  // `format` with each render, which would otherwise replace the listeners in the middle of a
  // drag.
  const drop = useEffectEvent(options.onDrop);
  const format = useEffectEvent(options.format);

  useEffect(() => {
    const listening = new AbortController();
    const parts = { strip: strip.current!, mark: mark.current!, cover: cover.current!, line: line.current! };
    const shown = createDropMark({ ...parts, format: (time) => format(time) });
    const scheduling: Scheduling = {
      strip: parts.strip,
      line: parts.line,
      shared,
      shown,
      // Beside the timeline there is no time and nothing is scheduled. The comparison with
      // undefined lets a time of 0 through.
      drop: (source, time) => time !== undefined && drop(source, time),
      // Capture listeners on the window, to handle events before all others.
      listen: (type, listener) => window.addEventListener(type, listener, { capture: true, signal: listening.signal }),
    };
    // Both handle `dragstart`, in this order: the pointer drag has to end before the browser's
    // begins, or the mark would forget its source without unmarking it.
    listenToFingers(scheduling);
    listenToBrowserDrags(scheduling);
    const forgetPick = listenToKeys(scheduling);
    document.documentElement.classList.add(SCHEDULING);
    return () => {
      // One abort removes all listeners added with `listen`. An open pick or drag is then ended,
      // as its source may outlive the strip and would stay marked.
      listening.abort();
      forgetPick();
      shown.end();
      document.documentElement.classList.remove(SCHEDULING);
    };
  }, [strip, mark, cover, line, shared]);
}

interface Scheduling {
  strip: HTMLElement;
  line: TimelineDrop;
  shared: SharedTimelineView;
  shown: DropMark;
  drop(source: ScheduleSource, time: number | undefined): void;
  listen<Type extends keyof WindowEventMap>(type: Type, listener: (event: WindowEventMap[Type]) => void): void;
}

/**
 * The schedulable element at an event's target. None in text fields, in the strip itself, or while the strip is
 * covered.
 */
function sourceOf({ target }: Event, strip: HTMLElement): ScheduleSource | undefined {
  if (!(target instanceof Element) || target.closest(FIELD_SELECTOR) || strip.contains(target)) return undefined;
  // Without the option, a strip with `visibility: hidden` would count as visible.
  return strip.checkVisibility({ visibilityProperty: true }) ? scheduleSourceAt(target) : undefined;
}

function swallow(event: Event): void {
  if (event.cancelable) event.preventDefault();
  event.stopPropagation();
}

function listenToFingers({ strip, line, shown, drop, listen }: Scheduling): void {
  let state = NO_DRAG;
  let pressed: Element | undefined;

  const send = (step: ScheduleDragEvent, event: MouseEvent) => {
    const { clientX: x, clientY: y } = event;
    const [next, effects] = stepScheduleDrag(state, step, performance.now());
    state = next;
    for (const effect of effects) {
      if (effect.type === 'begin') {
        // Only a pointermove leads to "begin", so the event has a pointer ID. Capturing on the
        // press already could affect a mere tap.
        pressed?.setPointerCapture((event as PointerEvent).pointerId);
        shown.begin(pressed?.closest(SCHEDULE_SOURCE_SELECTOR));
      }
      if (effect.type === 'follow') shown.follow({ x, y });
      if (effect.type === 'drop') drop(effect.source, line.at(x, y));
      if (effect.type === 'end') shown.end();
      if (effect.type === 'stop') event.stopPropagation();
      if (effect.type === 'swallow') swallow(event);
    }
  };

  listen('pointerdown', (event) => {
    const { pointerId: pointer, clientX: x, clientY: y } = event;
    if (!state.drag) pressed = event.target as Element;
    const source = event.button === 0 ? sourceOf(event, strip) : undefined;
    send({ type: 'press', pointer, x, y, source, byFinger: event.pointerType === 'touch' }, event);
  });
  listen('pointermove', (event) => {
    const { pointerId: pointer, clientX: x, clientY: y } = event;
    send({ type: 'move', pointer, x, y }, event);
  });
  listen('pointerup', (event) => send({ type: 'release', pointer: event.pointerId }, event));
  // A captured pointer also loses its capture after a normal release. The drag is null by then, so
  // this cancel does nothing.
  for (const type of ['pointercancel', 'lostpointercapture'] as const) {
    listen(type, (event) => send({ type: 'cancel', pointer: event.pointerId }, event));
  }
  listen('dragstart', (event) => send({ type: 'hand-over' }, event));
  listen('click', (event) => {
    // Clicks with `detail` 0 are triggered by keys.
    if (event.detail > 0) send({ type: 'click' }, event);
  });
  listen('contextmenu', (event) => {
    if (state.drag) swallow(event);
  });
  for (const type of ['touchstart', 'touchmove', 'touchend'] as const) {
    listen(type, (event) => {
      // The pointerup comes before the touchend and has ended the drag, so the source is checked
      // too. The default isn't prevented, since that would suppress the click of a tap.
      if (state.drag || sourceOf(event, strip)) event.stopPropagation();
    });
  }
}

const DRAG_TYPE = 'application/x-korvo-timeline';

/** Links and pictures use the browser's native drag and drop. */
function listenToBrowserDrags({ strip, line, shown, drop, listen }: Scheduling): void {
  // Kept here because browsers don't reveal the data of a drag during `dragover`.
  let dragged: ScheduleSource | undefined;
  const timeAt = ({ clientX, clientY }: DragEvent) => (dragged ? line.at(clientX, clientY) : undefined);

  listen('dragstart', (event) => {
    dragged = sourceOf(event, strip);
    if (!dragged) return;
    if (event.dataTransfer) {
      event.dataTransfer.effectAllowed = 'copy';
      event.dataTransfer.setData(DRAG_TYPE, '1');
    }
    event.stopPropagation();
    shown.begin();
  });
  listen('dragover', (event) => {
    if (dragged) shown.follow({ x: event.clientX, y: event.clientY });
    if (timeAt(event) === undefined) return;
    // Browsers send `drop` only where `dragover` was cancelled.
    swallow(event);
    if (event.dataTransfer) event.dataTransfer.dropEffect = 'copy';
  });
  listen('drop', (event) => {
    const time = timeAt(event);
    if (!dragged || time === undefined) return;
    swallow(event);
    drop(dragged, time);
  });
  listen('dragend', () => {
    dragged = undefined;
    shown.end();
  });
}

/** Space picks up the focused item and moves to the timeline; Enter schedules it at the time in the middle. */
function listenToKeys({ strip, line, shared, shown, drop, listen }: Scheduling): () => void {
  let picked: ScheduleSource | undefined;
  let stopWatching = () => {};
  // Also runs when nothing is picked, and may call the same stopWatching repeatedly, so
  // unsubscribing twice has to be harmless.
  const forget = () => {
    picked = undefined;
    stopWatching();
    shown.end();
  };

  listen('keydown', (event) => {
    const upright = strip.querySelector<HTMLElement>('[data-order-home-timeline]')!;
    if (event.key === ' ') {
      const source = sourceOf(event, strip);
      if (!source) return;
      swallow(event);
      forget();
      picked = source;
      upright.focus({ preventScroll: true });
      shown.showMiddle();
      // When the shared view changes, the middle may stand for another time. Enter reads it again
      // instead of using the time at the pick.
      stopWatching = shared.subscribe(shown.showMiddle);
    } else if (event.key === 'Enter' && picked && document.activeElement === upright) {
      swallow(event);
      drop(picked, line.middle());
      forget();
    }
  });
  listen('pointerdown', forget);
  return forget;
}
