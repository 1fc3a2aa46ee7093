import { cpSync, createReadStream, existsSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type Connect, type Plugin, runnerImport } from 'vite';
import { DICTIONARY_FOLDER } from '../../src/shell/dictionary/data-set.ts';

const SMALL_SET = fileURLToPath(new URL('./small-set.ts', import.meta.url));

/** The folder of a dictionary that was built by `npm run dictionary`. */
const OWN_DICTIONARY = 'dictionary.local';

const FILE = /^\/plexa\/dictra\/de-0\.2\/((?:entries\/|search\/)?[\w-]+\.(json|json\.gz|txt))$/;
const TYPES: Readonly<Record<string, string>> = {
  json: 'application/json',
  'json.gz': 'application/gzip',
  txt: 'text/plain; charset=utf-8',
};

/** Serves the dictionary, and copies the small one into the built app. */
export function dictionaryFiles(): Plugin {
  let root = '';
  let output = '';
  let small: Promise<string> | undefined;

  /** Loaded when needed, since most starts find the data set built. */
  const smallSet = () => {
    small ??= runnerImport<typeof import('./small-set')>(SMALL_SET)
      .then(({ module }) => module.smallDictionary(root))
      .catch((error) => {
        small = undefined;
        throw error;
      });
    return small;
  };

  const serve: Connect.NextHandleFunction = (request, response, next) => {
    const [, name, ending] = FILE.exec(request.url?.split('?')[0] ?? '') ?? [];
    if (!name || !ending) return next();
    // Tests set it to nothing, since they need the same words everywhere.
    const own = process.env.KORVO_DICTIONARY ?? join(root, OWN_DICTIONARY);
    const hasOwn = own !== '' && existsSync(join(own, 'index.json'));
    Promise.resolve(hasOwn ? own : smallSet()).then((folder) => {
      const file = join(folder, name);
      const stats = statSync(file, { throwIfNoEntry: false });
      if (!stats) {
        response.statusCode = 404;
        response.end();
        return;
      }
      const version = `"${stats.size}-${stats.mtimeMs}"`;
      response.setHeader('Cache-Control', 'no-cache');
      response.setHeader('ETag', version);
      if (request.headers['if-none-match'] === version) {
        response.statusCode = 304;
        response.end();
        return;
      }
      // Without "Content-Encoding": the page checks the packed bytes and unpacks them itself.
      response.setHeader('Content-Type', TYPES[ending]!);
      response.setHeader('Content-Length', stats.size);
      createReadStream(file).on('error', next).pipe(response);
    }, next);
  };

  return {
    name: 'korvo:dictionary',
    configResolved(config) {
      root = config.root;
      output = resolve(root, config.build.outDir);
    },
    configureServer: (server) => void server.middlewares.use(serve),
    configurePreviewServer: (server) => void server.middlewares.use(serve),
    async writeBundle() {
      cpSync(await smallSet(), join(output, DICTIONARY_FOLDER), { recursive: true });
    },
  };
}
