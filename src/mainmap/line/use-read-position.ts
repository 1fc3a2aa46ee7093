import { useEffect, useLayoutEffect } from 'react';
import { useMap, useMapState } from '../state/map-context';
import type { MapHandle } from '../state/map-handle';
import { innerScrollers } from './read-position';

/** Restores the reading position of the line, and keeps the current card at the top when sizes change. */
export function useReadPosition(count: number): void {
  const map = useMap();
  const size = useMapState(({ lineSize }) => lineSize);
  const viewport = useMapState((state) => state.viewport);

  // The line may have fewer cards than when it was left.
  useLayoutEffect(() => {
    const last = Math.max(0, count - 1);
    if (map.store.getState().lineCard > last) map.store.setState({ lineCard: last });
  }, [map, count]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another size moves the cards as well
  useLayoutEffect(() => {
    const scroller = map.elements.lineScroller;
    const card = cardInView(map);
    if (scroller && card) scroller.scrollTop = card.offsetTop;
  }, [map, size, viewport]);

  useEffect(() => {
    const frame = requestAnimationFrame(() => {
      const scroller = map.elements.lineScroller;
      const { readRestore, openItemId } = map.store.getState();
      const card = cardInView(map);
      if (!scroller || !card || readRestore?.id !== openItemId) return;
      const { outer, inner } = readRestore.value;
      // The stored offset may be for another size of the line, so it is only used if it leads to the same card.
      if (Math.abs(outer - card.offsetTop) < card.offsetHeight / 2) scroller.scrollTop = outer;
      for (const [at, element] of innerScrollers(scroller).entries()) element.scrollTop = inner[at] ?? 0;
      map.store.setState({ readRestore: null });
    });
    return () => cancelAnimationFrame(frame);
  }, [map]);
}

function cardInView({ store, elements: { lineScroller } }: MapHandle): HTMLElement | null | undefined {
  return lineScroller?.querySelector<HTMLElement>(`[data-line-unit="card${store.getState().lineCard}"]`);
}
