import { type ElementRef, elementItemId, parseElementRefId } from '../records/element-ref';
import { mapEntries } from '../records/map/map-references';
import { findTreeEntry } from './tree';
import type { BoardDocument } from './types';

// What the person has chosen for their profile and for Korvo Home is listed by ids of items.

/** An element in such a list. Without its board, all its copies would be chosen with it. Only ids that are too long for that stand alone. */
export const itemIdOf = (ref: ElementRef): string => elementItemId(ref) ?? ref.nodeId;

/** An entry of such a list as it is written today. Earlier versions of the app have stored elements without their board. */
export function currentItemId(root: BoardDocument, id: string): string {
  const entry = parseElementRefId(id) ? undefined : findTreeEntry(root, id);
  return entry ? itemIdOf({ boardId: entry.board.id, nodeId: entry.node.id }) : id;
}

/** What the person has chosen; nothing as long as they haven't. */
export function chosenItemIds(root: BoardDocument, list: 'homeItems' | 'profileItems'): readonly string[] | undefined {
  const ids = root.mainmap?.[list];
  return ids && mapEntries(ids, (id) => currentItemId(root, id));
}
