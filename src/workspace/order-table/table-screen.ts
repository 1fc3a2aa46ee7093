import type { ElementKey } from '../../model/records/element-ref';
import type { Place } from './table-gesture';
import type { TableGround } from './table-ground';
import { scrollTo, shareAt, type TableStretch, zoomAfter } from './table-zoom';

/** The table as it stands in the document: where it lies, how far it's scrolled and zoomed. React isn't asked. */
export interface TableScreen {
  /** Everything of the table, also what opens on it. */
  readonly region: HTMLElement;
  readonly viewport: HTMLElement;
  zoom(): number;
  /** Reads the layout, so not with every movement. */
  ground(): TableGround;
  /** How wide a tile's picture is. */
  tileSize(): number;
  tile(key: ElementKey): HTMLElement | undefined;
  /** The lines of a tile step back while it's in the hand. */
  fadeLines(key: ElementKey, faded: boolean): void;
  /** Keeps the spot that lies below the fingers there, however they move and spread. */
  startPinch(middle: Place): (middle: Place, ratio: number) => void;
  endPinch(): void;
  /** Back to the first page, without zoom. */
  reset(): void;
  /** Brings a tile that lies beyond the edge into the middle. */
  reveal(key: ElementKey): void;
}

/** Pixels from the edge within which the middle of a tile is hardly in sight. */
const HARDLY_SEEN = 25;

const stretchesOf = (viewport: HTMLElement, page: HTMLElement, pages: number) => {
  const { offsetLeft, offsetTop, offsetWidth, offsetHeight, parentElement } = page;
  const zoom = zoomOf(page);
  const [width, height] = [(offsetWidth * pages) / zoom, offsetHeight / zoom];
  const { offsetWidth: all, offsetHeight: high } = parentElement!;
  return {
    x: {
      length: width,
      before: offsetLeft,
      after: all - offsetLeft - offsetWidth * pages,
      seen: viewport.clientWidth,
    } satisfies TableStretch,
    y: {
      length: height,
      before: offsetTop,
      after: high - offsetTop - offsetHeight,
      seen: viewport.clientHeight,
    } satisfies TableStretch,
  };
};

const zoomOf = (page: HTMLElement): number => Number(page.style.getPropertyValue('--zoom')) || 1;

export function createTableScreen(region: HTMLElement): TableScreen {
  const viewport = region.querySelector<HTMLElement>('.viewport')!;
  const ground = viewport.querySelector<HTMLElement>('.ground')!;
  const page = ground.querySelector<HTMLElement>('.page')!;
  const pages = () => Number(ground.dataset.pages);

  const setZoom = (zoom: number) => {
    for (const { style } of [ground, page]) style.setProperty('--zoom', `${zoom}`);
    viewport.dataset.whole = `${zoom === 1}`;
  };
  const tile = (key: ElementKey) =>
    ([...page.children] as HTMLElement[]).find(({ dataset }) => dataset.orderPosition === key);

  return {
    region,
    viewport,
    zoom: () => zoomOf(page),
    ground() {
      const { left, top, width, height } = page.getBoundingClientRect();
      return { left, top, width, height, pages: pages() };
    },
    tileSize: () => page.querySelector<HTMLElement>('.k-tile')?.offsetWidth ?? 0,
    tile,
    fadeLines(key, faded) {
      const lines = page.querySelector('.lines')!;
      for (const line of lines.children as HTMLCollectionOf<SVGElement>) {
        if (line.dataset.from === key || line.dataset.to === key) line.toggleAttribute('data-faded', faded);
      }
    },
    startPinch(middle) {
      const box = viewport.getBoundingClientRect();
      const { x, y } = stretchesOf(viewport, page, pages());
      const start = zoomOf(page);
      viewport.dataset.pinched = '';
      const share = {
        x: shareAt(x, start, viewport.scrollLeft, middle.x - box.left),
        y: shareAt(y, start, viewport.scrollTop, middle.y - box.top),
      };
      return (now, ratio) => {
        const zoom = zoomAfter(start, ratio);
        const across = scrollTo(x, zoom, share.x, now.x - box.left);
        const along = scrollTo(y, zoom, share.y, now.y - box.top);
        setZoom(zoom);
        viewport.scrollTo(across.scroll, along.scroll);
        page.style.translate = `${across.beyond}px ${along.beyond}px`;
      };
    },
    endPinch() {
      delete viewport.dataset.pinched;
      page.style.translate = '';
    },
    reset() {
      setZoom(1);
      page.style.translate = '';
      viewport.scrollTo(0, 0);
    },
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
