import { cardsOfOrder } from '../board/order-cards';
import type { BoardDocument, BoardNode } from '../board/types';
import { elementDisplayName } from '../edit/naming';
import { assetUrl } from '../files/board-asset';
import { structuredBodySummary } from '../tool-records/structured-body';

/** An element as others see it when its map is published: nothing else of it is on the page. */
export interface ShownElement {
  id: string;
  name: string;
  body: string;
  /** The address of its picture, or empty. */
  picture: string;
  /** What lies in it. */
  contents: readonly ShownElement[];
}

/** An order with several cards is there once. */
export const shownElements = (board: BoardDocument): ShownElement[] =>
  board.nodes.flatMap((node) => {
    if ((cardsOfOrder(board.nodes, node)[0] ?? node) !== node) return [];
    const below = board.maps?.find(({ id }) => id === node.submapId);
    return {
      id: node.id,
      name: elementDisplayName(node, board),
      body: structuredBodySummary(node),
      picture: pictureOf(node, board),
      contents: below ? shownElements(below) : [],
    };
  });

/** Its cover, or the photo that it is. Other files aren't published. */
function pictureOf({ assetId, elementPresentation }: BoardNode, board: BoardDocument): string {
  const files = [elementPresentation?.cover?.assetId, assetId].map((id) => (id ? assetUrl(id, board) : ''));
  return files.find((file) => file && !/^data:(?!image\/)/.test(file)) ?? '';
}
