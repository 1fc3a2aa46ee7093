import { derived } from '../state/selector';
import { buildLineCards } from './cards/build-line-cards';
import { type CardRule, cardsOf, type LineReelCard, type LineView, lineView } from './reel-card';

/** What comes before the cards of an item, or in their place. The first rule that applies decides. */
const REEL_RULES: readonly CardRule[] = [{ applies: () => true, cards: buildLineCards }];

export const buildLineReel = (view: LineView): readonly LineReelCard[] => cardsOf(REEL_RULES, view);

const NO_CARDS: readonly LineReelCard[] = [];

/** The cards of the open line. */
export const lineCards = derived(
  (state, host) => [lineView(state, host)],
  (view: LineView | undefined) => (view ? buildLineReel(view) : NO_CARDS),
);
