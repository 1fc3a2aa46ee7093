import { patched } from '../../base/patched';
import { cutText } from '../../base/text';
import { type BoardPath, boardAtPath, nodesById } from '../board/board-path';
import { isDefinitionBound } from '../board/node-definition';
import type { BoardDocument, BoardNode } from '../board/types';
import { elementPresentationOf } from '../records/element-presentation';
import { isLabelKey, type MainmapDocument, MOST_LABELS, patchMainmap } from '../records/mainmap-document';
import { mapEntries } from '../records/map-references';
import { patchNode } from './node-patch';

// A name that says nothing, or that belongs to something locked, changes nothing.

/** One line of text, short enough for a tile. */
export function cleanLabel(text: string): string {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what is replaced
  return cutText(text.replace(/[\0-\x1f\x7f]/g, ' ').trim(), 120);
}

const nameInMap = (board: BoardDocument, changes: Partial<MainmapDocument>): MainmapDocument =>
  patchMainmap(board.mainmap, changes, 'black');

/** The name under which an element is shown: that of the board it opens, its own, or its title. */
export function elementDisplayName({ submapId, elementPresentation, text }: BoardNode, board: BoardDocument): string {
  const opened = submapId ? board.maps?.find(({ id }) => id === submapId) : undefined;
  return opened?.mainmap?.ownerName || elementPresentation?.name || text;
}

export function renameNode(board: BoardDocument, nodeId: string, typed: string): BoardDocument {
  const name = cleanLabel(typed);
  const node = nodesById(board.nodes).get(nodeId);
  if (!name || !node || node.locked) return board;
  const renamed = patchNode(node, {
    elementPresentation: { ...elementPresentationOf(node), name },
    ...(!isDefinitionBound(node) && { text: name }),
  });
  return patched(board, {
    nodes: mapEntries(board.nodes, (entry) => (entry === node ? renamed : entry)),
    maps: board.maps && mapEntries(board.maps, (map) => (map.id === node.submapId ? withOwner(map, node, name) : map)),
  });
}

/** Renames a board from within. The element that opens it shows the new name by itself. */
export function renameBoardOwner(board: BoardDocument, portal: BoardNode, typed: string): BoardDocument {
  const name = cleanLabel(typed);
  return name && !portal.locked ? withOwner(board, portal, name) : board;
}

function withOwner(board: BoardDocument, portal: BoardNode, name: string): BoardDocument {
  const title = isDefinitionBound(portal) ? board.title : name;
  return { ...board, title, mainmap: nameInMap(board, { ownerName: name }) };
}

/** Names a system item of the map, such as "@profile". */
export function setMainmapLabel(board: BoardDocument, key: string, typed: string): BoardDocument {
  const label = cleanLabel(typed);
  const labels = { ...board.mainmap?.labels, [key]: label };
  if (!label || !isLabelKey(key) || Object.keys(labels).length > MOST_LABELS) return board;
  const changes = key === '@profile' ? { labels, profileName: label } : { labels };
  return { ...board, mainmap: nameInMap(board, changes) };
}

/** The id of the board that an element opens, if it is there. */
export const boardBehind = ({ node, board }: { node: BoardNode; board: BoardDocument }): string | undefined =>
  board.maps?.find(({ id }) => id === node.submapId)?.id;

/** The element that opens the last board of the path. */
export function portalNodeOfPath(root: BoardDocument, path: BoardPath): BoardNode | undefined {
  if (path.length === 0) return undefined;
  return boardAtPath(root, path.slice(0, -1)).nodes.find(({ submapId }) => submapId === path.at(-1));
}
