import type { Plugin } from 'vite';
import { isPageOfApp } from './page-scripts.ts';

/** Preloads the font of the interface together with the styles, so that texts don't shift. */
export function fontPreload(fontFile: string): Plugin {
  let base = '';
  return {
    name: 'korvo:font-preload',
    configResolved(config) {
      base = config.base;
    },
    transformIndexHtml: {
      order: 'post',
      handler(_html, { bundle, path }) {
        if (!isPageOfApp(path)) return [];
        const font = Object.values(bundle ?? {}).find(
          (file) => file.type === 'asset' && file.names.some((name) => name.endsWith(fontFile)),
        );
        if (!font) return [];
        const attrs = { rel: 'preload', as: 'font', type: 'font/woff2', href: base + font.fileName, crossorigin: true };
        return [{ tag: 'link', attrs, injectTo: 'head' }];
      },
    },
  };
}
