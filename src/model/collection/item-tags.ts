import type { BoardDocument } from '../board/types';
import { syntaxTags } from '../catalogue/catalogue-hit';
import { cachedHitTags } from '../catalogue/catalogue-hits';
import { findLibraryPacket } from '../catalogue/library';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import type { ElementTreeItem } from './element-tree-item';

const knownTags = new WeakMap<ElementTreeItem, readonly string[]>();

/**
 * Seven slugs that say what, where and when in one word each. They aren't part of the items, since few screens ask for
 * them and folding thousands of texts takes a phone a while.
 */
export function itemTags(root: BoardDocument, item: ElementTreeItem): readonly string[] {
  const tags = knownTags.get(item) ?? readTags(root, item);
  knownTags.set(item, tags);
  return tags;
}

/** Those with which the element was taken, those of its entry, or what it says itself. */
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
