import { entryImage } from '../../model/public-map/entry-tree';
import { lazyScreen } from '../../ui/lazy-screen';
import type { MapItem } from '../items/map-item';
import { itemKind } from '../operations/places/activate-item';
import { derived } from '../state/selector';
import { buildLineCards } from './cards/build-line-cards';
import { ElementWays } from './cards/opened-card';
import { isWebsite } from './cards/website/website-items';
import { LaunchCard } from './launch-card';
import { LineWebsiteView } from './line-website';
import { type CardRule, cardsOf, type LineReelCard, type LineView, lineView } from './reel-card';
import { sourceCards } from './source-part';

const MainSiteItemCard = lazyScreen(() => import('./cards/main-site-card').then((module) => module.MainSiteItemCard));

const OPENS_OUTSIDE: readonly string[] = ['messenger', 'contacts', 'device-app', 'library', 'contribute'];

/** What stands before the cards of an item, or in their place. The first rule that applies decides. */
const REEL_RULES: readonly CardRule[] = [
  {
    applies: ({ item: { node } }) =>
      !!node?.elementPresentation?.lineWebsite && !node.officialDefinitionId && !node.functionModelId,
    cards: ({ item }) => [
      { key: 'line-website', title: item.title, isSource: true, draw: () => <LineWebsiteCard item={item} /> },
    ],
  },
  {
    applies: ({ item }) => OPENS_OUTSIDE.includes(itemKind(item)),
    cards: ({ item }) => [
      { key: 'launch-preview', itemId: item.id, title: item.title, draw: () => <LaunchCard item={item} /> },
    ],
  },
  {
    applies: ({ item: { node } }) => !!node?.elementPresentation?.sourceLine?.length,
    cards: ({ item }) => sourceCards(item),
  },
  { applies: ({ item }) => isIntroduced(item), cards: introducedCards },
  { applies: () => true, cards: buildLineCards },
];

/** The page of an element, and below it where else the element leads. */
function LineWebsiteCard({ item }: { item: MapItem }) {
  const { node, board } = item;
  if (!node) return null;
  return <LineWebsiteView node={node}>{board && <ElementWays {...{ item, node, board }} />}</LineWebsiteView>;
}

/** The person and public entries, unless their own card says it all, as those of web sites and tools do. */
const isIntroduced = ({ node, system, publicElement }: MapItem): boolean =>
  !node && (system === 'profile' || (!!publicElement && !publicElement.catalogAction && !isWebsite(publicElement)));

function introducedCards(view: LineView): readonly LineReelCard[] {
  const { item } = view;
  const picture = item.publicElement && entryImage(item.publicElement);
  const intro = {
    key: 'main-site',
    itemId: item.id,
    title: item.title,
    ...(picture && { picture }),
    draw: () => <MainSiteItemCard item={item} />,
  };
  return [intro, ...buildLineCards(view)];
}

export const buildLineReel = (view: LineView): readonly LineReelCard[] => cardsOf(REEL_RULES, view);

const NO_CARDS: readonly LineReelCard[] = [];

/** The cards of the open line. */
export const lineCards = derived(
  (state, host) => [lineView(state, host)],
  (view: LineView | undefined) => (view ? buildLineReel(view) : NO_CARDS),
);
