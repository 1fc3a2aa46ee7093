import type { Locale } from '../../base/languages';
import type { BoardDocument } from '../../model/board/types';
import type { ElementEntry } from '../../model/edit/element-index';
import { elementTitle } from '../../model/edit/naming';
import type { DatedEntry } from '../../model/element/due';
import { listStandardOrder } from '../../model/standard-orders/list-standard-order';

const MOST_OFFERED = 80;

/** The elements that can be linked with a project, by title. When too many are found, the newest are offered. */
export function linkableElements(
  root: BoardDocument,
  taken: readonly Pick<ElementEntry, 'key'>[],
  query: string,
  locale?: Locale,
): readonly DatedEntry[] {
  const isTaken = new Set(taken.map(({ key }) => key));
  const newest = listStandardOrder(root, 'inbox', { global: true, sort: 'newest', query, locale })
    .filter(({ key }) => !isTaken.has(key))
    .slice(0, MOST_OFFERED);
  const { compare } = new Intl.Collator(locale);
  return newest.toSorted((one, other) => compare(elementTitle(one.node), elementTitle(other.node)));
}
