import type { ViewKey } from '../../model/pages/view-keys';
import { type HasPage, parentPage } from './existing-pages';

interface Situation {
  view: ViewKey;
  /** How many pages of this workspace the history holds below the current one. */
  pagesBelow: number;
  /** Something above the page is open and has nothing to close by itself. */
  isCovered: boolean;
}

/**
 * Where a step back leads when nothing above the page and nothing on it could be closed: "here" uses the step up,
 * "outside" leaves it to the app around the page.
 */
export type StepBack = { to: 'here' | 'page-before' | 'outside' } | { to: 'parent'; view: ViewKey };

export function stepBack({ view, pagesBelow, isCovered }: Situation, hasPage: HasPage): StepBack {
  if (isCovered) return { to: 'here' };
  if (pagesBelow > 0) return { to: 'page-before' };
  const parent = parentPage(view, hasPage);
  return parent ? { to: 'parent', view: parent } : { to: 'outside' };
}
