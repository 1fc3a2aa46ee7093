import { isHexColor } from '../../base/checks';
import { refuse } from '../../base/refuse';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { cutText } from '../../base/text';
import { createBoard } from '../board/create';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument, GridCell } from '../board/types';
import { type Draft, editRoot, onRoot } from '../edit/edit-root';
import { placeAtEnd } from '../edit/placing/place-at-end';
import { placeNode } from '../edit/placing/place-node';
import { editElement } from '../element/edit-element';
import { retitleBoard } from '../element/rename-node';
import { listOrderFrames } from '../map/order-frames';
import { cellKey } from '../records/grid-cell';
import { isMotifName, type PairedCategories } from '../records/map/paired-categories';
import {
  CATEGORY_COLOR,
  CATEGORY_MOTIF,
  type CategoryStripEntry,
  listCategories,
  MOST_CATEGORIES,
  pairedCategoriesOf,
} from './category-strip';
import { framePortal } from './create-order-frame';

interface CategoryLooks {
  color?: string;
  motif?: string;
}

interface CreatedCategory {
  root: BoardDocument;
  categoryId: string;
  boardId: string;
  portalId: string;
}

const MOST_BOARDS_ON_ROOT = 40;

const cleanTitle = (title: string): string => cutText(title.trim(), 120);

const areSoundLooks = ({ color, motif }: CategoryLooks): boolean =>
  (color === undefined || isHexColor(color)) && (motif === undefined || isMotifName(motif));

/** Creates a personal category: a frame that is listed at the end of the strip. */
export function createCategory(root: BoardDocument, title: string, looks: CategoryLooks = {}): CreatedCategory {
  const { root: next, value } = editRoot(root, (draft) => addCategory(draft, title, looks));
  return { root: next, ...value };
}

export function addCategory(draft: Draft, typed: string, looks: CategoryLooks = {}): Omit<CreatedCategory, 'root'> {
  const { root } = draft;
  const title = cleanTitle(typed);
  const ids = listCategories(root, true).map((category) => category.id);
  const boards = root.nodes.filter(({ submapId }) => submapId !== undefined);
  if (!title || ids.length >= MOST_CATEGORIES || boards.length >= MOST_BOARDS_ON_ROOT) refuse('category-create');
  if (!areSoundLooks(looks)) refuse('category-style');

  const { color = CATEGORY_COLOR, motif = CATEGORY_MOTIF } = looks;
  const board: BoardDocument = {
    ...createBoard(title),
    mainmap: { version: 1, theme: 'cream', spatial: { background: color } },
  };
  const portalOn = (host: BoardDocument) => framePortal(board, freeFrameCell(host), motif, color, placeAtEnd(host));
  const { nodeId } = placeNode(draft, portalOn, { subBoard: board });
  const settings = withoutLost(root, ids);
  storeSettings(draft, {
    ...settings,
    order: [...ids, board.id],
    colors: { ...settings.colors, [board.id]: color },
    motifs: { ...settings.motifs, [board.id]: motif },
  });
  return { categoryId: board.id, boardId: board.id, portalId: nodeId };
}

/** Frames are placed in a row. After deletions the next position may be taken. */
function freeFrameCell(board: BoardDocument): GridCell {
  const taken = new Set(listOrderFrames(board).map(({ origin }) => cellKey(origin)));
  const cell = { col: 6 * ((board.maps?.length ?? 0) + 1), row: 0 };
  while (taken.has(cellKey(cell))) cell.col += 6;
  return cell;
}

/** Removes the settings of deleted categories, which nothing else would clean up. */
function withoutLost(root: BoardDocument, ids: readonly string[]): PairedCategories {
  const known = new Set([...ids, ...flattenBoardTree(root).map(({ node }) => node.submapId)]);
  const existing = <T>(table: Readonly<Record<string, T>>) =>
    Object.fromEntries(Object.entries(table).filter(([id]) => known.has(id)));
  const { order, hidden, titles, colors, motifs, visibility } = pairedCategoriesOf(root);
  return {
    order,
    hidden: hidden.filter((id) => known.has(id)),
    titles: existing(titles),
    colors: existing(colors),
    motifs: existing(motifs),
    ...(visibility && { visibility: existing(visibility) }),
  };
}

function storeSettings(draft: Draft, changes: Partial<PairedCategories>): void {
  const settings = pairedCategoriesOf(draft.tree);
  const pairedCategories = reuseIfEqual(settings, { ...settings, ...changes });
  if (pairedCategories !== settings) draft.changeMainmap({ pairedCategories });
}

/** Operations that a category doesn't allow change nothing. */
const onCategory = <Rest extends unknown[]>(
  change: (draft: Draft, category: CategoryStripEntry, settings: PairedCategories, ...rest: Rest) => void,
) =>
  onRoot((draft: Draft, categoryId: string, ...rest: Rest) => {
    const category = listCategories(draft.tree, true).find(({ id }) => id === categoryId);
    if (category) change(draft, category, pairedCategoriesOf(draft.tree), ...rest);
  });

export const renameCategory = onCategory((draft, { id, kind, boardId }, { titles }, typed: string) => {
  const title = cleanTitle(typed);
  if (kind === 'social' && title) storeSettings(draft, { titles: { ...titles, [id]: title } });
  if (kind !== 'order') return;
  if (title) retitleBoard(draft, boardId!, title);
});

export const styleCategory = onCategory((draft, { id, fixed }, { colors, motifs }, looks: CategoryLooks) => {
  const { color, motif } = looks;
  if (!areSoundLooks(looks) || (fixed && motif !== undefined)) return;
  storeSettings(draft, {
    ...(color && { colors: { ...colors, [id]: color.toLowerCase() } }),
    ...(motif && { motifs: { ...motifs, [id]: motif } }),
  });
});

export const setCategoryHidden = onCategory((draft, { id, kind }, settings, isHidden: boolean) => {
  if (kind === 'home') return;
  const others = settings.hidden.filter((other) => other !== id);
  storeSettings(draft, {
    hidden: isHidden ? [...others, id] : others,
    visibility: { ...settings.visibility, [id]: !isHidden },
  });
});

/** Moves a category to the position of another one. */
export const reorderCategory = onCategory((draft, { id }, { order }, targetId: string) => {
  const ids = listCategories(draft.tree, true).map((category) => category.id);
  const target = ids.indexOf(targetId);
  if (target < 0 || targetId === id) return;
  const moved = ids.filter((other) => other !== id).toSpliced(target, 0, id);
  storeSettings(draft, { order: [...new Set([...moved, ...order])].slice(0, MOST_CATEGORIES) });
});

/** Renames a board and its portal. */
function renamePortal(draft: Draft, boardId: string, portalId: string, typed: string): void {
  const title = cleanTitle(typed);
  const ref = { boardId, nodeId: portalId };
  const portal = draft.find(ref)?.node;
  if (!title || !portal?.submapId) return;
  editElement(draft, ref, { text: title });
}

export const renameSubMap = onRoot(renamePortal);
