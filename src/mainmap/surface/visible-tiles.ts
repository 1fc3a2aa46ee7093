import type { Point } from '../../base/geometry';
import { spanPixelSize } from '../../model/board/tile-grid';
import type { GridCell } from '../../model/board/types';
import { MAP_HEADER, nearestItem, pageItemKey } from '../../model/map/map-grid';
import { findFreeSlots, type MapPage } from '../../model/map/map-pages';
import { cellKey, ONE_CELL } from '../../model/records/grid-cell';
import { isOnHomePages } from '../camera/current-view';
import { gridOf, tileCentre, tileSizeOf } from '../camera/map-metrics';
import { dockedPage } from '../camera/map-pages';
import { levelItems } from '../items/level-items';
import type { MapItem } from '../items/map-item';
import type { MapState } from '../state/map-state';
import { derived } from '../state/selector';
import { mapFrames } from './map-frames';

const NOTHING: readonly never[] = [];

/**
 * The tiles to draw. The order plane shows all that can be seen, so that no frame beside the docked one looks empty.
 * Elsewhere the pages lie on the same cells: only those of the docked page show.
 */
export const visibleTiles = derived(
  (state, host) => [
    isOnHomePages(state, host) ? NOTHING : levelItems(state, host),
    mapFrames(state, host).length > 0 ? undefined : dockedPage(state, host),
    state.liftedId,
    state.viewport,
    state.camera,
    state.zoom,
    gridOf(state, host).pitch,
    tileSizeOf(state, host),
  ],
  (
    items: readonly MapItem[],
    page: MapPage | undefined,
    liftedId: string | null,
    { w, h }: MapState['viewport'],
    camera: Point,
    zoom: number,
    pitch: number,
    tile: number,
  ): readonly MapItem[] => {
    const onPage = new Set(page?.keys);
    const step = pitch * zoom;
    const isInView = (item: MapItem): boolean => {
      const size = spanPixelSize(item.span ?? ONE_CELL, tile, pitch);
      const { x, y } = tileCentre(item, step, camera, { w, h });
      const [across, down] = [(size.w * zoom) / 2 + step, (size.h * zoom) / 2 + step];
      return x + across >= 0 && x - across <= w && y + down >= MAP_HEADER && y - down <= h;
    };
    return items.filter((item) => {
      const key = pageItemKey(item);
      return key === liftedId || ((liftedId !== null || !page || onPage.has(key)) && isInView(item));
    });
  },
);

/** The tile in the middle of the view. */
export const centreTile = derived(
  (state, host) => [visibleTiles(state, host), state.camera, gridOf(state, host).pitch * state.zoom],
  (tiles: readonly MapItem[], camera: Point, step: number) => nearestItem(tiles, camera, step),
);

/** The cells in view on which the lifted tile could lie: each names where its top left cell would come. */
export const freeSlots = derived(
  (state, host) => [
    state.liftedId === null ? NOTHING : visibleTiles(state, host),
    state.liftedId,
    state.selection,
    state.viewport,
    state.camera,
    state.zoom,
    gridOf(state, host).pitch,
    tileSizeOf(state, host),
  ],
  (
    tiles: readonly MapItem[],
    liftedId: string | null,
    selection: readonly string[],
    { w, h }: MapState['viewport'],
    camera: Point,
    zoom: number,
    pitch: number,
    tile: number,
  ): readonly GridCell[] => {
    const lifted = tiles.find((item) => pageItemKey(item) === liftedId);
    if (!lifted) return NOTHING;
    const span = lifted.span ?? ONE_CELL;
    // The search counts from the middles of tiles, which lie between two cells when a tile covers two of them.
    const [right, down] = [(span.cols - 1) / 2, (span.rows - 1) / 2];
    const moved = { x: camera.x + right * pitch * zoom, y: camera.y + down * pitch * zoom };
    const taken = tiles
      .filter((item) => item !== lifted && !selection.includes(pageItemKey(item)))
      .map((item) => ({ cell: { col: item.cell!.col - right, row: item.cell!.row - down }, span: item.span }));
    return findFreeSlots(w, h, moved, zoom, pitch, tile, taken, span);
  },
);

/** What the docked frame's cover has to give way to. */
export const tileCells = derived(
  (state, host) => [levelItems(state, host)],
  (items: readonly MapItem[]): ReadonlySet<string> =>
    new Set(items.flatMap(({ cell }) => (cell ? [cellKey(cell)] : []))),
);
