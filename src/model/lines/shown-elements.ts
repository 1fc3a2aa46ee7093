import { LOCALES, type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import { cardsOfOrder } from '../board/order-cards';
import type { BoardDocument, BoardNode } from '../board/types';
import { elementDisplayName } from '../edit/naming';
import { textBelowName } from '../element/text/element-text';
import { assetUrl } from '../files/board-asset';

/** An element as others see it when its map is published: nothing else of it is on the page. */
export interface ShownElement {
  name: string;
  /** What a tool has written is there in all languages. */
  body: string | LocalizedText;
  /** The address of its picture, or empty. */
  picture: string;
  /** What lies in it. */
  contents: readonly ShownElement[];
}

export const shownBody = ({ body }: ShownElement, locale: Locale): string =>
  typeof body === 'string' ? body : textForLocale(body, locale);

function inEachLanguage(write: (locale: Locale) => string): string | LocalizedText {
  const [german, ...others] = LOCALES.map(write) as unknown as LocalizedText;
  return others.every((text) => text === german) ? german : [german, ...others];
}

/** An order with several cards is there once. */
export const shownElements = (board: BoardDocument): ShownElement[] =>
  board.nodes.flatMap((node) => {
    if ((cardsOfOrder(board.nodes, node)[0] ?? node) !== node) return [];
    const below = board.maps?.find(({ id }) => id === node.submapId);
    return {
      name: elementDisplayName(node, board),
      body: inEachLanguage((locale) => textBelowName(node, locale)),
      picture: pictureOf(node, board),
      contents: below ? shownElements(below) : [],
    };
  });

/** Its cover, or the photo that it is. Other files aren't published. */
function pictureOf({ assetId, elementPresentation }: BoardNode, board: BoardDocument): string {
  const files = [elementPresentation?.cover?.assetId, assetId].map((id) => (id ? assetUrl(id, board) : ''));
  return files.find((file) => file && !/^data:(?!image\/)/.test(file)) ?? '';
}
