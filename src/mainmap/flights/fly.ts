/*
 * Prepares the zoom flights between a tile and the view behind it, and hands them to startFlight.
 * A flight out takes its tiles from the elements on the screen, so the old view must still be
 * there. A flight in calculates them from the items, so the new view needn't be rendered yet. Both
 * do nothing when motion is off.
 */
import { spanPixelSize } from '../../model/board/tile-grid';
import { assetUrl } from '../../model/files/board-asset';
import { MAP_HEADER } from '../../model/map/map-grid';
import { motifDataUrl } from '../../model/pictures/motifs';
import { MIDDLE_CELL, ONE_CELL } from '../../model/records/grid-cell';
import { resolveAssetUrl } from '../../shell/files/assets';
import { prefersReducedMotion } from '../../ui/media-query';
import { type FlightRectangle, type FlightTile, startFlight } from '../../ui/motion/zoom-flight';
import { gridOf, tileSizeOf } from '../camera/map-metrics';
import { pageBackground } from '../camera/map-pages';
import { centreTileRect, mapViewportRect } from '../camera/move-camera';
import type { MapItem } from '../items/map-item';
import type { MapHandle } from '../state/map-handle';
import { select } from '../state/selector';
import { snapshotMapTiles } from './snapshot-map-tiles';

/**
 * Also used for the flight to a project, so that all of them take equally long.
 */
export const FLIGHT_TIME = 240;

/**
 * Either the host or the reader's preference for reduced motion is enough to turn flights off.
 */
export const isStill = (map: MapHandle): boolean => !map.host().motion || prefersReducedMotion();

/** Animates the view shrinking into a tile. Call it before the view changes. */
export function flyOut(map: MapHandle): void {
  const { root } = map.elements;
  if (!root || isStill(map)) return;
  startFlight({
    direction: 'out',
    from: mapViewportRect(map),
    to: centreTileRect(map),
    tiles: snapshotMapTiles(root),
    background: select(map, pageBackground),
    duration: FLIGHT_TIME,
  });
}

/** Animates a tile growing into the view of its contents. */
export function flyIn(map: MapHandle, from: FlightRectangle, items: readonly MapItem[], background: string): void {
  if (isStill(map)) return;
  const tiles = tilesOf(map, items);
  startFlight({ direction: 'in', from, to: mapViewportRect(map), tiles, background, duration: FLIGHT_TIME });
}

/** The positions of items on the map when its first page is centred. */
function tilesOf(map: MapHandle, items: readonly MapItem[]): FlightTile[] {
  const { w: width, h } = map.store.getState().viewport;
  // Rows are centred in the height that remains without the header, and y and h become fractions
  // of that height.
  const height = h - MAP_HEADER;
  const { pitch } = select(map, gridOf);
  const size = select(map, tileSizeOf);
  return items.flatMap((item) => {
    const { col, row } = item.cell ?? MIDDLE_CELL;
    const { w, h } = spanPixelSize(item.span ?? ONE_CELL, size, pitch);
    // Cells count from the middle. With a width of 400, a pitch of 100 and a tile 80 wide, column
    // 0 gives x = 160 and column 1 gives 260, or 0.4 and 0.65 of the width.
    const x = width / 2 + col * pitch - w / 2;
    const y = height / 2 + row * pitch - h / 2;
    // Drops tiles that lie wholly outside, including those that only touch an edge. Partly visible
    // ones stay, so a fraction may be negative or reach beyond 1.
    if (x + w <= 0 || y + h <= 0 || x >= width || y >= height) return [];
    return { id: item.id, x: x / width, y: y / height, w: w / width, h: h / height, ...looksOf(item) };
  });
}

function looksOf({ node, board, motif }: MapItem): Pick<FlightTile, 'src' | 'crop' | 'radius' | 'fill'> {
  const { cover, crop, previewImage } = node?.elementPresentation ?? {};
  const asset = cover?.assetId ?? (node?.kind === 'image' ? node.assetId : '');
  // The asset needs a board to be found in. Failing that, the preview image is used, and without
  // either the motif is drawn, which gets no crop.
  const picture = (board && assetUrl(asset, board)) || previewImage;
  // A radius of 0 is kept, since only null or undefined gives way to 12.
  return {
    src: picture ? resolveAssetUrl(picture) : motifDataUrl(motif),
    crop: picture ? (cover?.crop ?? crop) : undefined,
    radius: node?.radius ?? 12,
    fill: node?.fill || 'transparent',
  };
}
