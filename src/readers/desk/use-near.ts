import { createContext, type RefObject, useContext, useEffect, useState } from 'react';
import { watchNearness } from '../../ui/files/near-view';

/** How pages on a desk are drawn. */
export interface DeskDrawing {
  /** Delays an update until no gesture is running. */
  whenResting(update: () => void): void;
  /** How much the desk enlarges them. */
  enlarged: number;
}

/** Outside the desk, pages are drawn at once. */
export const DeskDrawingContext = createContext<DeskDrawing>({ whenResting: (update) => update(), enlarged: 1 });

/** Whether an element is near the visible area. */
export function useNear(place: RefObject<Element | null>): boolean {
  const { whenResting } = useContext(DeskDrawingContext);
  const [isNear, setNear] = useState(false);
  useEffect(() => {
    if (!place.current) return;
    let newest = false;
    return watchNearness(place.current, (near) => {
      newest = near;
      whenResting(() => setNear(newest));
    });
  }, [place, whenResting]);
  return isNear;
}
