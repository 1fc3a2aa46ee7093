import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

const LIBRARY = 'node_modules/pdfjs-dist';
/** Character maps, standard fonts, picture decoders and colour profiles. */
const FOLDERS = ['cmaps', 'standard_fonts', 'wasm', 'iccs'];

/** Copies the files that the PDF reader loads by name to the folder `pdf/` of the app. */
export function pdfFiles(): Plugin {
  let root = '';
  return {
    name: 'korvo:pdf-files',
    configResolved(config) {
      root = config.root;
    },
    generateBundle() {
      for (const folder of FOLDERS) {
        for (const name of readdirSync(join(root, LIBRARY, folder))) {
          const source = readFileSync(join(root, LIBRARY, folder, name));
          this.emitFile({ type: 'asset', fileName: `pdf/${folder}/${name}`, source });
        }
      }
    },
    configureServer(server) {
      server.middlewares.use((request, _response, next) => {
        request.url = request.url?.replace(/^\/pdf\//, `/${LIBRARY}/`);
        next();
      });
    },
  };
}
