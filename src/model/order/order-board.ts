import { keptFor, keptOnce } from '../../base/kept';
import type { LibraryMaterial } from '../../content/element-vocabulary';
import type { BoardDocument } from '../board/types';
import type { ElementTreeItem } from '../catalogue/element-tree-item';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { sameWork, workFolderMemberKeys } from './folders';
import { fillInlets } from './inlets';
import { linkCollector, type OrderLink, orderRowLinks } from './order-links';
import { buildOrderRows, type OrderRow, type OrderRows } from './order-rows';
import { freeSlotCursor, type SlotPoint, samePoint } from './slots';
import { mainPlacement, type OrderTableWork, placementOn, placementPoint } from './table-placement';

/** A tile on an order table. */
export interface OrderBoardNode {
  item: ElementTreeItem;
  point: SlotPoint;
  level: 1 | 2 | 3;
}

/** What lies on an order table, and what could be laid onto it. */
export interface OrderBoardView {
  table: OrderRows;
  nodes: ReadonlyMap<ElementKey, OrderBoardNode>;
  links: readonly OrderLink[];
  readonly inlets: Readonly<Record<LibraryMaterial, readonly ElementTreeItem[]>>;
  pages: number;
  /** The points of all tiles. */
  used: readonly SlotPoint[];
  /** The tiles that nobody has given a place yet: they stand in free slots. */
  waiting: ReadonlySet<ElementKey>;
}

const WORK_POINT: SlotPoint = { x: 0.5, y: 0.47, page: 0 };
const NO_RECORD: FunctionalRecord = {};

/** The main table, or that of a work. */
export function buildOrderBoard(
  root: BoardDocument,
  focus?: ElementRef | null,
  work: OrderTableWork = null,
): OrderBoardView {
  const table = buildOrderRows(root, work ?? focus);
  const known = knownBoards(table);
  const name = work && elementKey(work);
  const view = known.get(name) ?? makeBoard(root, table, work);
  known.set(name, view);
  return view;
}

const knownBoards = keptFor((_table: OrderRows) => new Map<ElementKey | null, OrderBoardView>());

function makeBoard(root: BoardDocument, table: OrderRows, work: OrderTableWork): OrderBoardView {
  const { records } = functionalWorkspaceOf(root);
  const workKey = work && elementKey(work);
  const inFolders = workFolderMemberKeys(root, work);
  const top = new Set(work ? [] : table.roots.filter(isHolding).map(({ key }) => key));

  const nodes = new Map<ElementKey, OrderBoardNode>();
  const waiting = new Map<ElementKey, Omit<OrderBoardNode, 'point'>>();
  for (const [key, { item, pinned }] of table.rows) {
    const record = records[key] ?? NO_RECORD;
    if (inFolders.has(key) || placementOn(record, work)?.hidden) continue;
    const placement = work ? placementOn(record, work) : mainPlacement(item, record);
    const isWork = key === workKey;
    if (!placement && !isWork && (work || !(top.has(key) || pinned || table.links.has(key)))) continue;
    const level = placement?.level ?? 1;
    const point = placement ? placementPoint(placement) : isWork ? WORK_POINT : undefined;
    if (point) nodes.set(key, tile(item, point, level));
    else waiting.set(key, { item, level });
  }
  const nextSlot = freeSlotCursor([...nodes.values()].map(({ point }) => point));
  for (const [key, { item, level }] of waiting) nodes.set(key, tile(item, nextSlot(), level));

  const used = [...nodes.values()].map(({ point }) => point);
  const inlets = keptOnce(() =>
    fillInlets([...table.rows].map(([key, { item }]) => ({ item, record: records[key] ?? NO_RECORD }))),
  );
  return {
    table,
    nodes,
    links: linksBetween(nodes, table, records, work),
    get inlets() {
      return inlets();
    },
    pages: 1 + Math.max(0, ...used.map(({ page }) => page)),
    used,
    waiting: new Set(waiting.keys()),
  };
}

const isHolding = ({ isCategory, kind, children }: ElementTreeItem): boolean =>
  isCategory || kind === 'collection' || children.length > 0;

const latestTiles = new WeakMap<ElementTreeItem, OrderBoardNode>();

/** The same object again as long as nothing about the tile has changed. */
function tile(item: ElementTreeItem, point: SlotPoint, level: OrderBoardNode['level']): OrderBoardNode {
  const known = latestTiles.get(item);
  if (known?.level === level && samePoint(known.point, point)) return known;
  const node = { item, point, level };
  latestTiles.set(item, node);
  return node;
}

/** On the table of a work, lines show what belongs to what, and what the person has connected there. */
function linksBetween(
  nodes: ReadonlyMap<ElementKey, OrderBoardNode>,
  { rows, links }: OrderRows,
  records: Readonly<Record<ElementKey, FunctionalRecord>>,
  work: OrderTableWork,
): readonly OrderLink[] {
  const tiles = new Map<ElementKey, OrderRow>([...nodes.keys()].map((key) => [key, rows.get(key)!]));
  const found = orderRowLinks({ rows: tiles, links }, records);
  if (!work) return found;
  const { add, all } = linkCollector(nodes);
  for (const { from, to, member } of found) if (member) add(from, to, true);
  for (const key of nodes.keys()) {
    const { orderFolder } = records[key] ?? NO_RECORD;
    if (orderFolder && sameWork(orderFolder.work, work)) add(elementKey(work), key, true);
  }
  for (const key of nodes.keys()) {
    for (const target of placementOn(records[key], work)?.links ?? []) add(key, elementKey(target), false);
  }
  return all();
}
