import { useEffect } from 'react';
import type { BoardDocument } from '../../model/board/types';
import type { ViewKey } from '../../model/pages/view-keys';
import { hasPage, pageOf } from '../pages/page-table';
import { nextPage } from './existing-pages';

/** The pause in milliseconds before the neighbours are loaded. */
const LOOK = 400;

/**
 * Loads the neighbouring pages ahead, so that they are visible from the first frame of a swipe, and computes their data
 * again after each change of the project.
 */
export function usePreparedPages(view: ViewKey, root: BoardDocument, getRoot: () => BoardDocument): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a changed project has other data
  useEffect(() => {
    const timer = setTimeout(() => {
      const right = nextPage(view, 'X', 1, hasPage);
      const left = nextPage(view, 'X', -1, hasPage);
      const above = nextPage(view, 'Y', 1, hasPage);
      const below = nextPage(view, 'Y', -1, hasPage);
      for (const beside of [right, left, above, below]) if (beside) pageOf(beside)?.prepare?.(getRoot);
    }, LOOK);
    return () => clearTimeout(timer);
  }, [view, root, getRoot]);
}
