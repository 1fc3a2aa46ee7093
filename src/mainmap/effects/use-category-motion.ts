/*
 * Animates the map's surface, its captions and the empty category when the category or level of a
 * paired view changes. A ref keeps the pair that was on show before, and a layout effect compares
 * it with the new one to choose the direction.
 */
import { useLayoutEffect, useRef } from 'react';
import { currentCategory, isPaired } from '../camera/current-view';
import { useMap, useMapState } from '../state/map-context';
import { useMotionAllowed } from '../surface/use-motion-allowed';

const TIMING = { duration: 220, easing: 'cubic-bezier(.2, .75, .2, 1)' };

/** In the tutorial, another category comes in from the side, and its other plane from above or below. */
export function useCategoryMotion(): void {
  const map = useMap();
  const isMoving = useMotionAllowed();
  // Undefined outside a paired view, so entering or leaving one moves nothing.
  const categoryId = useMapState((state, host) =>
    isPaired(state, host) ? currentCategory(state, host).id : undefined,
  );
  const level = useMapState((state) => state.level);
  const shown = useRef({ categoryId, level });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another category or plane moves
  useLayoutEffect(() => {
    const before = shown.current;
    // Updated even if nothing moves, so the next change is compared with what was last on show.
    shown.current = { categoryId, level };
    const isOther = before.categoryId !== categoryId;
    if (!isMoving || !before.categoryId || !categoryId || (!isOther && before.level === level)) return;
    // Another category wins if both have changed, and comes 24px from the right. Otherwise level 0
    // rises from 32px below, and other levels come down from above.
    const from = isOther ? '24px, 0' : level === 0 ? '0, 32px' : '0, -32px';
    const parts = map.elements.root!.querySelectorAll('.vx-mm-surface, .vx-map-caption-layer, .vx-category-empty');
    for (const part of parts) {
      part.animate(
        [
          { opacity: 0.35, transform: `translate(${from})` },
          { opacity: 1, transform: 'none' },
        ],
        TIMING,
      );
    }
  }, [categoryId, level]);
}
