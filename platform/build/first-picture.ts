import type { Plugin } from 'vite';

const LANDSCAPE = 'plexa/assets/rc1/landscapes/atlas';

/** Below the notices of `notices-without-app`, in case the app doesn't arrive. */
const STYLE = `
.first-picture { display: none; --room: calc(var(--safe-bottom) + 150px); }
[data-first-visit] .first-picture { display: block; position: fixed; z-index: -1; inset: 0; }
`;

/**
 * What a new visitor sees until the app has started: the page with the search field, which isn't one yet. It has the
 * classes of the real one, so that nothing moves when the app takes its place. `paper.js` says who is new.
 */
export function firstPicture(): Plugin {
  let base = '';
  return {
    name: 'korvo:first-picture',
    configResolved(config) {
      base = config.base;
    },
    transformIndexHtml(html, { path }) {
      if (path !== '/index.html') return html;
      const picture = `<div class="first-picture k k-place korvo-ground" data-workspace-level="atlas" data-workspace-home="true" aria-hidden="true">
        <picture style="display: contents">
          <source hidden media="(min-aspect-ratio: 1/1)" srcset="${base}${LANDSCAPE}-wide-500.webp">
          <img class="k-landscape" alt="" loading="lazy" src="${base}${LANDSCAPE}-1672.webp">
        </picture>
        <div class="korvo-atlas-home"><div class="atlas-search"><div class="k-input"></div></div></div>
      </div>`;
      return {
        html: html.replace('<div id="root">', `$&${picture}`),
        tags: [{ tag: 'style', children: STYLE, injectTo: 'head' }],
      };
    },
  };
}
