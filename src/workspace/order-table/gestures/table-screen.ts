import type { ElementKey } from '../../../model/records/element-ref';
import type { Place } from './table-gesture';
import type { TableGround } from './table-ground';
import { startPinch } from './table-pinch';

/** The table as it stands in the document: where it lies, how far it's scrolled and zoomed. React isn't asked. */
export interface TableScreen {
  /** Everything of the table, also what opens on it. */
  readonly region: HTMLElement;
  readonly viewport: HTMLElement;
  /** Nothing of it lies above or below what one sees. Reads the layout. */
  isWhole(): boolean;
  /** Reads the layout, so not with every movement. */
  ground(): TableGround;
  /** How wide a tile's picture is. */
  tileSize(): number;
  tile(key: ElementKey): HTMLElement | undefined;
  focus(key: ElementKey): void;
  /** The lines of a tile step back while it's in the hand. */
  fadeLines(key: ElementKey, faded: boolean): void;
  startPinch(middle: Place): ReturnType<typeof startPinch>;
  /** Brings a tile that lies beyond the edge into the middle. */
  reveal(key: ElementKey): void;
}

/** Pixels from the edge within which the middle of a tile is hardly in sight. */
const HARDLY_SEEN = 25;

/** In pixels, while nothing lies on the table. */
const USUAL_TILE = 96;

const zoomOf = (page: HTMLElement): number => Number(page.style.getPropertyValue('--zoom')) || 1;

export function createTableScreen(region: HTMLElement): TableScreen {
  const viewport = region.querySelector<HTMLElement>('.viewport')!;
  const ground = viewport.querySelector<HTMLElement>('.ground')!;
  const page = ground.querySelector<HTMLElement>('.page')!;
  const pages = () => Number(ground.dataset.pages);

  const setZoom = (zoom: number) => {
    for (const { style } of [ground, page]) style.setProperty('--zoom', `${zoom}`);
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
    focus: (key) => tile(key)?.focus({ preventScroll: true }),
    fadeLines(key, faded) {
      const lines = page.querySelector('.lines > g')!;
      for (const line of lines.children as HTMLCollectionOf<SVGElement>) {
        if (line.dataset.from === key || line.dataset.to === key) line.toggleAttribute('data-faded', faded);
      }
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
  };
}
