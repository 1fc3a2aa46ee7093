import type { Dated } from '../../base/dates';
import type { Locale } from '../../base/languages';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import type { PictureUse } from '../tiles/element-picture';

export interface NodeCardProps {
  node: BoardNode;
  /** The board that holds the node, and its files. */
  board: BoardDocument;
  locale: Locale;
  selected: boolean;
  /** The size in which photos are loaded: "page" unless the card is shown very small. */
  pictureSize?: PictureUse;
  /** When it is, if the card says that. Other screens say it beside the card. */
  dates?: Dated;
  /** What is known about it: a telephone number, a sum, an address. Other screens say that beside the card. */
  facts?: string;
  /** The element is opened to be read, so that nothing is left out. */
  isWhole?: boolean;
  onPatch: (patch: Partial<BoardNode>) => void;
  /** Opens the sub-board. Without it the card has no button for that. */
  onOpenMap?: () => void;
}
