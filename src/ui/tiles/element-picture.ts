import { type RefObject, useEffect, useState } from 'react';
import { readInWorker } from '../../shell/files/read-in-worker';
import { isHeavy } from '../files/file-address';
import { createLender, type ShowAddress } from '../files/lender';
import { watchNearness } from '../files/near-view';

/** The longer side, in pixels: on a tile, and on a card or page that shows one thing. */
const SIDES = { tile: 512, page: 1536 };

export type PictureSize = keyof typeof SIDES;

/** Who turns a page back finds its pictures as they were. */
const MILLISECONDS_KEPT = 10_000;

/** The page itself reads what stands in an attribute. With many tiles, pictures above some 20 kB would stop the finger. */
const isPhoto = (source: string): boolean => isHeavy(source, 30_000);

/** What is still to be made. One at a time: decoded, each takes as much memory as all small copies together. */
const waiting: Readonly<Record<PictureSize, (() => Promise<unknown>)[]>> = { page: [], tile: [] };
let isMaking = false;

async function makeAll(): Promise<void> {
  if (isMaking) return;
  isMaking = true;
  // Who has just asked counts as waiting from the next moment on.
  await Promise.resolve();
  // Whoever opened one thing waits for it, and not for all the tiles around it.
  for (let make = nextToMake(); make; make = nextToMake()) await make();
  isMaking = false;
}

const nextToMake = () => waiting.page.shift() ?? waiting.tile.shift();

const lenderFor = (size: PictureSize) =>
  createLender((source, isWanted) => {
    // On a tile pictures stand still; on a page they may move.
    const isWhole = size === 'page' && source.startsWith('data:image/gif');
    const request = { source, longestSide: isWhole ? undefined : SIDES[size] };
    const make = async () => (isWanted() ? readInWorker(request) : undefined);
    return new Promise((resolve, reject) => {
      waiting[size].push(() => make().then(resolve, reject));
      void makeAll();
    });
  }, MILLISECONDS_KEPT);

const LENDERS = { tile: lenderFor('tile'), page: lenderFor('page') };

/**
 * Shows a picture at the size at which it's seen. Paths, addresses and small files are shown as they are; of the data of
 * a whole photo a small copy is made first. The returned function gives it back.
 */
export function elementPicture(source: string, show: ShowAddress, size: PictureSize = 'tile'): () => void {
  if (isPhoto(source)) return LENDERS[size](source, show);
  show(source);
  return () => {};
}

/** The same for a picture of the page: nothing until it comes near the view and its copy is ready. */
export function useElementPicture(
  picture: RefObject<Element | null>,
  source: string,
  size: PictureSize = 'tile',
): string | undefined {
  const [copy, setCopy] = useState<{ source: string; address: string }>();
  useEffect(() => {
    if (!isPhoto(source) || !picture.current) return;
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
  if (!isPhoto(source)) return source;
  return copy?.source === source ? copy.address : undefined;
}
