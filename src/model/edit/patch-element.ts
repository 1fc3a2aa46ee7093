import { patched } from '../../base/patched';
import { cutText } from '../../base/text';
import { nodesById } from '../board/board-path';
import { isDefinitionBound } from '../board/node-definition';
import { renamePortals } from '../board/replace-sub-board';
import type { BoardDocument, BoardNode } from '../board/types';
import { mapEntries } from '../records/map/map-references';
import { type NodePatch, patchNode } from './node-patch';

/** Applies a person's edit to an element, keeps its dates in order, and renames its sub-board, which may have other cards. */
export function patchElement(board: BoardDocument, nodeId: string, patch: NodePatch): BoardDocument {
  const former = nodesById(board.nodes).get(nodeId);
  if (!former) return board;
  const edited = withDatesInOrder(patchNode(former, patch), patch);
  const isRenamed = patch.text !== undefined && !isDefinitionBound(former);
  const node = isRenamed && !patch.elementPresentation ? withoutDisplayName(edited) : edited;
  const { submapId, text } = node;
  const nodes = mapEntries(board.nodes, (entry) => (entry === former ? node : entry));
  return patched(board, {
    nodes: isRenamed ? renamePortals(nodes, former, text) : nodes,
    maps:
      isRenamed && submapId !== undefined && board.maps
        ? mapEntries(board.maps, (map) => (map.id === submapId ? titled(map, text) : map))
        : board.maps,
  });
}

/** A name from an earlier renaming would hide the new text. */
function withoutDisplayName(node: BoardNode): BoardNode {
  const { elementPresentation } = node;
  return patched(node, {
    elementPresentation: elementPresentation && patched(elementPresentation, { name: undefined }),
  });
}

function titled(board: BoardDocument, text: string): BoardDocument {
  const title = cutText(text, 120);
  const { mainmap } = board;
  return patched(board, { title, mainmap: mainmap?.ownerName ? { ...mainmap, ownerName: title } : mainmap });
}

/** An end before the start is invalid, so the date that wasn't edited is set to the other one. */
function withDatesInOrder(node: BoardNode, patch: NodePatch): BoardNode {
  const { start, end } = node;
  if (!start || !end || end >= start) return node;
  return 'start' in patch ? { ...node, end: start } : { ...node, start: end };
}
