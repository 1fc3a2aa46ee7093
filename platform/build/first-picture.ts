import { createElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { type Plugin, runnerImport } from 'vite';
import { FRONT_PATH, PAPER_KEY } from '../../src/content/settings.ts';
import { KNOWS_COLOURS, LANGUAGES } from './notices-without-app.ts';

const inLanguage = (locale: string) => `[data-first-visit="${locale}"] .first-picture > [lang="${locale}"]`;

const STYLE = `
.first-picture, .first-picture > [lang] { display: none; }
@supports ${KNOWS_COLOURS} {
  [data-first-visit] .first-picture { display: block; position: fixed; inset: 0; pointer-events: none; }
  .first-picture form { pointer-events: auto; }
  ${LANGUAGES.map(inLanguage).join(', ')} { display: contents; }
}
`;

/**
 * Runs before the page is drawn. Who has no background colour yet is new, and sees the first picture in the language of
 * the browser. The app reads there whether a search was sent, and whether a keyboard is still composing a word.
 */
export const FIRST_VISIT_SCRIPT = `if (localStorage.getItem(${JSON.stringify(PAPER_KEY)}) === null && location.search === '' && location.pathname !== ${JSON.stringify(FRONT_PATH)}) {
  const language = navigator.language.slice(0, 2);
  document.documentElement.dataset.firstVisit = ${JSON.stringify(LANGUAGES)}.includes(language) ? language : ${JSON.stringify(LANGUAGES[0])};
  const note = (type, change) => addEventListener(type, (event) => {
    if (event.target.closest('.first-picture')) change(event.target.dataset, event);
  });
  note('compositionstart', (data) => { data.composing = ''; });
  note('compositionend', (data) => { delete data.composing; });
  note('submit', (data, event) => { data.sent = ''; event.preventDefault(); });
}`;

/** Stands for the folder of the page, which isn't known yet. */
const FOLDER = 'file:///';

/** Renders the app's own component, without a browser. */
async function renderPicture(root: string): Promise<string> {
  const { module } = await runnerImport<typeof import('../../src/workspace/entry/first-picture.tsx')>(
    `${root}/src/workspace/entry/first-picture.tsx`,
    {
      configFile: false,
      root,
      mode: 'production',
      define: { window: {}, location: { protocol: 'file:', href: FOLDER } },
      plugins: [
        {
          name: 'korvo:without-styles',
          enforce: 'pre',
          resolveId: (id) => (id.endsWith('.css') ? '\0no-styles' : undefined),
          load: (id) => (id === '\0no-styles' ? '' : undefined),
        },
      ],
    },
  );
  return renderToStaticMarkup(createElement(module.FirstPicture));
}

/** Puts the first picture into the page of the app. What is typed there goes on in the app: see `endFirstPicture`. */
export function firstPicture(): Plugin {
  let base = '';
  let root = '';
  return {
    name: 'korvo:first-picture',
    apply: 'build',
    configResolved(config) {
      ({ base, root } = config);
    },
    async transformIndexHtml(html, { path }) {
      if (path !== '/index.html') return html;
      const picture = (await renderPicture(root)).replaceAll(FOLDER, base);
      return {
        html: html.replace(/<div id="root">.*?<\/div>\n/s, (app) => app + picture),
        tags: [{ tag: 'style', children: STYLE, injectTo: 'head' }],
      };
    },
  };
}
