import type { ReactNode } from 'react';
import type { BoardNode } from '../../model/board/types';
import { openItem } from '../items/find-item';
import { type ItemSource, itemSource } from '../items/item-source';
import type { MapItem } from '../items/map-item';
import { ownerNode } from '../operations/places/orders';
import { derived } from '../state/selector';

/** One card of the line. Only the card in view and its neighbours are drawn, so that all others cost nothing. */
export interface LineReelCard {
  /** Unique in the line. */
  key: string;
  /** Gives a component, which reads the map by itself. */
  draw(): ReactNode;
  /** The id of the item that the card shows. Selecting the card selects it. */
  itemId?: string;
  title?: string;
  /** The address of the PDF that the card shows. */
  pdf?: string;
  /** The address of the picture that stands for the card while it is far away. */
  picture?: string;
  /** A picture, a film or a drawing fills the card. */
  isVisual?: boolean;
  /** One reads the card by scrolling inside it. */
  isSource?: boolean;
}

/** From what the rules choose the cards. The same object as long as nothing of it has changed. */
export interface LineView {
  /** The open item. */
  item: MapItem;
  source: ItemSource;
  /** The element that opens the board on show; the root has none. */
  owner: BoardNode | undefined;
}

/** The cards of one sort of items. */
export interface CardRule {
  applies(view: LineView): boolean;
  cards(view: LineView): readonly LineReelCard[];
}

/** The cards that the first fitting rule gives. */
export const cardsOf = (rules: readonly CardRule[], view: LineView): readonly LineReelCard[] =>
  rules.find(({ applies }) => applies(view))?.cards(view) ?? [];

export const lineView = derived(
  (state, host) => [openItem(state, host), itemSource(state, host), ownerNode(state, host)],
  (item: MapItem | undefined, source: ItemSource, owner: BoardNode | undefined): LineView | undefined =>
    item && { item, source, owner },
);
