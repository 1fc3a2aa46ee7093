import { memoizeLatest, memoizeWeak, once } from '../../base/memoize';
import type { LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../board/types';
import { loneItem } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { elementEntry } from '../edit/element-index';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { isOfOtherTable, workFolderMemberKeys } from './folders';
import { fillInlets } from './inlets';
import { linkCollector, type OrderLink, orderRowLinks } from './order-links';
import { buildOrderRows, type OrderRow, type OrderRows } from './order-rows';
import { freeSlotCursor, type SlotPoint } from './slots';
import { mainPlacement, type OrderTableWork, placementOn, placementPoint } from './table-placement';

/** A tile on an order table. */
export interface OrderBoardNode {
  item: ElementTreeItem;
  point: SlotPoint;
  level: 1 | 2 | 3;
}

/** The tiles of an order table, and elements that can be added to it. */
export interface OrderBoardView {
  table: OrderRows;
  nodes: ReadonlyMap<ElementKey, OrderBoardNode>;
  links: readonly OrderLink[];
  readonly inlets: Readonly<Record<LibraryMaterial, readonly ElementTreeItem[]>>;
  pages: number;
  /** The positions of all tiles. */
  used: readonly SlotPoint[];
  /** Tiles without a stored place: they are shown in free slots. */
  waiting: ReadonlySet<ElementKey>;
}

const WORK_POINT: SlotPoint = { x: 0.5, y: 0.47, page: 0 };

/** The main table, or that of a work. */
export function buildOrderBoard(
  root: BoardDocument,
  focus?: ElementRef | null,
  work: OrderTableWork = null,
): OrderBoardView {
  const table = buildOrderRows(root, work ?? focus);
  const known = knownBoards(table);
  const name = work && elementKey(work);
  const view = known.get(name) ?? makeBoard(table, work);
  known.set(name, view);
  return view;
}

const knownBoards = memoizeWeak((_table: OrderRows) => new Map<ElementKey | null, OrderBoardView>());

function makeBoard(table: OrderRows, work: OrderTableWork): OrderBoardView {
  const { rows, links, roots } = table;
  const workKey = work && elementKey(work);
  const inFolders = workFolderMemberKeys(table, work);
  const top = new Set(roots.filter(isHolding).map(({ key }) => key));
  const isShownAnyway = (key: ElementKey, { pinned, archived, madeByApp }: OrderRow): boolean =>
    work ? key === workKey : !archived && ((top.has(key) && !madeByApp) || pinned || links.has(key));

  const nodes = new Map<ElementKey, OrderBoardNode>();
  const waiting = new Map<ElementKey, Omit<OrderBoardNode, 'point'>>();
  for (const [key, row] of rows) {
    const { item, record } = row;
    const placement = work ? placementOn(record, work) : mainPlacement(item, record);
    if (!placement && !isShownAnyway(key, row)) continue;
    if (inFolders.has(key) || placementOn(record, work)?.hidden) continue;
    const level = placement?.level ?? 1;
    const point = placement || !work ? placementPoint(placement) : WORK_POINT;
    if (point) nodes.set(key, tile(item, point, level));
    else waiting.set(key, { item, level });
  }
  const nextSlot = freeSlotCursor([...nodes.values()].map(({ point }) => point));
  for (const [key, { item, level }] of waiting) nodes.set(key, tile(item, nextSlot(), level));

  const used = [...nodes.values()].map(({ point }) => point);
  const inlets = once(() => fillInlets([...rows.values()]));
  return {
    table,
    nodes,
    links: linksBetween(nodes, table, work),
    get inlets() {
      return inlets();
    },
    pages: 1 + Math.max(0, ...used.map(({ page }) => page)),
    used,
    waiting: new Set(waiting.keys()),
  };
}

/**
 * Whether an element or what belongs to it could lie on the main table though nobody has laid it there. Most can't, and
 * that is known without the table: only what was placed, holds others or is linked does.
 */
export function mayLieByItself(root: BoardDocument, ref: ElementRef): boolean {
  const entry = elementEntry(root, ref);
  if (!entry) return false;
  const { orderPlacements, orderTable, packageParent, element } = entry.record;
  const item = loneItem(root, entry);
  // Elements of a catalogue hold others by their names in it.
  const isLinked = !!packageParent || !!element?.relations?.length || !!item.sourceId;
  return !!orderPlacements || !!orderTable || isLinked || isHolding(item);
}

const isHolding = ({ isCategory, kind, children }: ElementTreeItem): boolean =>
  isCategory || kind === 'collection' || children.length > 0;

/** Returns the same object until something about the tile changes. */
const tile = (item: ElementTreeItem, { x, y, page }: SlotPoint, level: OrderBoardNode['level']): OrderBoardNode =>
  tileAt(item, x, y, page, level);

const tileAt = memoizeLatest(
  (item: ElementTreeItem, x: number, y: number, page: number, level: OrderBoardNode['level']): OrderBoardNode => ({
    item,
    point: { x, y, page },
    level,
  }),
);

/** On a work's table, lines show membership and connections made by the person. */
function linksBetween(
  nodes: ReadonlyMap<ElementKey, OrderBoardNode>,
  { rows, links }: OrderRows,
  work: OrderTableWork,
): readonly OrderLink[] {
  const tiles = new Map([...nodes.keys()].map((key) => [key, rows.get(key)!]));
  const found = orderRowLinks({ rows: tiles, links });
  if (!work) return found;
  const { add, all } = linkCollector(nodes);
  for (const { from, to, member } of found) if (member) add(from, to, true);
  for (const [key, { record }] of tiles) {
    if (record.orderFolder && !isOfOtherTable(record, work)) add(elementKey(work), key, true);
  }
  for (const [key, { record }] of tiles) {
    for (const target of placementOn(record, work)?.links ?? []) add(key, elementKey(target), false);
  }
  return all();
}
