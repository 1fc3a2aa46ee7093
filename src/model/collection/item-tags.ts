import { memoizeLatest } from '../../base/memoize';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import { storedDate } from '../board/stored-dates';
import type { BoardDocument } from '../board/types';
import { syntaxTags } from '../catalogue/catalogue-hit';
import { cachedHitTags } from '../catalogue/catalogue-hits';
import { findLibraryPacket } from '../catalogue/library';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import type { ElementTreeItem } from './element-tree-item';

/**
 * Seven slugs that describe an item. They aren't stored in the items, since few screens need them and folding thousands
 * of texts is slow on phones.
 */
export function itemTags(root: BoardDocument, item: ElementTreeItem): readonly string[] {
  const { records, assignments } = functionalWorkspaceOf(root);
  return readTags(item, records[item.key], assignments[item.key]?.[0]);
}

/** Tags stored with the element, else those of its entry, else derived from its texts. */
const readTags = memoizeLatest(
  (
    { title, kind, sourceId = '', source, times }: ElementTreeItem,
    record: FunctionalRecord | undefined,
    category: FunctionalCategory | undefined,
  ): readonly string[] => {
    const { atlasSyntaxTags, element } = record ?? {};
    const known = atlasSyntaxTags ?? cachedHitTags(sourceId);
    if (known) return known;
    const scope = findLibraryPacket(sourceId)?.title ?? element?.contentType ?? category ?? kind;
    const relation = element?.relations?.find(({ confirmed }) => confirmed)?.type;
    return syntaxTags({ title, kind, source, scope, relation, time: times[0] && storedDate(times[0].value) }).map(
      ({ tag }) => tag,
    );
  },
);
