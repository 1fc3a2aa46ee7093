import { type RefObject, useEffect, useState, useSyncExternalStore } from 'react';
import { isPdfData } from '../../base/web-address';
import { readInWorker } from '../../shell/files/read-in-worker';
import { isHeavy } from '../files/file-address';
import { watchNearness } from '../files/near-view';
import { createSharedUrls, type ShowAddress } from '../files/shared-urls';
import { usePrinted } from '../use-printed';

/** The maximum side length in pixels, on tiles and on cards or pages with a single element. Enlarged photos are whole. */
const SIDES = { tile: 512, page: 1536, whole: undefined };

export type PictureUse = keyof typeof SIDES;

/** How long pictures of a closed page are kept, for going back. */
const MILLISECONDS_KEPT = 10_000;

/** Larger data URLs in attributes would make pages with many tiles slow, and browsers show no PDF as a picture. */
const needsCopy = (source: string): boolean => isHeavy(source, 30_000) || isPdfData(source);

/**
 * Pending copies. They are created one at a time, since a decoded photo takes as much memory as all small copies
 * together.
 */
const waiting: Readonly<Record<PictureUse | 'pdf', (() => Promise<unknown>)[]>> = {
  whole: [],
  page: [],
  tile: [],
  pdf: [],
};
let isMaking = false;

async function makeAll(): Promise<void> {
  if (isMaking) return;
  isMaking = true;
  // Requests of the same task are added to the queue first.
  await Promise.resolve();
  // Pictures for a page come before those for tiles, and documents last, since opening one takes longer.
  for (let make = nextToMake(); make; make = nextToMake()) await make();
  isMaking = false;
}

const nextToMake = () => waiting.whole.shift() ?? waiting.page.shift() ?? waiting.tile.shift() ?? waiting.pdf.shift();

const pictureUrls = (size: PictureUse) =>
  createSharedUrls((source, isWanted) => {
    // GIFs are only animated on pages, not on tiles.
    const isWhole = size === 'whole' || (size === 'page' && source.startsWith('data:image/gif'));
    const make = async () => {
      if (!isWanted()) return undefined;
      if (isPdfData(source)) {
        const { firstPage } = await import('./first-page');
        return firstPage(source, SIDES[size] ?? SIDES.page);
      }
      return readInWorker(isWhole ? { source } : { source, longestSide: SIDES[size], isKept: true });
    };
    return new Promise((resolve, reject) => {
      waiting[isPdfData(source) ? 'pdf' : size].push(() => make().then(resolve, reject));
      void makeAll();
    });
  }, MILLISECONDS_KEPT);

const PICTURE_URLS = { tile: pictureUrls('tile'), page: pictureUrls('page'), whole: pictureUrls('whole') };

/** With two fingers a person enlarges the whole page. Then the copy would be blurred. */
const isPageEnlarged = () => (window.visualViewport?.scale ?? 1) > 1.2;

function watchPageScale(onChange: () => void): () => void {
  window.visualViewport?.addEventListener('resize', onChange);
  return () => window.visualViewport?.removeEventListener('resize', onChange);
}

const watchNothing = () => () => {};

/**
 * Loads a picture at its display size. Paths, addresses and small files are used directly; for large photos and for
 * PDFs a small picture is created. Returns a function that releases the picture.
 */
export function elementPicture(source: string, show: ShowAddress, size: PictureUse = 'tile'): () => void {
  if (needsCopy(source)) return PICTURE_URLS[size](source, show);
  show(source);
  return () => {};
}

/**
 * The same as a hook: undefined until the element is near the visible area and the copy is ready. When a page is printed
 * before that, it gets the photo itself. Tiles don't: browsers need a second for each photo that they make so small.
 */
export function useElementPicture(
  picture: RefObject<Element | null>,
  source: string,
  wantedSize: PictureUse = 'tile',
): string | undefined {
  const isOnPage = wantedSize === 'page';
  const isEnlarged = useSyncExternalStore(isOnPage ? watchPageScale : watchNothing, isPageEnlarged);
  const size = isOnPage && isEnlarged ? 'whole' : wantedSize;
  const [copy, setCopy] = useState<{ source: string; address: string }>();
  const isPrinted = usePrinted(picture);
  useEffect(() => {
    if (!needsCopy(source) || !picture.current) return;
    let giveBack = () => {};
    const stopWatching = watchNearness(picture.current, (isNear) => {
      giveBack();
      if (!isNear) return;
      giveBack = elementPicture(
        source,
        (address) => {
          stopWatching();
          setCopy({ source, address });
        },
        size,
      );
    });
    return () => {
      stopWatching();
      giveBack();
    };
  }, [picture, source, size]);
  if (!needsCopy(source)) return source;
  if (copy?.source === source) return copy.address;
  return isPrinted && isOnPage && !isPdfData(source) ? source : undefined;
}
