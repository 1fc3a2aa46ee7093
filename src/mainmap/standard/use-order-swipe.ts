import { type MouseEvent, type PointerEvent, type RefObject, useEffect, useRef } from 'react';

export type OrderTarget = 'next' | 'previous' | 'order' | 'elements';

const SIDEWAYS = { way: 70, straightness: 1.4 };
const UPRIGHT = { way: 75, straightness: 1.4 };

/** Less is only a rounded size, in pixels. */
const SLACK = 4;

const CONTROLS = 'button, a, input, textarea, select, label, summary, details';

const canScroll = ({ scrollHeight, clientHeight }: Element): boolean => scrollHeight - clientHeight > SLACK;

/** Where a swipe leads: to the neighbouring order, or to the other plane of this one. */
export function orderSwipe(
  dx: number,
  dy: number,
  { canTurnPlane, isRightToLeft }: { canTurnPlane: boolean; isRightToLeft: boolean },
): OrderTarget | undefined {
  const [across, along] = [Math.abs(dx), Math.abs(dy)];
  if (across > SIDEWAYS.way && across > SIDEWAYS.straightness * along) {
    return dx < 0 === isRightToLeft ? 'previous' : 'next';
  }
  if (!canTurnPlane || along <= UPRIGHT.way || along <= UPRIGHT.straightness * across) return undefined;
  return dy < 0 ? 'order' : 'elements';
}

/** Swipes over the screen of an order. A list that can scroll keeps the vertical ones. */
export function useOrderSwipe(
  scroller: RefObject<HTMLElement | null>,
  isRightToLeft: boolean,
  onNavigate: ((target: OrderTarget) => void) | undefined,
) {
  const start = useRef<{ x: number; y: number; pointerId: number; canTurnPlane: boolean }>(undefined);
  const swallowsClick = useRef(false);

  useEffect(() => {
    const area = scroller.current!;
    const mark = () => area.toggleAttribute('data-scrollable', canScroll(area));
    const sizes = new ResizeObserver(mark);
    sizes.observe(area);
    for (const part of area.children) sizes.observe(part);
    return () => sizes.disconnect();
  }, [scroller]);

  return {
    onPointerDown({ target, isPrimary, button, clientX, clientY, pointerId }: PointerEvent) {
      swallowsClick.current = false;
      start.current = undefined;
      const element = target as Element;
      const isRow = element.closest('.what') !== null;
      if (!onNavigate || !isPrimary || button !== 0 || (!isRow && element.closest(CONTROLS))) return;
      const isInList = scroller.current?.contains(element);
      const canTurnPlane = !isRow && !(isInList && canScroll(scroller.current!));
      start.current = { x: clientX, y: clientY, pointerId, canTurnPlane };
    },
    onPointerUp(event: PointerEvent) {
      const { current } = start;
      start.current = undefined;
      if (!onNavigate || current?.pointerId !== event.pointerId) return;
      const { canTurnPlane } = current;
      const target = orderSwipe(event.clientX - current.x, event.clientY - current.y, { canTurnPlane, isRightToLeft });
      if (!target) return;
      event.stopPropagation();
      swallowsClick.current = true;
      onNavigate(target);
    },
    onPointerCancel() {
      start.current = undefined;
    },
    onClickCapture(event: MouseEvent) {
      if (!swallowsClick.current) return;
      swallowsClick.current = false;
      event.preventDefault();
      event.stopPropagation();
    },
  };
}
