import { itemKind } from '../operations/places/activate-item';
import { derived } from '../state/selector';
import { buildLineCards } from './cards/build-line-cards';
import { LaunchCard } from './launch-card';
import { LineWebsiteView } from './line-website';
import { type CardRule, cardsOf, type LineReelCard, type LineView, lineView } from './reel-card';
import { sourcePartCard } from './source-part';

const OPENS_OUTSIDE: readonly string[] = ['messenger', 'contacts', 'device-app', 'library', 'contribute'];

/** What stands before the cards of an item, or in their place. The first rule that applies decides. */
const REEL_RULES: readonly CardRule[] = [
  {
    applies: ({ item: { node } }) =>
      !!node?.elementPresentation?.lineWebsite && !node.officialDefinitionId && !node.functionModelId,
    cards: ({ item: { node, title } }) => [
      { key: 'line-website', title, isSource: true, draw: () => <LineWebsiteView node={node!} /> },
    ],
  },
  {
    applies: ({ item }) => OPENS_OUTSIDE.includes(itemKind(item)),
    cards: ({ item }) => [{ key: 'launch-preview', title: item.title, draw: () => <LaunchCard item={item} /> }],
  },
  {
    applies: ({ item: { node } }) => !!node?.elementPresentation?.sourceLine?.length,
    cards: ({ item: { node } }) => node!.elementPresentation!.sourceLine!.map(sourcePartCard),
  },
  { applies: () => true, cards: buildLineCards },
];

export const buildLineReel = (view: LineView): readonly LineReelCard[] => cardsOf(REEL_RULES, view);

const NO_CARDS: readonly LineReelCard[] = [];

/** The cards of the open line. */
export const lineCards = derived(
  (state, host) => [lineView(state, host)],
  (view: LineView | undefined) => (view ? buildLineReel(view) : NO_CARDS),
);
