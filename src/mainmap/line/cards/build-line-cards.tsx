/*
 * Chooses the cards that the line of an item shows. buildLineCards passes the view and an ordered
 * table of rules to cardsOf; a rule tests the view, and the one that applies builds the cards.
 * Items with a node that no earlier rule has claimed go to nodeCards, which decides between the
 * cards of an inner board, a card for reading and the cards of the editor. Many of the cards are
 * imported dynamically through lazyScreen, while the builders of the card lists are imported
 * directly because they are needed to decide.
 */
import { findBoard } from '../../../model/board/board-path';
import { ANIMAL_PACK_ITEM } from '../../../model/catalogue-import/animal-pack';
import { lazyScreen } from '../../../ui/lazy-screen';
import { type CardRule, cardsOf, type LineReelCard, type LineView } from '../reel-card';
import { conceptCards } from './concept-cards';
import { editorCards } from './editor/editor-cards';
import { blockTypeCards, folderCards } from './folder-cards';
import { lineNodeCard } from './line-node-card';
import { ORDER_TOOLS, orderCards, ownerCards } from './order-cards';
import { profileCards } from './profile/profile-cards';
import { PUBLIC_MAP_CARDS, PUBLIC_MAP_ITEM, publicCards } from './public-cards';
import { ToolCard } from './tool-card';
import { isWebsite } from './website/website-items';

/**
 * The three design cards name the same module. A dynamic import of one path yields one module
 * instance, so they share its code, and each `then` only picks its own export.
 */
const DesignMenuCard = lazyScreen(() => import('./design-cards').then((module) => module.DesignMenuCard));
const ElementDesignCard = lazyScreen(() => import('./design-cards').then((module) => module.ElementDesignCard));
const OrderDesignCard = lazyScreen(() => import('./design-cards').then((module) => module.OrderDesignCard));
const MoveCard = lazyScreen(() => import('./move-card').then((module) => module.MoveCard));
const CreateCard = lazyScreen(() => import('./create-card').then((module) => module.CreateCard));
const SettingsCard = lazyScreen(() => import('./settings-cards').then((module) => module.SettingsCard));
const DocumentsCard = lazyScreen(() => import('./settings-cards').then((module) => module.DocumentsCard));
const AnimalPackCard = lazyScreen(() => import('./animals/animal-pack-card').then((module) => module.AnimalPackCard));
const StandardOrderCard = lazyScreen(() =>
  import('../../standard/standard-order-card').then((module) => module.StandardOrderCard),
);
const MapCapture = lazyScreen(() => import('../../panels/search/map-capture').then((module) => module.MapCapture));
const WebsiteItemCard = lazyScreen(() =>
  import('./website/website-item-card').then((module) => module.WebsiteItemCard),
);

/** The cards of the parts of the map itself, by the name of their system. */
const SYSTEM_CARDS: Readonly<Record<string, readonly LineReelCard[]>> = {
  design: [{ key: 'design', itemId: '@design', draw: () => <DesignMenuCard /> }],
  'element-design': [{ key: 'element-design', itemId: '@element-design', draw: () => <ElementDesignCard /> }],
  'order-design': [{ key: 'order-design', draw: () => <OrderDesignCard /> }],
  move: [{ key: 'move', draw: () => <MoveCard /> }],
  create: [{ key: 'create', draw: () => <CreateCard /> }],
  search: [{ key: 'search', draw: () => <SearchCard /> }],
  settings: [
    { key: 'settings', draw: () => <SettingsCard /> },
    { key: 'documents', draw: () => <DocumentsCard /> },
  ],
};

