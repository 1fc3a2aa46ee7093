import { type RefObject, useEffectEvent, useLayoutEffect } from 'react';
import { pageItemKey } from '../../model/map/map-grid';
import type { MapItem } from '../items/map-item';
import { useMap } from '../state/map-context';
import { useMotionAllowed } from '../surface/use-motion-allowed';

/** Animates the line growing out of its tile. */
export function useUnfolding(line: RefObject<HTMLElement | null>, item: MapItem): void {
  const map = useMap();
  const isMoving = useMotionAllowed();
  const unfold = useEffectEvent(() => {
    const tile = map.elements.tiles.get(pageItemKey(item))?.getBoundingClientRect();
    // Checked first, since measuring the line forces a layout of all cards.
    if (!isMoving || !tile) return undefined;
    const place = line.current?.getBoundingClientRect();
    if (!place?.width) return undefined;
    const start = `translate(${tile.x - place.x}px, ${tile.y - place.y}px) scale(${tile.width / place.width}, ${tile.height / place.height})`;
    return line.current!.animate(
      [
        { transform: start, transformOrigin: '0 0', opacity: 0.45, borderRadius: '24px' },
        { transform: 'none', transformOrigin: '0 0', opacity: 1 },
      ],
      { duration: 240, easing: 'cubic-bezier(.18,.85,.22,1)' },
    );
  });
  useLayoutEffect(() => {
    const animation = unfold();
    return () => animation?.cancel();
  }, []);
}
