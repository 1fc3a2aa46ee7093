import type { ViewKey } from '../../model/pages/view-keys';
import { parentView } from './plane-grid';

interface Situation {
  view: ViewKey;
  /** The number of workspace pages in the history below the current one. */
  pagesBelow: number;
  /** An overlay is open that has nothing to close itself. */
  isCovered: boolean;
}

/**
 * What a step back does when no overlay and nothing on the page could be closed: "here" handles the step without
 * moving, "outside" leaves it to the host app.
 */
type StepBack = { to: 'here' | 'page-before' | 'outside' } | { to: 'parent'; view: ViewKey };

export function stepBack({ view, pagesBelow, isCovered }: Situation): StepBack {
  if (isCovered) return { to: 'here' };
  if (pagesBelow > 0) return { to: 'page-before' };
  const parent = parentView(view);
  return parent ? { to: 'parent', view: parent } : { to: 'outside' };
}
