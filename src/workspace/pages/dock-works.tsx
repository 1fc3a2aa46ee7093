import { type ReactNode, type RefObject, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import type { Work } from './list-works';

interface DockWorksProps {
  /** Scrolls. */
  dock: RefObject<HTMLElement | null>;
  works: readonly Work[];
  /** Which one is open. */
  current: number;
  children(work: Work): ReactNode;
}

/** Pixels from one picture to the next, as the dock lays them out, and between them. */
const STEP = 56;
const GAP = 12;
/** So many are drawn beyond each end of what one sees. */
const SPARE = 8;

/** Thousands of works may be at hand: those in sight are drawn, and room is kept for the others. */
export function DockWorks({ dock, works, current, children }: DockWorksProps) {
  const [from, setFrom] = useState(Math.max(0, current - SPARE));
  const to = from + Math.ceil(window.innerWidth / STEP) + 2 * SPARE;

  const follow = useEffectEvent(() => {
    const first = Math.floor((dock.current!.scrollLeft - startOf(dock.current!)) / STEP);
    // Not with every picture that passes.
    if (Math.abs(first - SPARE - from) >= SPARE / 2) setFrom(Math.max(0, first - SPARE));
  });
  useEffect(() => {
    const strip = dock.current!;
    const hear = () => follow();
    strip.addEventListener('scroll', hear, { passive: true });
    return () => strip.removeEventListener('scroll', hear);
  }, [dock]);

  // Another work has been opened, perhaps one that isn't drawn.
  useLayoutEffect(() => {
    if (current < 0) return;
    setFrom(Math.max(0, current - SPARE));
    const strip = dock.current!;
    strip.scrollLeft = startOf(strip) + (current + 0.5) * STEP - strip.clientWidth / 2;
  }, [dock, current]);

  return (
    <>
      <Room works={Math.min(from, works.length)} />
      {works.slice(from, to).map(children)}
      <Room works={Math.max(0, works.length - to)} />
    </>
  );
}

/** Where the first work begins, behind the stones. */
function startOf(strip: HTMLElement): number {
  return strip.querySelector<HTMLElement>('.gap')!.offsetLeft - strip.offsetLeft + GAP;
}

const Room = ({ works }: { works: number }) =>
  works > 0 && <i style={{ flex: 'none', width: works * STEP - GAP }} aria-hidden="true" />;
