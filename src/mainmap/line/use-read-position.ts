import { useEffect, useLayoutEffect } from 'react';
import { useMap, useMapState } from '../state/map-context';
import type { MapHandle } from '../state/map-handle';
import { innerScrollers } from './read-position';

/** Keeps the card in view at the top, and brings back where one had read to. */
export function useReadPosition(count: number): void {
  const map = useMap();
  const size = useMapState(({ lineSize }) => lineSize);
  const viewport = useMapState((state) => state.viewport);

  // A line may have become shorter since one left it.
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
      // The offset may be that of a larger line: it counts only as long as it means the same card.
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
