import { nodeMotif } from '../../model/board/node-motif';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { shownName } from '../../model/edit/naming';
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
