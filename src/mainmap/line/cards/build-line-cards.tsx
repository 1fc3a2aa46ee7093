import { type CardRule, cardsOf, type LineReelCard, type LineView } from '../reel-card';
import { ItemCard } from './item-card';

/** What the line of an item holds. The first rule that applies decides, so special items stand before general ones. */
const CARD_RULES: readonly CardRule[] = [
  {
    applies: () => true,
    cards: ({ item }) => [{ key: item.id, itemId: item.id, title: item.title, draw: () => <ItemCard item={item} /> }],
  },
];

export const buildLineCards = (view: LineView): readonly LineReelCard[] => cardsOf(CARD_RULES, view);