/** What the line of an item holds. The first rule that applies decides, so special items stand before general ones. */
const CARD_RULES: readonly CardRule[] = [
  {
    // Stands first, so an item with a standard order key gets this card even if it also has a
    // node. The `!` in `cards` relies on this test having passed.
    applies: ({ item }) => item.standardOrderKey !== undefined,
    cards: ({ item }) => [
      { key: 'standard-function', draw: () => <StandardOrderCard category={item.standardOrderKey!} /> },
    ],
  },
  {
    // Must stand before the general rule for nodes, which would match the owner's own element as
    // well. The owner is tested first because `owner.id` cannot be read from a view without one.
    applies: ({ item, owner }) => owner !== undefined && item.node?.id === owner.id,
    cards: ownerCards,
  },
  { applies: ({ item }) => item.system === 'profile', cards: profileCards },
  { applies: ({ item }) => item.node !== undefined, cards: nodeCards },
  {
    // A website is also a public element, so this rule has to come before the general one that
    // leads to publicCards, or it would not be reached.
    applies: ({ item: { publicElement } }) => publicElement !== undefined && isWebsite(publicElement),
    cards: ({ item }) => [
      {
        key: 'website-functions',
        itemId: item.id,
        title: item.title,
        isSource: true,
        // The card gets the whole item, while the test above looked only at its public element.
        draw: () => <WebsiteItemCard item={item} />,
      },
    ],
  },
  {
    // Recognised by a fixed item id instead of by a field, so the id constant is shared with the
    // module that defines the animal pack.
    applies: ({ item }) => item.id === ANIMAL_PACK_ITEM,
    cards: ({ item }) => [
      { key: 'animal-learning', itemId: item.id, title: item.title, draw: () => <AnimalPackCard /> },
    ],
  },
  {
    // Tests for an own key, so a system named like something every object inherits, such as
    // `constructor`, does not match. A new system therefore needs an entry in SYSTEM_CARDS to be
    // found here.
    applies: ({ item }) => Object.hasOwn(SYSTEM_CARDS, item.system ?? ''),
    // Both assertions hold because the test above has just found this system among the table's
    // keys.
    cards: ({ item }) => SYSTEM_CARDS[item.system!]!,
  },
  { applies: ({ item }) => item.id === PUBLIC_MAP_ITEM, cards: () => PUBLIC_MAP_CARDS },
  {
    // Narrower than the rule for public elements further down, which would take these items too if
    // it came first.
    applies: ({ item }) => item.publicElement?.catalogAction !== undefined,
    cards: ({ item }) => [
      {
        key: item.publicElement!.id,
        itemId: item.id,
        title: item.title,
        isSource: true,
        // The key makes React build a fresh ToolCard for another item, so no state of the previous
        // tool is carried over.
        draw: () => <ToolCard key={item.id} action={item.publicElement!.catalogAction!} />,
      },
    ],
  },
  { applies: ({ item }) => item.publicElement !== undefined, cards: publicCards },
  { applies: ({ item }) => item.folder !== undefined, cards: folderCards },
  { applies: ({ item }) => item.operationType !== undefined, cards: blockTypeCards },
  { applies: ({ item }) => item.catalog !== undefined, cards: (view) => conceptCards(view, view.item.catalog!) },
];

export const buildLineCards = (view: LineView): readonly LineReelCard[] => cardsOf(CARD_RULES, view);

/** An element: what lies in it, else what it says. Concepts and words of the board on show can be edited. */
function nodeCards(view: LineView): readonly LineReelCard[] {
  // The cases run from the most special to the most general: an inner board on the board on show,
  // then an element that can only be read, then one that can be edited.
  const { item, source } = view;
  const { node, board } = item;
  // The rule has only made sure of the node, so an item without a board ends here with an empty
  // line.
  if (!node || !board) return [];
  const isHere = board.id === source.board.id;
  // An inner board is sought only for elements of the board on show. If the id leads to no board,
  // `inner` is undefined and the element is treated like one without an inner board.
  const inner = isHere && node.submapId ? findBoard(board, node.submapId) : undefined;
  if (inner) return orderCards(view, node, inner);
  // The editor's cards take their board to be the one on show, and some of their actions pass on
  // only the node's id. Elements of other boards therefore stop here, as do those with neither an
  // official definition nor `dictra`.
  if (!isHere || !(node.officialDefinitionId || node.dictra)) return [lineNodeCard(item)];
  const cards = editorCards(item, { node, board });
  // The order tools are added only for the element at the centre of the board on show, and only if
  // the view has no owner.
  return node.id === board.mainmap?.centerId && !view.owner ? [...cards, ORDER_TOOLS] : cards;
}

const SearchCard = () => (
  <div className="k-card" data-vx-control>
    <MapCapture />
  </div>
);
