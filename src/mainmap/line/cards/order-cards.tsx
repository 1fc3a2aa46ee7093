import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { DIRECTORY_LABELS, MAP_LABELS } from '../../../content/texts/map-labels';
import { WORDS } from '../../../content/texts/words';
import { translatedTitle } from '../../../model/board/shown-title';
import type { BoardDocument, BoardNode } from '../../../model/board/types';
import { ownTextBelowName } from '../../../model/element/text/element-text';
import { hasBoardAndAddress, sortByLineOrder } from '../../../model/map/map-line';
import { useLocale } from '../../../shell/language/locale';
import { pageLocale } from '../../../shell/language/page-locale';
import { Icon } from '../../../ui/icons/icon';
import { MotifActionButton, MotifIcon } from '../../../ui/icons/motif-icon';
import type { MapItem } from '../../items/map-item';
import { nodeItem } from '../../items/node-item';
import { activateItem } from '../../operations/places/activate-item';
import { openSystemLine } from '../../operations/places/open-line';
import { openCreate } from '../../operations/places/search-results';
import { openToolbox } from '../../operations/tiles/order-design';
import { useMap, useMapState } from '../../state/map-context';
import { LINE_LABELS } from '../line-labels';
import type { LineReelCard, LineView } from '../reel-card';
import { lineNodeCard } from './line-node-card';

/** The elements of the board on show, for the line of the element that opens it. */
export function ownerCards({ source: { board } }: LineView): readonly LineReelCard[] {
  const nodes = board.nodes.filter(({ id }) => id !== board.mainmap?.centerId);
  if (nodes.length > 0) return nodes.map((node) => lineNodeCard(nodeItem(node, board)));
  return [{ key: 'empty', title: board.title, draw: () => <EmptyBoardCard title={board.title} /> }];
}

/** An element with a board of its own: what lies there. It comes first itself when it also has a text or an address. */
export function orderCards({ item, source }: LineView, node: BoardNode, inner: BoardDocument): readonly LineReelCard[] {
  const { lineOrder } = node.elementPresentation ?? {};
  const cards = sortByLineOrder(inner.nodes, lineOrder).map((entry) =>
    lineNodeCard(nodeItem(entry, inner, source.board.id)),
  );
  const own =
    ownTextBelowName(node, pageLocale()) || hasBoardAndAddress(node) ? [lineNodeCard(item, cards.length > 0)] : [];
  if (own.length + cards.length > 0) return [...own, ...cards];
  return [{ key: 'empty-order', itemId: item.id, title: item.title, draw: () => <EmptyOrderCard item={item} /> }];
}

function EmptyBoardCard({ title }: { title: string }) {
  const map = useMap();
  return (
    <div className="k-card" data-vx-control>
      <h2 className="k-h4" dir="auto">
        {title}
      </h2>
      <p lang="de">Diese Ordnung ist noch leer.</p>
      <button type="button" className="k-button main" lang="de" onClick={() => openCreate(map)}>
        <Icon name="plus" />
        Element hinzufügen
      </button>
    </div>
  );
}

function EmptyOrderCard({ item }: { item: MapItem }) {
  const map = useMap();
  const { p } = useLocale();
  return (
    <div className="k-card" data-vx-control>
      <MotifIcon name="order" className="l" />
      <h2 className="k-h4 vx-mm-card-title" dir="auto">
        {item.title}
      </h2>
      <p>{p(DESIGN_LABELS.noElements)}</p>
      <MotifActionButton name={p(LINE_LABELS.enter)} motif="order" onClick={() => activateItem(map, item)} />
    </div>
  );
}

const CREATE = WORDS.create;

/** What can be done with the order on show. It follows the cards of the element in its middle. */
export const ORDER_TOOLS: LineReelCard = { key: 'order-tools', draw: () => <OrderToolsCard /> };

function OrderToolsCard() {
  const map = useMap();
  const { p, locale } = useLocale();
  const title = useMapState((_state, { board }) => board.title);
  return (
    <div className="k-card" data-vx-control>
      <MotifIcon name="structure" className="l" />
      <h2 className="k-h4" dir="auto">
        {translatedTitle(title, locale) || p(MAP_LABELS.inner)}
      </h2>
      <MotifActionButton name={p(DESIGN_LABELS.design)} motif="design" onClick={() => openSystemLine(map, '@design')} />
      <button type="button" className="k-button quiet" onClick={() => openCreate(map)}>
        {p(CREATE)}
        <Icon name="plus" />
      </button>
      <button type="button" className="k-button quiet" onClick={() => openToolbox(map)}>
        {p(DIRECTORY_LABELS.toolbox)}
        <Icon name="forward" />
      </button>
    </div>
  );
}
