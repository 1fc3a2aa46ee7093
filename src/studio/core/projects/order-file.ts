import type { Locale } from '../../../base/languages';
import type { BoardDocument } from '../../../model/board/types';
import { entryToday } from '../../../model/element/due';
import type { ProjectGraph } from '../../../model/graph/types';
import { boardToLegacyGraph } from '../../../model/packages/board-to-legacy-graph';
import { cardFacts } from '../../../ui/records/entry-meta';

/** The file of a single order, which the person keeps or opens on another device. It says what the cards say. */
export const orderFile = (root: BoardDocument, board: BoardDocument, locale: Locale): ProjectGraph =>
  boardToLegacyGraph(board, (card) => {
    const { node, standard } = entryToday(root, { boardId: board.id, nodeId: card.id })!;
    return { text: cardFacts(card, standard, locale), dates: node };
  });
