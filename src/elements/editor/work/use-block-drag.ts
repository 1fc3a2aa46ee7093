import { type KeyboardEvent, type PointerEvent, type RefObject, useEffect, useEffectEvent, useMemo } from 'react';
import { clamp } from '../../../base/clamp';
import type { ElementKey } from '../../../model/records/element-ref';
import { MOUSE_SLIP, slipOf } from '../../../ui/gestures/press-limits';

/** Takes the place of another block. */
type MoveBlock = (block: ElementKey, place: ElementKey) => void;

/** The distance from an edge at which the line scrolls during a drag, in pixels. It scrolls faster towards the edge. */
const EDGE = 90;
const PIXELS_A_FRAME = 20;
/** In screens. In shorter works one sees where a block will lie, and nothing else has to move. */
const LONG = 2;

/** How many places a key moves a block. */
const STEPS: Readonly<Record<string, number>> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -10,
  PageDown: 10,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};

/** The handlers for the grips of all blocks; their identity is stable. Keys move a block too. */
export function useBlockDrag(scroller: RefObject<HTMLElement | null>, onMove: MoveBlock) {
  const move = useEffectEvent(onMove);
  const drag = useMemo(() => createBlockDrag(scroller), [scroller]);
  useEffect(() => {
    drag.onMove = (block, place) => move(block, place);
    return drag.stop;
  }, [drag]);
  return drag.grip;
}

const blockOf = (element: Element | null): HTMLElement | null =>
  element?.closest<HTMLElement>('[data-editor-block]') ?? null;

function createBlockDrag(scroller: RefObject<HTMLElement | null>) {
  let dragged: HTMLElement | null = null;
  let place: HTMLElement | null = null;
  let startY = 0;
  /** The press has become a drag. */
  let hasMoved = false;
  let pointerY = 0;
  let frame = 0;

  const mark = (next: HTMLElement | null) => {
    if (place !== next) place?.removeAttribute('data-landing');
    place = next;
    if (!place || !dragged || place === dragged) return;
    // It lands behind the blocks that make room upwards.
    const isBelow = Number(place.dataset.editorBlock) > Number(dragged.dataset.editorBlock);
    place.dataset.landing = isBelow ? 'after' : 'before';
  };

  const follow = () => {
    const line = scroller.current;
    if (!line || !dragged) return;
    const { top, bottom, left, width } = line.getBoundingClientRect();
    const beyond = Math.min(0, pointerY - top - EDGE) + Math.max(0, pointerY - bottom + EDGE);
    if (beyond !== 0) line.scrollTop += Math.max(-1, Math.min(1, beyond / EDGE)) * PIXELS_A_FRAME;
    // Between two blocks, the last target is kept.
    const below = blockOf(document.elementFromPoint(left + width / 2, pointerY));
    if (below && hasMoved) mark(below);
    frame = requestAnimationFrame(follow);
  };

  /** During a drag each block of a long work is as high as a line, since it would take minutes to cross a book. */
  const fold = (isFolded: boolean) => {
    const line = scroller.current;
    if (!line || !dragged || line.hasAttribute('data-sorting') === isFolded) return;
    if (isFolded && line.scrollHeight < LONG * line.clientHeight) return;
    const before = dragged.getBoundingClientRect().top;
    line.toggleAttribute('data-sorting', isFolded);
    // The block stays under the finger.
    line.scrollTop += dragged.getBoundingClientRect().top - before;
  };

  const stop = () => {
    cancelAnimationFrame(frame);
    mark(null);
    fold(false);
    dragged?.removeAttribute('data-dragged');
    dragged = null;
  };

  const move = (block: HTMLElement | null, to: HTMLElement | null | undefined) => {
    if (!block?.dataset.blockKey || !to?.dataset.blockKey || block === to) return;
    drag.onMove?.(block.dataset.blockKey, to.dataset.blockKey);
    // The block itself may be higher than the window.
    requestAnimationFrame(() => block.querySelector('.grip')?.scrollIntoView({ block: 'nearest' }));
  };

  const drag = {
    onMove: null as MoveBlock | null,
    stop,
    grip: {
      onPointerDown(event: PointerEvent<HTMLElement>) {
        if (!event.isPrimary || event.button !== 0) return;
        event.preventDefault();
        event.currentTarget.setPointerCapture(event.pointerId);
        dragged = blockOf(event.currentTarget);
        dragged?.setAttribute('data-dragged', '');
        startY = event.clientY;
        hasMoved = false;
        pointerY = startY;
        frame = requestAnimationFrame(follow);
      },
      onPointerMove(event: PointerEvent) {
        pointerY = event.clientY;
        hasMoved ||= Math.abs(pointerY - startY) > slipOf(MOUSE_SLIP.grip, event.pointerType === 'touch');
        if (hasMoved) fold(true);
      },
      onPointerUp() {
        const [block, to] = [dragged, place];
        stop();
        move(block, to);
      },
      onPointerCancel: stop,
      onKeyDown(event: KeyboardEvent<HTMLElement>) {
        const steps = STEPS[event.key];
        const block = blockOf(event.currentTarget);
        if (!steps || !block) return;
        event.preventDefault();
        const blocks = [...block.parentElement!.querySelectorAll<HTMLElement>(':scope > [data-editor-block]')];
        move(block, blocks[clamp(blocks.indexOf(block) + steps, 0, blocks.length - 1)]);
      },
    },
  };
  return drag;
}
