import { useEffect, useState } from 'react';
import { pixelsOf } from '../../model/files/picture-size';
import { readInWorker } from '../../shell/files/read-in-worker';
import { createSharedUrls } from './shared-urls';

/** About 200 kB as base64 text. */
const LONGEST_ATTRIBUTE = 270_000;

/** Browsers need half a second for more, in which the page stands still. A file of 40 bytes can have a hundred times as many. */
const MOST_PIXELS = 2048 * 2048;

/** Whether a source is a data URL that is too large for an attribute, or a picture that is too large to be decoded there. */
export const isHeavy = (source: string, longest = LONGEST_ATTRIBUTE): boolean =>
  source.startsWith('data:') && (source.length > longest || pixelsOf(source) > MOST_PIXELS);

const showFile = createSharedUrls((source) => readInWorker({ source }));

/** The address for showing a file of the board; undefined until a large one is ready. */
export function useFileAddress(source: string): string | undefined {
  const [lent, setLent] = useState<{ source: string; address: string }>();
  useEffect(() => {
    if (isHeavy(source)) return showFile(source, (address) => setLent({ source, address }));
  }, [source]);
  if (!isHeavy(source)) return source;
  return lent?.source === source ? lent.address : undefined;
}
