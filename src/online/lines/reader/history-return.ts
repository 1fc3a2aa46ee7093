import { LINE_ORIGINS } from '../../../model/lines/line-reference';
import { OWN_ELEMENT_PAGE, WORKSPACE_APP_PATH } from '../../return-path';

/** Where a reader was opened from. "order": from the tile on the order table. */
export type LineOrigin = (typeof LINE_ORIGINS)[number] | 'order';

/** Reads the parameter "from" of an address; anybody can write anything there. */
export const readOrigin = (text: string | null): LineOrigin =>
  text === 'order' ? text : (LINE_ORIGINS.find((origin) => origin === text) ?? 'public-lines');

/** Where a reader leads back to when there is nothing in the history. */
export const lineBackTarget = (from: string | null): string => {
  const origin = readOrigin(from);
  return origin === 'own-element' ? OWN_ELEMENT_PAGE : `${WORKSPACE_APP_PATH}?map=${origin}`;
};

const OWN_PAGE = /^\/(plexa\/app|messenger|lines\/[\w-]+)?$/;

/** Whether a step back in the history leads to another page of ours. */
export function canReturnByHistory(page: string, referrer: string, length: number, from: LineOrigin): boolean {
  if (length < 2 || !URL.canParse(referrer) || !URL.canParse(page)) return false;
  const here = new URL(page);
  const before = new URL(referrer);
  const isSame = before.pathname === here.pathname && before.search === here.search;
  if (before.origin !== here.origin || isSame) return false;
  return before.pathname === OWN_ELEMENT_PAGE ? from === 'own-element' : OWN_PAGE.test(before.pathname);
}

/** The element that scrolls the reader: itself above a page of the workspace, the window on a page of its own. */
export const scrollContainerOf = (element: Element): Element =>
  element.closest('.korvo-map-page') ??
  (element.scrollHeight > element.clientHeight && getComputedStyle(element).overflowY === 'auto'
    ? element
    : (document.scrollingElement ?? element));
