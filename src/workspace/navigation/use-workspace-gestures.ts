import type { RefObject } from 'react';
import { PLANE_HOMES } from '../../content/vocabulary/planes';
import type { ViewKey } from '../../model/pages/view-keys';
import { useSwipeGesture } from '../motion/swipe-gesture';
import { useQuickIndex } from '../pages/quick-index';
import { locateView, type Step } from './plane-grid';
import type { usePageSteps } from './use-page-steps';

/** Pages that can be swiped anywhere, not only on their title. */
const PAGES_TO_PULL: ReadonlySet<ViewKey> = new Set(['atlas', 'home']);

interface GestureOptions {
  view: ViewKey;
  steps: ReturnType<typeof usePageSteps>;
  /** The workspace, its pages and the title. */
  place: RefObject<HTMLElement | null>;
  surface: RefObject<HTMLElement | null>;
  handle: RefObject<HTMLElement | null>;
  enabled: boolean;
  motion: boolean;
  onGo(view: ViewKey): void;
  onOverview(): void;
}

/** Gestures on the title and on the homes. Returns the quick index while it is open. */
export function useWorkspaceGestures(options: GestureOptions) {
  const { view, steps, place, surface, handle, enabled, motion, onGo, onOverview } = options;
  const { row } = locateView(view);
  const quick = useQuickIndex({
    rows: [2, 1, 0],
    currentRow: row,
    host: place,
    onChoose: steps.slideToPlane,
  });
  const gestures = {
    motion,
    previewSurface: surface,
    context: view,
    neighbor: steps.neighbor,
    onHorizontal: (step: Step) => steps.stepView('X', step),
    onVertical: (step: Step) => steps.stepView('Y', step),
  };
  useSwipeGesture(handle, {
    ...gestures,
    enabled,
    onTap: () => onGo(PLANE_HOMES[row]!),
    onDoubleTap: onOverview,
    quick: quick.handlers,
  });
  useSwipeGesture(surface, { ...gestures, enabled: enabled && PAGES_TO_PULL.has(view), background: true });
  return quick.index;
}
