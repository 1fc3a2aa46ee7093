import type { Locale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import { STANDARD_ORDER_KEYS, type StandardOrderKey } from '../../content/categories/standard-order-keys';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import { findBoard } from '../board/board-path';
import { cardsOfOrder } from '../board/order-cards';
import type { BoardDocument, BoardNode } from '../board/types';
import { storageBoardIds } from '../edit/storage-boards';
import { standardRecordOf } from '../element/standard-record';
import { listOrderFrames, type OrderFrame } from '../map/order-frames';
import { type PairedCategories, pairedCategoriesOrEmpty } from '../records/map/paired-categories';

/** One category of the strip: a standard order, the home, or a frame created by the person. */
export interface CategoryStripEntry {
  id: string;
  kind: 'standard' | 'home' | 'social' | 'order';
  title: string;
  motif: string;
  color: string;
  hidden: boolean;
  /** Its name and motif can't be changed. */
  fixed: boolean;
  /** The board with the category's elements, if there is one. */
  boardId?: string;
  standardKey?: StandardOrderKey;
  description?: string;
}

/** A category with its default settings. */
type Category = Omit<CategoryStripEntry, 'hidden'> & { hiddenByDefault?: boolean };

export const SOCIAL_CATEGORY_ID = '@category:social';
export const CATEGORY_COLOR = '#f5efe4';
export const CATEGORY_MOTIF = 'order';
export const MOST_CATEGORIES = 256;

export const pairedCategoriesOf = (root: BoardDocument): PairedCategories =>
  pairedCategoriesOrEmpty(root.mainmap?.pairedCategories);

/** The categories in the order chosen by the person. */
export function listCategories(
  root: BoardDocument,
  includeHidden = false,
  locale: Locale = 'de',
): readonly CategoryStripEntry[] {
  const known = listsOf(root);
  let all = known.get(locale);
  if (!all) {
    all = arrangeCategories(root, locale);
    known.set(locale, all);
  }
  return includeHidden ? all : all.filter(({ hidden }) => !hidden);
}

/** Cached, since reading the members of each category needs the whole list. */
const listsOf = memoizeWeak((_root: BoardDocument) => new Map<Locale, readonly CategoryStripEntry[]>());

function arrangeCategories(root: BoardDocument, locale: Locale): readonly CategoryStripEntry[] {
  const settings = pairedCategoriesOf(root);
  const { order } = settings;
  const places = new Map(order.map((id, place) => [id, place]));
  return allCategories(root, settings, locale)
    .slice(0, MOST_CATEGORIES)
    .map((category, index) => ({ place: places.get(category.id) ?? order.length + index, category }))
    .sort((one, other) => one.place - other.place)
    .map(({ category }) => arranged(category, settings));
}

/** The first orders are placed around the home, the others after them. */
const FIRST_ORDERS: readonly StandardOrderKey[] = ['calendar', 'tasks', 'notes', 'knowledge'];
const HOME_PLACE = 2;

function allCategories(root: BoardDocument, settings: PairedCategories, locale: Locale): Category[] {
  const keys = [...new Set([...FIRST_ORDERS, ...STANDARD_ORDER_KEYS])];
  return [
    ...keys.map((key) => standardCategory(key, locale)).toSpliced(HOME_PLACE, 0, homeCategory(root)),
    ...(isSocialInUse(root, settings) ? [SOCIAL_CATEGORY] : []),
    ...categoryFrames(root).map(frameCategory),
  ];
}

function standardCategory(key: StandardOrderKey, locale: Locale): Category {
  const { id, title, description, motif, color, defaultVisible } = standardOrderDefinition(key, locale)!;
  const looks = { id, title, description, motif, color };
  return { ...looks, kind: 'standard', fixed: true, standardKey: key, hiddenByDefault: !defaultVisible };
}

function homeCategory({ id, mainmap }: BoardDocument): Category {
  const color = mainmap?.spatial?.background ?? CATEGORY_COLOR;
  return { id, boardId: id, kind: 'home', title: 'Korvo Home', motif: 'home', color, fixed: true };
}

const SOCIAL_CATEGORY: Category = {
  id: SOCIAL_CATEGORY_ID,
  kind: 'social',
  title: 'Social',
  motif: 'people',
  color: '#e4efec',
  fixed: false,
  hiddenByDefault: true,
};

function isSocialInUse({ mainmap }: BoardDocument, { order, visibility, titles }: PairedCategories): boolean {
  const tables = [mainmap?.priorityScopes, visibility, titles];
  return (
    order.includes(SOCIAL_CATEGORY_ID) || tables.some((table) => table && Object.hasOwn(table, SOCIAL_CATEGORY_ID))
  );
}

/** Frames on the root board that are neither projects nor collections, nor the draft of the public map. */
function categoryFrames(root: BoardDocument): OrderFrame[] {
  return [root.id, ...storageBoardIds(root)].flatMap((boardId) => {
    const board = findBoard(root, boardId)!;
    const isOther = ({ id: nodeId }: BoardNode) => {
      const { categories, goal, milestones } = standardRecordOf(root, { boardId, nodeId });
      return categories?.includes('projects') || categories?.includes('collections') || goal || milestones?.length;
    };
    return listOrderFrames(board).filter(
      ({ id, portal }) => id !== root.mainmap?.publicMapId && !cardsOfOrder(board.nodes, portal).some(isOther),
    );
  });
}

function frameCategory({ id, title, portal, board }: OrderFrame): Category {
  return {
    id,
    boardId: id,
    kind: 'order',
    title,
    motif: portal.elementPresentation?.motif ?? CATEGORY_MOTIF,
    color: board.mainmap?.spatial?.background ?? (portal.fill || CATEGORY_COLOR),
    fixed: false,
  };
}

function arranged({ hiddenByDefault = false, ...category }: Category, settings: PairedCategories): CategoryStripEntry {
  const { id, kind, fixed, title, motif, color } = category;
  const visible = ownValue(settings.visibility ?? {}, id);
  const hidden = visible === undefined ? settings.hidden.includes(id) || hiddenByDefault : !visible;
  return {
    ...category,
    // A frame has the title of its board, which can also be renamed elsewhere.
    title: (kind === 'social' && ownValue(settings.titles, id)) || title,
    motif: (!fixed && ownValue(settings.motifs, id)) || motif,
    color: ownValue(settings.colors, id) ?? color,
    hidden: kind !== 'home' && hidden,
  };
}
