import type { BoardDocument } from '../board/types';
import { syntaxTags } from '../catalogue/catalogue-hit';
import { cachedHitTags } from '../catalogue/catalogue-hits';
import { findLibraryPacket } from '../catalogue/library';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import type { ElementTreeItem } from './element-tree-item';

const knownTags = new WeakMap<ElementTreeItem, readonly string[]>();

/**
 * Seven slugs that describe an item. They aren't stored in the items, since few screens need them and folding thousands
 * of texts is slow on phones.
 */
export function itemTags(root: BoardDocument, item: ElementTreeItem): readonly string[] {
  const tags = knownTags.get(item) ?? readTags(root, item);
  knownTags.set(item, tags);
  return tags;
}

/** Tags stored with the element, else those of its entry, else derived from its texts. */
function readTags(root: BoardDocument, item: ElementTreeItem): readonly string[] {
  const { key, title, kind, sourceId = '', source, times } = item;
  const { records, assignments } = functionalWorkspaceOf(root);
  const { atlasSyntaxTags, element } = records[key] ?? {};
  const known = atlasSyntaxTags ?? cachedHitTags(sourceId);
  if (known) return known;
  const scope = findLibraryPacket(sourceId)?.title ?? element?.contentType ?? assignments[key]?.[0] ?? kind;
  const relation = element?.relations?.find(({ confirmed }) => confirmed)?.type;
  return syntaxTags({ title, kind, source, scope, relation, time: times[0]?.value }).map(({ tag }) => tag);
}
