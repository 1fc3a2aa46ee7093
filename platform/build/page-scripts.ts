import type { HtmlTagDescriptor, Plugin } from 'vite';
import { PAPER_KEY } from '../../src/content/settings.ts';
import { filesBelow } from '../files-below.ts';
import { FIRST_VISIT_SCRIPT } from './first-picture.ts';

/** Folders of `public/` whose files the page finds by path, independent of its own address. */
const LISTED_FOLDERS = [
  '/sittra/',
  '/projects/',
  '/plexa/assets/editorial/',
  '/project-elements/',
  '/plexa/assets/catalogue/',
];

const BUILTIN_PICTURES = ['idea-world', 'paper-flower'] as const;

/**
 * Sets the last background colour, since another one would flash until the app has started. Published lines and projects
 * have papers of their own. Whoever has no colour yet is new, and gets the first picture.
 */
const PAPER_SCRIPT = `try {
  if (!/^\\/(lines|projekte)\\//.test(location.pathname)) document.documentElement.style.backgroundColor = localStorage.getItem(${JSON.stringify(PAPER_KEY)}) ?? '';
  ${FIRST_VISIT_SCRIPT}
} catch {}
`;

/**
 * The classic scripts that run before the app: the background colour, the tables of packaged files, and host.js, which
 * is empty unless a host application provides it.
 */
export function pageScripts(): Plugin {
  let publicDir = '';
  let base = '';
  return {
    name: 'korvo:page-scripts',
    configResolved(config) {
      publicDir = config.publicDir;
      base = config.base;
    },
    transformIndexHtml(_html, { path }) {
      if (!isPageOfApp(path)) return [];
      const scripts = [classicScript(`${base}paper.js`, 'head'), classicScript(`${base}asset-tables.js`, 'body')];
      // The pages of the public site are never shown by a host application.
      return path === WEB_PAGE ? scripts : [...scripts, classicScript(`${base}host.js`, 'body')];
    },
    generateBundle() {
      this.emitFile({ type: 'asset', fileName: 'paper.js', source: PAPER_SCRIPT });
      this.emitFile({ type: 'asset', fileName: 'asset-tables.js', source: assetTables(publicDir) });
      this.emitFile({ type: 'asset', fileName: 'host.js', source: '' });
    },
    configureServer(server) {
      const scripts = new Map([
        ['/paper.js', () => PAPER_SCRIPT],
        ['/asset-tables.js', () => assetTables(publicDir)],
        ['/host.js', () => ''],
      ]);
      server.middlewares.use((request, response, next) => {
        const script = scripts.get(request.url ?? '');
        if (!script) return next();
        response.setHeader('content-type', 'text/javascript; charset=utf-8');
        response.end(script());
      });
    },
  };
}

/** The page of the public site, which the server sends for addresses of any depth. */
const WEB_PAGE = '/web.html';

/** Pages in subfolders are independent of the app and don't get its scripts. */
export const isPageOfApp = (path: string): boolean => !path.slice(1).includes('/');

function classicScript(src: string, injectTo: 'head' | 'body'): HtmlTagDescriptor {
  return { tag: 'script', attrs: { src }, injectTo };
}

/** Addresses are created when the script runs, because the app's folder is only known then: the script lies in it. */
export function assetTables(publicDir: string): string {
  const media = filesBelow(publicDir)
    .map((file) => `/${file}`)
    .filter((path) => LISTED_FOLDERS.some((folder) => path.startsWith(folder)));
  return `(() => {
  const folder = new URL('.', document.currentScript.src).href;
  const packaged = (path) => folder + encodeURI(path.slice(1));
  const media = ${JSON.stringify(media)};
  const pictures = ${JSON.stringify(BUILTIN_PICTURES)};
  globalThis.__PLEXA_PUBLIC_MEDIA__ = Object.fromEntries(media.map((path) => [path, packaged(path)]));
  globalThis.__PLEXA_ASSETS__ = Object.fromEntries(pictures.map((id) => [id, packaged(\`/plexa/assets/\${id}.png\`)]));
  globalThis.__PLEXA_MOTIFS__ = {};
  globalThis.__KORVO_ATLAS_CATALOGUE__ = { version: 1, entries: [] };
})();
`;
}
