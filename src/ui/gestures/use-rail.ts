import { type KeyboardEvent, type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { clamp } from '../../base/clamp';
import { prefersReducedMotion } from '../media-query';
import { pagesByKey } from './swipe-way';

interface RailOptions {
  /** Scrolls sideways; each of its children is as wide as itself. */
  rail: RefObject<HTMLElement | null>;
  current: number;
  onCurrent(index: number): void;
  isRightToLeft: boolean;
  /** False while the children are laid out in another way. */
  enabled?: boolean;
}

/** A row of cards, one of which is in sight. It follows fingers, buttons and arrow keys. */
export function useRail({ rail, current, onCurrent, isRightToLeft, enabled = true }: RailOptions) {
  /** The card to which the rail scrolls by itself: those that pass on the way don't count. */
  const aim = useRef<number>(undefined);
  const countCards = () => rail.current?.children.length ?? 0;

  const align = (index: number, behavior: ScrollBehavior) => {
    const card = rail.current?.children[index];
    if (!enabled || !card) return;
    const [from, to] = [rail.current!, card].map((element) => element.getBoundingClientRect());
    const side = isRightToLeft ? 'right' : 'left';
    // A relative step would stop at every card on the way.
    rail.current!.scrollTo({ left: rail.current!.scrollLeft + to![side] - from![side], behavior });
  };
  const keepPlace = useEffectEvent(() => align(current, 'instant'));
  useEffect(() => {
    // Also called when the rail is visible again: hidden boxes have no width.
    const observer = new ResizeObserver(() => keepPlace());
    observer.observe(rail.current!);
    return () => observer.disconnect();
  }, [rail]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them lays the rail out anew
  useEffect(() => keepPlace(), [enabled, isRightToLeft]);

  const show = (index: number) => {
    if (index < 0 || index >= countCards()) return;
    aim.current = index;
    onCurrent(index);
    align(index, prefersReducedMotion() ? 'instant' : 'smooth');
  };
  const follow = () => {
    const { scrollLeft, clientWidth } = rail.current!;
    if (!enabled || clientWidth === 0) return;
    const index = clamp(Math.round(Math.abs(scrollLeft) / clientWidth), 0, countCards() - 1);
    if (aim.current === index) aim.current = undefined;
    if (aim.current === undefined && index !== current) onCurrent(index);
  };
  const release = () => {
    aim.current = undefined;
  };

  return {
    /** Scrolls to a card; indices beyond the ends are ignored. */
    show,
    keepPlace: () => align(current, 'instant'),
    /** Handlers for the rail. */
    handlers: {
      onPointerDown: release,
      onScroll: follow,
      onScrollEnd() {
        release();
        follow();
      },
      onKeyDown(event: KeyboardEvent) {
        const step = pagesByKey(event.key, isRightToLeft);
        if (!enabled || step === 0) return;
        event.preventDefault();
        event.stopPropagation();
        const next = clamp(current + step, 0, countCards() - 1);
        show(next);
        const card = rail.current!.children[next] as HTMLElement;
        (card.matches('button') ? card : card.querySelector('button'))?.focus({ preventScroll: true });
      },
    },
  };
}
