import { useEffect, useState } from 'react';
import { readInWorker } from '../../shell/files/read-in-worker';
import { createSharedUrls } from './shared-urls';

/** About 200 kB as base64 text. */
const LONGEST_ATTRIBUTE = 270_000;

/** Whether a source is a data URL that is too large for an attribute. */
export const isHeavy = (source: string, longest = LONGEST_ATTRIBUTE): boolean =>
  source.length > longest && source.startsWith('data:');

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
