import { patched } from '../../../base/patched';
import { remapCleanStart } from '../../records/clean-start';
import { elementItemId, parseElementRefId } from '../../records/element-ref';
import { type MainmapDocument, remapMainmapDocument } from '../../records/map/mainmap-document';
import { mapEntries, mapTable } from '../../records/map/map-references';
import { remapPairedCategories } from '../../records/map/paired-categories';
import type { BoardDocument, BoardNode } from '../types';
import { mapBoards } from './map-boards';

/** Changes board ids, and all references to them in the tree. */
export function renameBoards(root: BoardDocument, idOf: (boardId: string) => string): BoardDocument {
  return mapBoards(root, (board) =>
    patched(board, {
      id: idOf(board.id),
      nodes: mapEntries(board.nodes, (node) => renameInNode(node, idOf)),
      mainmap: board.mainmap && renameInMainmap(board.mainmap, idOf),
    }),
  );
}

function renameInNode(node: BoardNode, idOf: (boardId: string) => string): BoardNode {
  const { submapId, noteFor } = node;
  return patched(node, {
    submapId: submapId && idOf(submapId),
    noteFor: noteFor && patched(noteFor, { board: idOf(noteFor.board) }),
  });
}

/** Board ids also name categories and priority scopes. */
function renameInMainmap(document: MainmapDocument, idOf: (boardId: string) => string): MainmapDocument {
  const mainmap = remapMainmapDocument(document, ({ boardId, nodeId }) => ({ boardId: idOf(boardId), nodeId }));
  const { publicMapId, pairedCategories, cleanStart, priorityScopes, spatial } = mainmap;
  const { elementIds, homeItems, profileItems } = mainmap;
  const renameItem = (id: string) => {
    const ref = parseElementRefId(id);
    return ref ? elementItemId({ ...ref, boardId: idOf(ref.boardId) }) : id;
  };
  const renameScope = (key: string) => {
    const [board = '', ...folder] = key.split('/');
    return [idOf(board), ...folder].join('/');
  };
  return patched(mainmap, {
    publicMapId: publicMapId && idOf(publicMapId),
    pairedCategories: pairedCategories && remapPairedCategories(pairedCategories, idOf),
    cleanStart: cleanStart && remapCleanStart(cleanStart, (ref) => ref, idOf),
    elementIds: elementIds && mapEntries(elementIds, renameItem),
    homeItems: homeItems && mapEntries(homeItems, renameItem),
    profileItems: profileItems && mapEntries(profileItems, renameItem),
    priorityScopes:
      priorityScopes &&
      mapTable(priorityScopes, (key, scope) => [
        renameScope(key),
        patched(scope, { ids: mapEntries(scope.ids, renameItem) }),
      ]),
    spatial:
      spatial &&
      patched(spatial, {
        hidden: spatial.hidden && mapEntries(spatial.hidden, renameItem),
        positions: spatial.positions && mapTable(spatial.positions, (id, cell) => [renameItem(id), cell]),
      }),
  });
}
