import { motifDataUrl } from '../../model/pictures/motifs';
import { type ImageCrop, validateImageCrop } from '../../model/records/image-crop';
import type { FlightTile } from '../../ui/motion/zoom-flight';

/** More tiles wouldn't be recognised during the flight. */
const MOST_TILES = 81;
const USUAL_COLOUR = '#926748';
const USUAL_RADIUS = 12;

/** A picture of the tiles on show, for a flight: what they look like and where, in shares of the map. */
export function snapshotMapTiles(root: HTMLElement): FlightTile[] {
  const plane = root.querySelector('.vx-mm-plane');
  if (!plane) return [];
  const surface = (root.querySelector('.vx-mm-surface') ?? plane).getBoundingClientRect();
  const places = [...plane.querySelectorAll<HTMLElement>('.vx-mm-tile')].map((tile) => {
    const { left, top, width, height } = tile.getBoundingClientRect();
    return {
      tile,
      x: (left - surface.left) / surface.width,
      y: (top - surface.top) / surface.height,
      w: width / surface.width,
      h: height / surface.height,
    };
  });
  return places
    .filter(({ x, y, w, h }) => x + w > 0 && y + h > 0 && x < 1 && y < 1)
    .slice(0, MOST_TILES)
    .map(({ tile, ...place }) => ({ ...place, ...looksOf(tile) }));
}

function looksOf(tile: HTMLElement): Omit<FlightTile, 'x' | 'y' | 'w' | 'h'> {
  const symbol = tile.querySelector<SVGElement>('[data-symbol]');
  const face = getComputedStyle(tile.querySelector('.vx-mm-tile-face') ?? tile);
  const picture = tile.querySelector('img')?.src;
  const radius = Number.parseFloat(face.borderRadius);
  return {
    id: tile.dataset.vxId ?? '',
    src:
      picture || motifDataUrl(symbol?.dataset.symbol || 'element', hexColour(getComputedStyle(symbol ?? tile).color)),
    crop: readCrop(tile.querySelector<HTMLElement>('[data-image-crop]')?.dataset.imageCrop),
    radius: Number.isFinite(radius) ? radius : USUAL_RADIUS,
    fill: face.backgroundColor,
  };
}

function readCrop(text: string | undefined): ImageCrop | undefined {
  try {
    return text ? validateImageCrop(JSON.parse(text)) : undefined;
  } catch {
    return undefined;
  }
}

/** Browsers write computed colours as "rgb(20, 40, 60)", and mixed ones as "color(srgb 0.08 0.16 0.24)". */
function hexColour(computed: string): string {
  const parts = computed.match(/\d*\.?\d+/g)?.slice(0, 3);
  if (parts?.length !== 3) return USUAL_COLOUR;
  const whole = computed.startsWith('color(') ? 255 : 1;
  return `#${parts
    .map((part) =>
      Math.round(Number(part) * whole)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}
