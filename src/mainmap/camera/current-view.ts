import type { Locale } from '../../base/languages';
import type { BoardDocument } from '../../model/board/types';
import { type CategoryStripEntry, listCategories } from '../../model/categories/category-strip';
import { pageLocale } from '../../shell/language/page-locale';
import type { MapHost } from '../state/map-host';
import type { MapLevel, MapState } from '../state/map-state';
import { derived, type Selector } from '../state/selector';

/**
 * Whether the map shows a category on one of two planes. Only the tutorial's map does, and only that one shows a root
 * board.
 */
export const isPaired: Selector<boolean> = ({ folderPath, publicPath }, { practice, trail }) =>
  !!practice && trail.length === 1 && folderPath.length === 0 && publicPath.length === 0;

/** The home can't be hidden, so there is always one. */
export const currentCategory: Selector<CategoryStripEntry> = derived(
  ({ categoryId }, { rootBoard }) => [categoryId, rootBoard, pageLocale()],
  (categoryId: string, root: BoardDocument, locale: Locale) => {
    const categories = listCategories(root, false, locale);
    const categoryOf = (wanted: string) => categories.find(({ id }) => id === wanted);
    return categoryOf(categoryId) ?? categoryOf(root.id)!;
  },
);

/** The collected elements themselves, and nothing that lies in them. The home pages begin here. */
export const isOnElements: Selector<boolean> = (state, host) =>
  state.level === 2 && state.folderPath.length === 0 && state.publicPath.length === 0 && !isPaired(state, host);

/** The home pages show in place of the tiles. */
export const isOnHomePages: Selector<boolean> = (state, host) => {
  const { searchCollapsed, openItemId, toolPanel, timeOpen, projectSlug } = state;
  const isFree = !searchCollapsed && openItemId === null && toolPanel === null && !timeOpen && projectSlug === null;
  return isFree && isOnElements(state, host);
};

/** Whether nothing is open or selected, so that the controls at the lower edge have room. */
export const isIdle: Selector<boolean> = ({ openItemId, toolPanel, timeOpen, selection }) =>
  openItemId === null && toolPanel === null && !timeOpen && selection.length === 0;

const categorySuffix = (state: MapState, host: MapHost): string =>
  isPaired(state, host) ? `:category:${currentCategory(state, host).id}` : '';

/** Names what the map shows on a plane, for whatever is remembered of its tiles and pages. */
export function pageKey(state: MapState, host: MapHost, level: MapLevel = state.level): string {
  const { folderPath, publicPath } = state;
  return `${level}:${host.board.id}:${folderPath.join('/')}:${publicPath.join('/')}${categorySuffix(state, host)}`;
}

interface View {
  boardId: string;
  level: MapLevel;
  facet?: number;
  folderPath?: readonly string[];
  publicPath?: readonly string[];
}

/** The key under which a view's page is remembered. Also for a view to which one is on the way. */
const cameraKeyOf = ({ boardId, level, facet = 0, folderPath = [], publicPath = [] }: View): string =>
  `:camera:${boardId}:${level}:${facet}:${folderPath.join('/')}:${publicPath.join('/')}`;

export const cameraKey: Selector<string> = (state, host) =>
  cameraKeyOf({ ...state, boardId: host.board.id }) + categorySuffix(state, host);
