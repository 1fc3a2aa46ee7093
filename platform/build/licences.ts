import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';
import { DICTIONARY_FOLDER } from '../../src/shell/dictionary/data-set.ts';
import { filesBelow } from '../files-below.ts';

/** The licences of all that others have made and the built app contains. The server's legal notice links to it. */
export const LICENCES_FILE = 'licences.txt';

/** Fonts, and what the PDF reader loads. Each of their folders has licences of its own. */
const PACKAGES = ['@fontsource-variable', 'pdfjs-dist'];

const DICTIONARY = `
## German dictionary (CC BY-SA 4.0)

Its sources and its licence: ${DICTIONARY_FOLDER}QUELLEN-UND-LIZENZEN.txt
`;

/** Completes the list that Vite writes (`build.license`), which only knows scripts. */
export function licences(): Plugin {
  let root = '';
  return {
    name: 'korvo:licences',
    configResolved(config) {
      root = config.root;
    },
    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        const list = bundle[LICENCES_FILE];
        if (list?.type !== 'asset') return this.error(`The build has no ${LICENCES_FILE}.`);
        list.source = `${list.source}${PACKAGES.flatMap((name) => licencesIn(root, name)).join('')}${DICTIONARY}`;
      },
    },
  };
}

function licencesIn(root: string, name: string): string[] {
  const folder = join(root, 'node_modules', name);
  return filesBelow(folder)
    .filter((file) => /\/LICENSE\w*$/.test(file))
    .map((file) => `\n## ${name}/${file}\n\n${readFileSync(join(folder, file), 'utf8').trim()}\n`);
}
