import { type ReactNode, type RefObject, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useArrowKeys } from '../../ui/pieces/use-arrow-keys';
import type { Work } from './list-works';

interface DockWorksProps {
  /** The scrolling element. */
  dock: RefObject<HTMLElement | null>;
  works: readonly Work[];
  /** Their number, also while they are loading. */
  count: number;
  /** The index of the open work, or -1. */
  current: number;
  children(work: Work, tabIndex: number): ReactNode;
}

/** The distance between pictures in the dock, and the gap, in pixels. */
const STEP = 56;
const GAP = 12;
/** The number of additional works rendered on each side. */
const SPARE = 8;

/**
 * Renders only visible works, since there may be thousands, and reserves space for the others. All of them are one stop
 * of the Tab key.
 */
export function DockWorks({ dock, works, count, current, children }: DockWorksProps) {
  const [from, setFrom] = useState(Math.max(0, current - SPARE));
  const to = from + Math.ceil(window.innerWidth / STEP) + 2 * SPARE;

  const { group, tabIndexOf } = useArrowKeys(current - from);

  const follow = useEffectEvent(() => {
    const next = firstToRender(dock.current!);
    // Updates in larger steps instead of for every picture.
    if (Math.abs(next - from) >= SPARE / 2) setFrom(next);
  });
  useEffect(() => {
    const strip = dock.current!;
    const listener = () => follow();
    strip.addEventListener('scroll', listener, { passive: true });
    return () => strip.removeEventListener('scroll', listener);
  }, [dock]);

  // The open work may not be rendered yet. When the dock appears together with its works, its element isn't set yet; the
  // open work is rendered then, and the dock scrolls to it.
  useLayoutEffect(() => {
    const strip = dock.current;
    if (current < 0 || !strip) return;
    scrollDockTo(strip, startOf(strip) + (current + 1) * STEP - GAP);
    setFrom(firstToRender(strip));
  }, [dock, current]);

  const rendered = works.slice(from, to);
  return (
    <>
      <Room works={Math.min(from, count)} />
      <div className="works" {...group}>
        {rendered.map((work, index) => children(work, tabIndexOf(index)))}
      </div>
      <Room works={count - from - rendered.length} />
    </>
  );
}

/**
 * Shows the current place or work, which ends at `end`. As long as it has room, no other place moves for it; else they move
 * no further than the next work needs.
 */
export function scrollDockTo(strip: HTMLElement, end: number): void {
  const isWhole = end <= strip.clientWidth - 8;
  strip.scrollLeft = isWhole ? 0 : end + STEP + 8 - strip.clientWidth;
}

const firstToRender = (strip: HTMLElement): number =>
  Math.max(0, Math.floor((strip.scrollLeft - startOf(strip)) / STEP) - SPARE);

/** The position of the first work, after the page buttons. */
function startOf(strip: HTMLElement): number {
  return strip.querySelector<HTMLElement>('.gap')!.offsetLeft - strip.offsetLeft + GAP;
}

const Room = ({ works }: { works: number }) =>
  works > 0 && <i style={{ flex: 'none', width: works * STEP - GAP }} aria-hidden="true" />;
