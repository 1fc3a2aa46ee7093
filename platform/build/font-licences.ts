import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

const PACKAGES = 'node_modules/@fontsource-variable';

/** Puts the licences of the fonts into the folder `licences/` of the app: Vite only lists those of scripts. */
export function fontLicences(): Plugin {
  let root = '';
  return {
    name: 'korvo:font-licences',
    configResolved(config) {
      root = config.root;
    },
    generateBundle() {
      for (const name of readdirSync(join(root, PACKAGES))) {
        const source = readFileSync(join(root, PACKAGES, name, 'LICENSE'));
        this.emitFile({ type: 'asset', fileName: `licences/${name}.txt`, source });
      }
    },
  };
}
