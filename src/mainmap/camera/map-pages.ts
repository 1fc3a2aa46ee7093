import { readableTextColor } from '../../base/colours';
import { localizedText, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { translatedTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import { MAGAZINE_ITEM } from '../../model/catalogue-import/keep-magazine';
import { type CategoryStripEntry, listCategories } from '../../model/categories/category-strip';
import { buildFolderRegistry } from '../../model/map/folder-registry';
import { type CellBounds, fitsReadably, pageItemKey } from '../../model/map/map-grid';
import { joinPages, type MapPage, type PageFrame, paginateItems } from '../../model/map/map-pages';
import { listOrderFrames } from '../../model/map/order-frames';
import { visiblePages } from '../../model/pages/page-layout';
import { entryTitle } from '../../model/public-map/editorial';
import { findPublicEntry } from '../../model/public-map/public-tree';
import { MIDDLE_CELL } from '../../model/records/grid-cell';
import { pageLocale } from '../../shell/language/page-locale';
import { levelItems } from '../items/level-items';
import type { MapItem } from '../items/map-item';
import { HOME_ITEM_ID } from '../items/system-items';
import { derived, type Selector } from '../state/selector';
import { currentCategory, isPaired } from './current-view';
import { appearanceOf, gridOf, pageLayoutOf } from './map-metrics';

/** The size of a frame's picture and name, from its origin in cells. */
const HEAD = { across: 0.875, up: 1.1, down: 0.8 };

/** What lies above and below the tiles: the name of their frame, and the way to the home pages. */
const EDGE = { up: 0.35, down: 0.5 };

/** The magazine keeps a page of its own beside the chosen elements. */
const MAGAZINE_TITLE = localizedText('Magazine', 'Magazines', 'Magazines', 'المجلات', 'Dergiler', 'Revistas');

/** What the map calls the uppermost board, whose title is the name of the project. */
export const rootName = ({ mainmap }: BoardDocument): string => mainmap?.ownerName || 'Me';

/** What the frame around the loose tiles of a board is called. */
export const rootFrameTitle: Selector<string> = (_state, { board, trail }) =>
  trail.length === 1 ? rootName(board) : translatedTitle(board.title, pageLocale()) || 'Ordnung';

/** Tiles that are paged together: those of each frame, and on the elements plane the magazine apart from all others. */
const pageFrames: Selector<readonly PageFrame<MapItem>[] | undefined> = derived(
  (state, host) => {
    const { level, folderPath, publicPath } = state;
    const isInside = folderPath.length > 0 || (level === 2 && publicPath.length > 0);
    return [isInside, level, levelItems(state, host), host.board, rootFrameTitle(state, host), pageLocale()];
  },
  (isInside, level, items, board, title, locale) => {
    if (isInside) return undefined;
    if (level === 0) return framesOf(board, title, items);
    const magazine = items.filter(({ id }) => id === MAGAZINE_ITEM);
    const others = items.filter(({ id }) => id !== MAGAZINE_ITEM);
    // The first page begins one row above the origin.
    const rows = others.map(({ cell = MIDDLE_CELL }) => cell.row);
    const origin = rows.length > 0 ? { col: 0, row: Math.min(...rows) + 1 } : MIDDLE_CELL;
    const elements = { id: 'elements:profile', title: 'ElementsMap', origin, items: others };
    if (magazine.length === 0) return [elements];
    const magazines = { id: 'elements:magazines', title: textForLocale(MAGAZINE_TITLE, locale), origin: MIDDLE_CELL };
    return [elements, { ...magazines, items: magazine }];
  },
);

function framesOf(board: BoardDocument, title: string, items: readonly MapItem[]): PageFrame<MapItem>[] {
  const origin = board.mainmap?.spatial?.origin ?? MIDDLE_CELL;
  const loose = items.filter(({ frameId, id }) => frameId === undefined && id !== HOME_ITEM_ID);
  const frames = listOrderFrames(board).map((frame) => ({
    id: frame.id,
    title: frame.title,
    origin: frame.origin,
    items: items.filter(({ frameId }) => frameId === frame.id),
  }));
  return [{ id: board.id, title, origin, items: loose }, ...frames];
}

/** Every page of the view, also those that the person has hidden. */
const allPages: Selector<readonly MapPage[]> = derived(
  (state, host) => [
    levelItems(state, host),
    gridOf(state, host),
    state.viewport,
    !!host.practice,
    pageFrames(state, host),
    isPaired(state, host) ? host.rootBoard : undefined,
    placeInside(state, host),
    pageLocale(),
  ],
  (items, { columns, rows, pitch }, { w, h }, practice, frames, pairedRoot, place, locale) => {
    if (pairedRoot) return listCategories(pairedRoot, false, locale).map((category) => categoryPage(category, items));
    // The tutorial teaches how to turn pages, so it has one for each column.
    const pagesOf = (frame?: PageFrame<MapItem>) =>
      paginateItems(items, practice ? 1 : columns, rows, frame && [frame], place);
    const fits = ({ left, right, top, bottom }: CellBounds) =>
      !practice && fitsReadably({ left, right, top: top - EDGE.up, bottom: bottom + EDGE.down }, pitch, w, h);
    if (!frames) return joinPages(pagesOf(), place, fits);
    return frames.flatMap((frame) =>
      joinPages(
        pagesOf(frame).map((page) => withHead(page, frame)),
        frame.title,
        fits,
      ),
    );
  },
);

/** What is called after the folder or public entry that is open. */
const placeInside: Selector<string> = ({ folderPath, publicPath }) => {
  const entry = findPublicEntry(publicPath.at(-1) ?? '');
  const folder = buildFolderRegistry().get(folderPath.at(-1) ?? '');
  if (entry) return entryTitle(entry, pageLocale());
  return folder ? textForLocale(folder.title, pageLocale()) : 'Elements';
};

/** The first page of a frame also shows the picture and the name above its tiles. */
function withHead(page: MapPage, frame: PageFrame): MapPage {
  if (page.id !== frame.id || page.id.startsWith('elements:')) return page;
  const { col, row } = frame.origin;
  return {
    ...page,
    left: Math.min(page.left, col - HEAD.across),
    right: Math.max(page.right, col + HEAD.across),
    top: Math.min(page.top, row - HEAD.up),
    bottom: Math.max(page.bottom, row + HEAD.down),
  };
}

/** The page of a category shows all of its tiles at once. */
function categoryPage({ id, title }: CategoryStripEntry, items: readonly MapItem[]): MapPage {
  const cells = items.map(({ cell }) => cell ?? MIDDLE_CELL);
  return {
    id,
    title,
    origin: MIDDLE_CELL,
    left: Math.min(-0.65, ...cells.map(({ col }) => col - 0.65)),
    right: Math.max(0.65, ...cells.map(({ col }) => col + 0.65)),
    top: Math.min(-0.85, ...cells.map(({ row }) => row - 0.85)),
    bottom: Math.max(0.9, ...cells.map(({ row }) => row + 0.9)),
    keys: items.map(pageItemKey),
  };
}

/** The pages in the person's order, without the hidden ones. */
export const shownPages: Selector<readonly MapPage[]> = derived(
  (state, host) => [allPages(state, host), isPaired(state, host) ? undefined : pageLayoutOf(state, host)],
  (pages, layout) => (layout ? visiblePages(pages, layout) : pages),
);

/** The page on which the camera rests. There is always one: what holds no tiles has an empty page. */
export const dockedPage: Selector<MapPage> = (state, host) => {
  const pages = shownPages(state, host);
  const pageOf = (wanted: string | undefined) => pages.find(({ id }) => id === wanted);
  if (isPaired(state, host)) return pageOf(currentCategory(state, host).id)!;
  return pageOf(state.dockedPageId) ?? pageOf(host.board.id) ?? pages[0]!;
};

/** The colour of the ground: of the docked page, else of its frame, else of the plane. */
export const pageBackground: Selector<string> = (state, host) => {
  const page = dockedPage(state, host);
  const { background } = appearanceOf(state, host);
  if (isPaired(state, host)) return currentCategory(state, host).color;
  const chosen = ownValue(pageLayoutOf(state, host)?.colors ?? {}, page.id);
  const frame = host.board.maps?.find(({ id }) => id === page.frameId);
  return chosen ?? frame?.mainmap?.spatial?.background ?? background;
};

export const pageInk: Selector<string> = (state, host) =>
  readableTextColor(pageBackground(state, host), appearanceOf(state, host).foreground);
