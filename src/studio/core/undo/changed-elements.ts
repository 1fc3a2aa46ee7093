import { sameJson } from '../../../base/reuse-if-equal';
import { isDefinitionBound } from '../../../model/board/node-definition';
import { flattenBoardTree } from '../../../model/board/tree';
import type { BoardDocument, BoardNode } from '../../../model/board/types';
import { liesWherePut } from '../../../model/edit/placing/place-at-end';
import { isStorageFrame } from '../../../model/edit/storage-boards';
import { standardRecordOf } from '../../../model/element/standard-record';
import { buildOrderBoard } from '../../../model/order-table/order-board';
import { placementOn } from '../../../model/order-table/table-placement';
import { elementKey } from '../../../model/records/element-ref';
import { functionalRecordOf } from '../../../model/records/functional-workspace';

/** A part in two versions; one of them is missing if the part was added or removed. */
type ChangedPart<T> = readonly [before: T | undefined, after: T | undefined];

/** All parts in which two lists differ. */
export function changedParts<T extends { id: string }>(before: readonly T[], after: readonly T[]): ChangedPart<T>[] {
  if (before === after) return [];
  const [old, now] = [before, after].map((parts) => new Map(parts.map((part) => [part.id, part])));
  const ids = new Set([...old!.keys(), ...now!.keys()]);
  return [...ids]
    .map((id): ChangedPart<T> => [old!.get(id), now!.get(id)])
    .filter(([one, other]) => !sameJson(one, other));
}

/** The elements in which two versions of a project differ, those on the uppermost boards first; of all, or of some. */
export function changedElements(before: BoardDocument, after: BoardDocument, isMeant?: (node: BoardNode) => boolean) {
  const changes = changedParts(elementsOf(before, isMeant), elementsOf(after, isMeant)).filter(
    ([old, now]) => !isOnlyLaidOut(old, now) && !sameJson(old && asSeen(before, old), now && asSeen(after, now)),
  );
  const gone = changes.flatMap(([old, now]) => (old && !now ? old.node : []));
  const added = changes.flatMap(([old, now]) => (now && !old ? now.node : []));
  const changed = changes.flatMap(([old, now]) => (old && now ? now.node : []));
  // What lies on another board now has another key, but the same id.
  const isAmong = (nodes: readonly BoardNode[]) => {
    const ids = new Set(nodes.map(({ id }) => id));
    return ({ id }: BoardNode) => ids.has(id);
  };
  const [wasThere, isThere] = [isAmong(gone), isAmong(added)];
  return {
    gone: gone.filter((node) => !isThere(node)),
    added: added.filter((node) => !wasThere(node)),
    changed: [...added.filter(wasThere), ...changed],
  };
}

type Element = ReturnType<typeof elementsOf>[number];

/** The free canvas lays out new cards by itself, which nobody has changed. */
function isOnlyLaidOut(old: Element | undefined, now: Element | undefined): boolean {
  if (!old || !now || !liesWherePut(old.node) || !liesWherePut(now.node)) return false;
  const { x, y, givenPlace } = now.node;
  return sameJson({ ...old, node: { ...old.node, x, y, givenPlace } }, now);
}

function elementsOf(root: BoardDocument, isMeant = (_: BoardNode) => true) {
  return flattenBoardTree(root).flatMap(({ board, node }) => {
    // The app makes frames for storage by itself, when a board is full.
    if (isStorageFrame(node) || !isMeant(node)) return [];
    const ref = { boardId: board.id, nodeId: node.id };
    return { id: elementKey(ref), node, record: functionalRecordOf(root, ref), standard: standardRecordOf(root, ref) };
  });
}

/**
 * With the place where one sees its tile on the table in place of the stored one: changing a tile stores those of all others.
 * And without its word, which follows the text when the project is saved.
 */
function asSeen(root: BoardDocument, element: Element) {
  const { record, node } = element;
  const onTable = placementOn(record, null);
  const orderPlacements = record.orderPlacements?.filter((placement) => placement !== onTable) ?? [];
  const tile = buildOrderBoard(root).nodes.get(element.id);
  return {
    ...element,
    node: isDefinitionBound(node) ? node : { ...node, word: undefined },
    record: { ...record, orderPlacements },
    tile: tile && [tile.point, tile.level],
  };
}
