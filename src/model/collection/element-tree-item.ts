import type { Locale } from '../../base/languages';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { ItemKind } from '../../content/texts/kinds/media-kind-labels';
import type { BoardAsset, BoardNode, StoredDate } from '../board/types';
import type { Timing } from '../element/due';
import type { Price } from '../element/price';
import { formText } from '../element/text/element-text';
import type { ElementRef } from '../records/element-ref';

/** An element with its children, as the element lists use it. */
export interface ElementTreeItem {
  node: BoardNode;
  ref: ElementRef;
  /** The key of `ref`. */
  key: string;
  /** Empty when the element has neither a name nor a text: screens then show `shownTitle`. */
  title: string;
  /** The words that were taken from a page. */
  quote: string;
  kind: ItemKind;
  /** The person's own texts and appointments only: the standard order that says what they are, such as contacts. */
  textOrder?: StandardOrderKey;
  keywords: readonly string[];
  /** The catalogue entry of the element. */
  sourceId?: string;
  /** A readable name of the source. */
  source?: string;
  url?: string;
  /** "#rrggbb", chosen by the author. */
  authorColor?: string;
  isBib: boolean;
  isMapline: boolean;
  cover?: string;
  media?: Pick<BoardAsset, 'src' | 'mime' | 'name'>;
  isCategory: boolean;
  favorite: boolean;
  isArchived: boolean;
  isDone: boolean;
  price?: Price;
  isPaid: boolean;
  location?: string;
  /** When it takes place: `datesOn` gives the dates of a day. */
  timing: Timing;
  /** All dates that are stated about it, its own among them. */
  times: readonly { kind: string; value: StoredDate }[];
  children: readonly ElementTreeItem[];
}

/** The text of an element, as everybody reads it in a work. That of an excerpt without one are the words of the page. */
export const itemText = ({ node, quote }: ElementTreeItem, locale: Locale): string => formText(node, locale) || quote;
