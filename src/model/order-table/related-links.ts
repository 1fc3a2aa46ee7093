import { memoizeWeak } from '../../base/memoize';
import type { RelationType } from '../../content/vocabulary/element-vocabulary';
import { type ElementKey, elementKey } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import type { FunctionalRecord } from '../records/functional-record';

interface StatedLink {
  type: RelationType;
  key: ElementKey;
}

const NO_LINKS: readonly StatedLink[] = [];

/** The targets of a record's confirmed relations. */
export const statedLinks = ({ element }: FunctionalRecord): readonly StatedLink[] =>
  element?.relations ? confirmedLinks(element.relations) : NO_LINKS;

const confirmedLinks = memoizeWeak((relations: readonly ElementRelation[]): readonly StatedLink[] =>
  relations.flatMap(({ type, confirmed, target }) => (confirmed && target ? { type, key: elementKey(target) } : [])),
);

/** Related elements among the given ones, in both directions. */
export function relatedLinks<T>(
  elements: ReadonlyMap<ElementKey, T>,
  recordOf: (element: T, key: ElementKey) => FunctionalRecord,
): ReadonlyMap<ElementKey, ReadonlySet<ElementKey>> {
  const links = new Map<ElementKey, Set<ElementKey>>();
  const add = (from: ElementKey, to: ElementKey): void => {
    const known = links.get(from);
    if (known) known.add(to);
    else links.set(from, new Set([to]));
  };
  for (const [key, element] of elements) {
    for (const link of statedLinks(recordOf(element, key))) {
      if (link.type !== 'related' || link.key === key || !elements.has(link.key)) continue;
      add(key, link.key);
      add(link.key, key);
    }
  }
  return links;
}
