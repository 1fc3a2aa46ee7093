import { patched } from '../../../base/patched';
import type { ElementPresentation } from '../../records/element-presentation';
import { parseElementRefId, type RefMapping } from '../../records/element-ref';
import { type MainmapDocument, remapMainmapDocument } from '../../records/map/mainmap-document';
import { mapEntries, mapRef, mapTable } from '../../records/map/map-references';
import { nodesById } from '../board-path';
import { currentItemId, itemIdOf } from '../item-ids';
import type { BoardDocument, BoardNode, NoteAnchor } from '../types';
import { mapBoards } from './map-boards';

/**
 * Updates all references to elements: `to` returns the new place of an element, or null when it is gone. Nodes aren't
 * moved or removed here.
 */
export function mapElementRefs(root: BoardDocument, to: RefMapping): BoardDocument {
  return mapBoards(root, (board) =>
    patched(board, {
      nodes: mapEntries(board.nodes, (node) => followInNode(node, to)),
      mainmap: followInMainmap(root, board, to),
    }),
  );
}

function followInNode(node: BoardNode, to: RefMapping): BoardNode {
  const { noteFor, submapId, elementPresentation } = node;
  return patched(node, {
    noteFor: noteFor && followAnchor(noteFor, to),
    elementPresentation:
      elementPresentation && submapId ? followLine(elementPresentation, submapId, to) : elementPresentation,
  });
}

/** A note about an element that is gone stays, without its anchor. */
function followAnchor(anchor: NoteAnchor, to: RefMapping): NoteAnchor | undefined {
  const { board, element } = anchor;
  if (element === undefined) return anchor;
  const place = to({ boardId: board, nodeId: element });
  return place ? patched(anchor, { board: place.boardId, element: place.nodeId }) : undefined;
}

/** Updates the display order of the elements on the sub-board. */
function followLine(presentation: ElementPresentation, boardId: string, to: RefMapping): ElementPresentation {
  const { lineOrder } = presentation;
  return patched(presentation, { lineOrder: lineOrder && mapEntries(lineOrder, (id) => followNode(id, boardId, to)) });
}

/** Maps ids that are only valid on their own board. */
function followNode(id: string, boardId: string, to: RefMapping): string | null {
  const place = to({ boardId, nodeId: id });
  return place?.boardId === boardId ? place.nodeId : null;
}

function followInMainmap(root: BoardDocument, board: BoardDocument, to: RefMapping): MainmapDocument | undefined {
  if (!board.mainmap) return undefined;
  const mainmap = remapMainmapDocument(board.mainmap, to);
  const { centerId, profileElementId, elementIds, homeItems, profileItems, priorityScopes, spatial } = mainmap;
  const followOwn = (id: string) => followNode(id, board.id, to);
  const followItem = (id: string) => followItemId(id, root, to);
  /** The map of a board names what lies there by its node alone. */
  const followPlaced = (id: string) => {
    if (nodesById(board.nodes).has(id)) return followOwn(id);
    const item = followItem(id);
    const ref = parseElementRefId(item ?? '');
    return ref?.boardId === board.id ? ref.nodeId : item;
  };
  return patched(mainmap, {
    centerId: centerId && (followOwn(centerId) ?? undefined),
    profileElementId: profileElementId && (followOwn(profileElementId) ?? undefined),
    elementIds: elementIds && mapEntries(elementIds, followPlaced),
    homeItems: homeItems && mapEntries(homeItems, followItem),
    profileItems: profileItems && mapEntries(profileItems, followItem),
    priorityScopes:
      priorityScopes &&
      mapTable(priorityScopes, (key, scope) => [key, patched(scope, { ids: mapEntries(scope.ids, followItem) })]),
    spatial:
      spatial &&
      patched(spatial, {
        hidden: spatial.hidden && mapEntries(spatial.hidden, followPlaced),
        positions: spatial.positions && mapTable(spatial.positions, (id, cell) => [followPlaced(id), cell]),
      }),
  });
}

/** Items of a map may be elements. All others stay. */
function followItemId(id: string, root: BoardDocument, to: RefMapping): string | null {
  const ref = parseElementRefId(currentItemId(root, id));
  if (!ref) return id;
  const place = mapRef(ref, to);
  if (!place || place === ref) return place && id;
  return itemIdOf(place);
}
