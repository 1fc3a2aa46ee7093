import { clamp } from '../../../base/clamp';
import type { Place } from './table-gesture';

const MOST_ZOOM = 3;

/** A table is never smaller than the screen. */
export const zoomAfter = (start: number, ratio: number): number => clamp(start * ratio, 1, MOST_ZOOM);

/** The state of a pinch: tiles move away from where the fingers started, towards their current position. */
interface Stretch {
  from: Place;
  to: Place;
  factor: number;
}

export const stretched = ({ from, to, factor }: Stretch, { x, y }: Place): Place => ({
  x: to.x + (x - from.x) * factor,
  y: to.y + (y - from.y) * factor,
});

/** Moves the table to its place, from this far beside it. */
export function slideBack(page: HTMLElement, { x, y }: Place): void {
  const duration = Number.parseFloat(getComputedStyle(page).getPropertyValue('--d-back'));
  page.animate({ translate: [`${x}px ${y}px`, 'none'] }, { duration, easing: 'ease-out' });
}

interface PinchedTable {
  viewport: HTMLElement;
  page: HTMLElement;
  zoom: number;
  setZoom(zoom: number): void;
}

/**
 * Spreads the tiles during a pinch without enlarging them. Only visible tiles are moved; the table itself is resized
 * when the pinch ends.
 */
export function startPinch({ viewport, page, zoom: start, setZoom }: PinchedTable, from: Place) {
  const seen = viewport.getBoundingClientRect();
  const origin = page.getBoundingClientRect();
  const lines = page.querySelector<SVGElement>('.lines > g')!;
  const reach = page.querySelector<HTMLElement>('.k-tile')?.offsetWidth ?? 0;
  const isSeen = ({ x, y }: Place) =>
    x > seen.left - reach && x < seen.right + reach && y > seen.top - reach && y < seen.bottom + reach;
  const tiles = [...page.querySelectorAll<HTMLElement>(':scope > [data-order-position]')].map((tile) => {
    const { x, y, page: at } = tile.dataset;
    const place = { x: origin.x + (Number(at) + Number(x)) * origin.width, y: origin.y + Number(y) * origin.height };
    return { tile, place, wasSeen: isSeen(place) };
  });
  let stretch: Stretch = { from, to: from, factor: 1 };

  return {
    follow(to: Place, ratio: number): void {
      stretch = { from, to, factor: zoomAfter(start, ratio) / start };
      for (const entry of tiles) {
        const { x, y } = stretched(stretch, entry.place);
        const isThere = isSeen({ x, y });
        if (isThere || entry.wasSeen) {
          entry.tile.style.translate = `${x - entry.place.x}px ${y - entry.place.y}px`;
        }
        entry.wasSeen = isThere;
      }
      const corner = stretched(stretch, origin);
      // SVG units are pages. Scaling the lines as a whole would make them thicker.
      const [x, y] = [(corner.x - origin.x) / origin.width, (corner.y - origin.y) / origin.height];
      lines.style.transform = `translate(${x}px, ${y}px) scale(${stretch.factor})`;
    },

    end(): void {
      const wanted = stretched(stretch, origin);
      for (const { tile } of tiles) tile.style.translate = '';
      lines.style.transform = '';
      setZoom(start * stretch.factor);
      const before = page.getBoundingClientRect();
      viewport.scrollBy(before.x - wanted.x, before.y - wanted.y);
      // Where the table can't scroll any further, it moves back to its edge.
      const now = page.getBoundingClientRect();
      slideBack(page, { x: wanted.x - now.x, y: wanted.y - now.y });
    },
  };
}
