import type { ElementKey } from '../../../model/records/element-ref';
import { prefersReducedMotion } from '../../../ui/media-query';
import { focusThrough } from '../../../ui/overlay/focus-through';
import type { Place } from './table-gesture';
import type { TableGround } from './table-ground';
import { slideBack, startPinch } from './table-pinch';

/** Reads and writes the table's position, scroll offset and zoom directly in the DOM, without React. */
export interface TableScreen {
  /** The element with the table and its overlays. */
  readonly region: HTMLElement;
  readonly viewport: HTMLElement;
  /** Whether the table fits vertically. Forces a layout. */
  isWhole(): boolean;
  /** Forces a layout, so don't call it for every movement. */
  ground(): TableGround;
  /** The width of a tile's picture. */
  tileSize(): number;
  tile(key: ElementKey): HTMLElement | undefined;
  focus(key: ElementKey): void;
  /** Marks the lines of one tile: while it is dragged they fade, and those of the touched one stand out. */
  markLines(key: ElementKey | undefined, mark: 'data-faded' | 'data-touched'): void;
  /** While a tile is dragged, phones show the table between its pages too. At the end it moves to the nearest page. */
  stopAtPages(stops: boolean): void;
  turnPage(step: 1 | -1): void;
  startPinch(middle: Place): ReturnType<typeof startPinch>;
  /** Scrolls a tile beyond the edge to the centre. */
  reveal(key: ElementKey): void;
  /** Scrolls sideways until the whole tile is visible. Browsers don't when they show a part of the focused one. */
  showWhole(tile: Element): void;
}

/** A tile counts as hidden if its centre is closer to the edge than this, in pixels. */
const HARDLY_SEEN = 25;
/** The focus ring around a tile and its distance, in pixels. */
const RING = 6;

/** In pixels, used for an empty table. */
const USUAL_TILE = 96;

const zoomOf = (page: HTMLElement): number => Number(page.style.getPropertyValue('--table-zoom')) || 1;

export function createTableScreen(region: HTMLElement): TableScreen {
  const viewport = region.querySelector<HTMLElement>('.viewport')!;
  const ground = viewport.querySelector<HTMLElement>('.ground')!;
  const page = ground.querySelector<HTMLElement>('.page')!;
  const pages = () => Number(ground.dataset.pages);

  const setZoom = (zoom: number) => {
    for (const { style } of [ground, page]) style.setProperty('--table-zoom', `${zoom}`);
    viewport.toggleAttribute('data-zoomed', zoom !== 1);
  };
  const tile = (key: ElementKey) =>
    ([...page.children] as HTMLElement[]).find(({ dataset }) => dataset.orderPosition === key);

  return {
    region,
    viewport,
    isWhole: () => viewport.scrollHeight <= viewport.clientHeight + 1,
    ground() {
      const { left, top, width, height } = page.getBoundingClientRect();
      return { left, top, width, height, pages: pages() };
    },
    tileSize: () => page.querySelector<HTMLElement>('.k-tile')?.offsetWidth ?? USUAL_TILE,
    tile,
    focus(key) {
      const wanted = tile(key);
      if (wanted && wanted !== document.activeElement) focusThrough(region, wanted);
    },
    markLines(key, mark) {
      const lines = page.querySelector('.lines > g')!;
      for (const line of lines.children as HTMLCollectionOf<SVGElement>) {
        const { from, to } = line.dataset;
        line.toggleAttribute(mark, key !== undefined && (from === key || to === key));
      }
    },
    stopAtPages(stops) {
      const before = viewport.scrollLeft;
      viewport.toggleAttribute('data-between', !stops);
      if (!stops) return;
      // The browser chooses the page.
      viewport.scrollLeft = before;
      const moved = viewport.scrollLeft - before;
      if (moved !== 0) slideBack(page, { x: moved, y: 0 });
    },
    turnPage(step) {
      const left = step * Math.min(page.offsetWidth, viewport.clientWidth);
      viewport.scrollBy({ left, behavior: prefersReducedMotion() ? 'instant' : 'smooth' });
    },
    startPinch: (middle) => startPinch({ viewport, page, zoom: zoomOf(page), setZoom }, middle),
    reveal(key) {
      const wanted = tile(key)?.getBoundingClientRect();
      if (!wanted) return;
      const seen = viewport.getBoundingClientRect();
      const way = (middle: number, start: number, end: number) =>
        middle < start + HARDLY_SEEN || middle > end - HARDLY_SEEN ? middle - (start + end) / 2 : 0;
      viewport.scrollBy(
        way((wanted.left + wanted.right) / 2, seen.left, seen.right),
        way((wanted.top + wanted.bottom) / 2, seen.top, seen.bottom),
      );
    },
    showWhole(tile) {
      const { left, right } = tile.getBoundingClientRect();
      const seen = viewport.getBoundingClientRect();
      const hidden = Math.min(0, left - RING - seen.left) || Math.max(0, right + RING - seen.right);
      if (hidden !== 0) viewport.scrollBy(hidden, 0);
    },
  };
}
