import { readFileSync } from 'node:fs';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { expect, test } from 'vitest';
import printed from '../src/content/library/printed.json';
import { ATLAS_VOLUMES } from '../src/content/library/volumes';
import { manuscriptHash, ROOT } from './press/manuscript-files.mjs';

test.each(ATLAS_VOLUMES.map((volume) => [volume.key, volume] as const))(
  '%s is printed as its manuscript stands',
  async (key, volume) => {
    const { manuscript } = printed[key as keyof typeof printed];
    expect(manuscriptHash(volume), `Print it again: node books/print.mjs --only ${key}`).toBe(manuscript);
    const data = new Uint8Array(readFileSync(`${ROOT}public${volume.url}`));
    const pdf = await getDocument({ data, verbosity: 0 }).promise;
    expect(pdf.numPages).toBe(volume.pages);
    await pdf.destroy();
  },
);
