import { boardAtPath, boardPath } from '../../model/board/board-path';
import { nodeMotif } from '../../model/board/node-motif';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { portalNodeOfPath, shownName } from '../../model/edit/naming';
import { storageBoardIds } from '../../model/edit/storage-boards';
import { elementRefId } from '../../model/records/element-ref';
import { pageLocale } from '../../shell/language/page-locale';
import type { MapItem } from './map-item';

/** Older example projects hold an element for a learning pack that is a tile of its own by now. */
export const isExampleLearningNode = ({ source, text, body }: BoardNode, boardId: string): boolean =>
  boardId.startsWith('korvo-example-') &&
  source === 'korvo-system:@learning-animals' &&
  text === 'Tierwelt' &&
  body === 'Korvo Ruv kennenlernen und ausprobieren.';

/** The centre of older projects was called after the world of ideas; today it is the person. */
const OLD_CENTRES: readonly string[] = ['Meine Ideenwelt', 'My world of ideas', 'Meine Welt'];

const titleOf = (node: BoardNode, board: BoardDocument): string => {
  const name = shownName(node, board, pageLocale());
  return node.id === board.mainmap?.centerId && OLD_CENTRES.includes(name) ? 'Me' : name;
};

/** An element as a tile. On its own board its id is that of the node, elsewhere that of a reference. */
export function nodeItem(node: BoardNode, board: BoardDocument, shownBoardId: string = board.id): MapItem {
  const isHere = board.id === shownBoardId;
  const id = isHere ? node.id : elementRefId({ boardId: board.id, nodeId: node.id });
  return { id, sourceId: node.id, title: titleOf(node, board), motif: nodeMotif(node), node, board };
}

/** The element that opens a board, or the board around one that only stores elements. The root has none. */
export function orderOfBoard(root: BoardDocument, boardId: string): MapItem | undefined {
  const storage = storageBoardIds(root);
  const path = boardPath(root, boardId) ?? [];
  const visible = path.slice(0, path.findLastIndex((id) => !storage.has(id)) + 1);
  const portal = portalNodeOfPath(root, visible);
  return portal && nodeItem(portal, boardAtPath(root, visible.slice(0, -1)));
}
