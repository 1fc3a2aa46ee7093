import { type ReactNode, useContext, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { ComingIn } from '../motion/coming-in';

interface InTurnProps {
  /** The expected height in pixels. Without it the item is rendered at once. */
  height?: number;
  children: ReactNode;
}

/** One of many items in a list. While its page is sliding in, a placeholder is shown until its turn. */
export function InTurn({ height, children }: InTurnProps) {
  const isComingIn = useContext(ComingIn);
  const place = useRef<HTMLLIElement>(null);
  const [isDrawn, setDrawn] = useState(!isComingIn || height === undefined);
  useLayoutEffect(() => (place.current ? waitForTurn(place.current, () => setDrawn(true)) : undefined), []);
  return isDrawn ? children : <li ref={place} aria-hidden="true" style={{ height }} />;
}

const AT_ONCE = 6;

const waiting = new Map<HTMLElement, () => void>();

function waitForTurn(place: HTMLElement, draw: () => void): () => void {
  if (waiting.size === 0) requestAnimationFrame(takeTurns);
  waiting.set(place, draw);
  return () => void waiting.delete(place);
}

/** Renders a few items per frame, those closest to the visible area first. */
function takeTurns(): void {
  const turns = [...waiting].map(([place, draw]) => ({ place, draw, away: distanceFromView(place) }));
  turns.sort((one, other) => one.away - other.away);
  flushSync(() => {
    for (const { place, draw } of turns.slice(0, AT_ONCE)) {
      waiting.delete(place);
      draw();
    }
  });
  if (waiting.size > 0) requestAnimationFrame(takeTurns);
}

function distanceFromView(place: HTMLElement): number {
  const { left, right, top, bottom } = place.getBoundingClientRect();
  return Math.max(0, -right, left - innerWidth, -bottom, top - innerHeight);
}
