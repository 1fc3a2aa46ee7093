/*
 * Connects and disconnects tiles and lists the tiles connected with one. `work` decides where a
 * connection is kept: without it, as a 'related' relation of the elements themselves; with it, as
 * a link in the placement that one end has on that table. Connecting on such a table writes to one
 * end only, so the check for known links accepts both directions, and disconnecting tries both
 * ends.
 */
import type { BoardDocument } from '../board/types';
import { type Draft, editRoot } from '../edit/edit-root';
import { relateElements } from '../edit/relate-elements';
import { writeStandard } from '../edit/write-standard';
import { type ElementKey, type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import { buildOrderBoard, type OrderBoardView } from './order-board';
import { statedLinks } from './related-links';
import { type OrderTableWork, placementOn, writeTablePlacement } from './table-placement';

/** Connects two tiles. On the main table this relates the elements. */
export function connectOnOrderTable(
  root: BoardDocument,
  from: ElementRef,
  to: ElementRef,
  work: OrderTableWork = null,
): BoardDocument {
  // A null `work` stands for the main table.
  if (!work) return relateOnce(root, from, to);
  const { nodes, links } = buildOrderBoard(root, null, work);
  const ends = [elementKey(from), elementKey(to)];
  const node = nodes.get(ends[0]!);
  // Both ends must match, in either order, so a link from B to A also stops a second one from A to
  // B.
  const isKnown = links.some((link) => !link.member && ends.includes(link.from) && ends.includes(link.to));
  // Both tiles must be on this table, and a tile can't be linked to itself. Otherwise the same
  // root object comes back, without an edit.
  if (!node || !nodes.has(ends[1]!) || sameElementRef(from, to) || isKnown) return root;
  // `from` may have no stored placement or no links yet. The point where the board shows it is
  // written along with the links.
  const { links: before = [] } = placementOn(functionalRecordOf(root, from), work) ?? {};
  return editRoot(root, (draft) => writeTablePlacement(draft, from, work, { ...node.point, links: [...before, to] }))
    .root;
}

/** Adds a relation unless there is one in either direction. */
function relateOnce(root: BoardDocument, from: ElementRef, to: ElementRef): BoardDocument {
  const key = elementKey(from);
  const isRelated = statedLinks(functionalRecordOf(root, to)).some(
    (link) => link.type === 'related' && link.key === key,
  );
  return isRelated ? root : editRoot(root, (draft) => relateElements(draft, from, 'related', to)).root;
}

/** The tiles that a person has connected with this one. */
export function connectedTiles(
  { nodes, links, table }: OrderBoardView,
  tile: ElementKey,
  work: OrderTableWork,
): readonly ElementKey[] {
  // Gives the opposite end of each link: for tile A, the links A to B and C to A yield B and C.
  const ends = links.flatMap(({ from, to, member }) => {
    if (member || (from !== tile && to !== tile)) return [];
    return from === tile ? to : from;
  });
  // On the main table, other relations are shown too, such as that of a page to its book.
  return ends.filter((key) => nodes.has(key) && (work || table.links.get(tile)?.has(key)));
}

/** Removes the connection of two tiles, whichever of them has it. */
export function disconnectOnOrderTable(
  root: BoardDocument,
  one: ElementRef,
  other: ElementRef,
  work: OrderTableWork = null,
): BoardDocument {
  return editRoot(root, (draft) => {
    const remove = work ? removeLink : removeRelation;
    remove(draft, one, other, work);
    remove(draft, other, one, work);
  }).root;
}

function removeLink(draft: Draft, from: ElementRef, to: ElementRef, work: OrderTableWork): void {
  const before = placementOn(draft.record(from), work)?.links ?? [];
  const links = before.filter((target) => !sameElementRef(target, to));
  // Only the end that has the link is written. A list that becomes empty is passed on as
  // undefined, not as [].
  if (links.length < before.length) {
    writeTablePlacement(draft, from, work, { links: links.length > 0 ? links : undefined });
  }
}

function removeRelation(draft: Draft, from: ElementRef, to: ElementRef): void {
  const before = draft.record(from).element?.relations ?? [];
  // Relations of other types to the same element stay.
  const relations = before.filter(({ type, target }) => type !== 'related' || !sameElementRef(target, to));
  if (relations.length < before.length) writeStandard(draft, from, { relations });
}
