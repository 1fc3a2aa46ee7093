import { useEffect } from 'react';
import type { BoardDocument } from '../../model/board/types';
import type { ViewKey } from '../../model/pages/view-keys';
import { pageOf } from '../pages/page-table';
import { nextPage } from './plane-grid';

/** The pause in milliseconds before anything is done for the neighbours. */
const LOOK = 400;

/**
 * Loads the neighbouring pages ahead, so that they are visible from the first frame of a swipe. Their data is computed
 * again after each change of the project.
 */
export function usePreparedPages(view: ViewKey, root: BoardDocument, getRoot: () => BoardDocument): void {
  useEffect(() => {
    const timer = setTimeout(() => {
      for (const page of pagesBeside(view)) page.prepare?.();
    }, LOOK);
    return () => clearTimeout(timer);
  }, [view]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a changed project has other data
  useEffect(() => {
    const timer = setTimeout(() => {
      for (const derive of new Set(pagesBeside(view).map((page) => page.derive))) derive?.(getRoot);
    }, LOOK);
    return () => clearTimeout(timer);
  }, [view, root, getRoot]);
}

function pagesBeside(view: ViewKey) {
  const right = nextPage(view, 'X', 1);
  const left = nextPage(view, 'X', -1);
  const above = nextPage(view, 'Y', 1);
  const below = nextPage(view, 'Y', -1);
  return [right, left, above, below].flatMap((beside) => (beside && pageOf(beside)) || []);
}
