import type { Point } from '../../base/geometry';
import { isPlainObject } from '../../base/json';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { nodesById } from '../../model/board/board-path';
import type { GridCell } from '../../model/board/types';
import { MAP_HEADER, pageItemKey, type ZoomedCamera } from '../../model/map/map-grid';
import { fitPageCamera } from '../../model/map/map-pages';
import type { FlightRectangle } from '../../ui/motion/zoom-flight';
import { levelItems } from '../items/level-items';
import type { MapHandle } from '../state/map-handle';
import { select, selectNewest } from '../state/selector';
import { dockBounds } from '../surface/dock-bounds';
import { cameraKey, isOnHomePages } from './current-view';
import { gridOf, tileSizeOf } from './map-metrics';
import { dockedPage, shownPages } from './map-pages';
import { showCamera } from './show-camera';

const MIDDLE: Point = { x: 0, y: 0 };

/** Moves the camera to the current page, where it always rests. Does nothing during a gesture. */
export function dockCamera(map: MapHandle): void {
  if (map.live.isHeld) return;
  if (select(map, isOnHomePages)) {
    setCamera(map, { camera: MIDDLE, zoom: 1 });
    return;
  }
  const { w, h } = map.store.getState().viewport;
  setCamera(map, fitPageCamera(select(map, dockBounds), select(map, gridOf).pitch, w, h));
}

function setCamera(map: MapHandle, { camera, zoom }: ZoomedCamera): void {
  Object.assign(map.live, { camera, zoom });
  map.store.setState((before) => ({ camera: reuseIfEqual(before.camera, camera), zoom }));
  showCamera(map);
}

const navigationKey = (map: MapHandle): string => `${select(map, cameraKey)}:navigation`;

function choosePage(map: MapHandle, pageId: string): void {
  map.store.setState({ dockedPageId: pageId });
  map.records.write(navigationKey(map), { id: pageId, stage: 'docked' });
}

/** Turns to a page of the view and remembers it. Does nothing if the page isn't shown. */
export function openPage(map: MapHandle, pageId: string): void {
  if (!select(map, shownPages).some(({ id }) => id === pageId)) return;
  choosePage(map, pageId);
  dockCamera(map);
}

/** Turns to the page with a tile, also right after a change of the project that isn't rendered yet. */
export function showTile(map: MapHandle, key: string): void {
  const page = selectNewest(map, shownPages).find(({ keys }) => keys.includes(key));
  if (page) choosePage(map, page.id);
}

/** The same for an element of the board on show, or of an order on it. An order is a page of its own. */
export function showElement(map: MapHandle, nodeId: string): void {
  const node = nodesById(map.host().getBoard().nodes).get(nodeId);
  const page = selectNewest(map, shownPages).find(({ id }) => id === node?.submapId);
  const tile = selectNewest(map, levelItems).find(({ id }) => id === nodeId);
  if (page) choosePage(map, page.id);
  else if (tile) showTile(map, pageItemKey(tile));
}

/** Turns to the page of a tile on a neighbouring page that was focused with the Tab key. */
export function followFocus(map: MapHandle, key: string): void {
  if (!map.elements.tiles.get(key)?.matches(':focus-visible') || select(map, dockedPage).keys.includes(key)) return;
  showTile(map, key);
  dockCamera(map);
}

/** The page on which the view was left; empty for its first one. */
export const rememberedPage = (map: MapHandle): string =>
  map.records.read(navigationKey(map), (value) =>
    isPlainObject(value) && typeof value.id === 'string' ? value.id : '',
  );

/** The cell at which the camera looks. */
export function middleCell(map: MapHandle): GridCell {
  const { camera, zoom } = map.live;
  const step = select(map, gridOf).pitch * zoom;
  return { col: Math.round(-camera.x / step), row: Math.round(-camera.y / step) };
}

/** Where the map lies on the screen, below its header. */
export function mapViewportRect({ elements: { root }, store }: MapHandle): FlightRectangle {
  const { left, top } = root?.getBoundingClientRect() ?? { left: 0, top: 0 };
  const { w, h } = store.getState().viewport;
  return { x: left, y: top + MAP_HEADER, w, h: h - MAP_HEADER };
}

/** A tile in the middle of the map, from which flights begin and in which they end. */
export function centreTileRect(map: MapHandle): FlightRectangle {
  const { x, y, w, h } = mapViewportRect(map);
  const size = select(map, tileSizeOf);
  return { x: x + (w - size) / 2, y: y + (h - size) / 2, w: size, h: size };
}
