import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { ownValue } from '../../../src/base/lookup';
import { refuse } from '../../../src/base/refuse';
import tokens from '../../../src/ui/styles/tokens.css?raw';
import type { Call } from '../rows';

const FONT_FILE = /url\("(@fontsource-variable\/[\w-]+\/files\/([\w-]+\.woff2))"\)/g;

/** The packages' files by their names: all fonts that the app's styles mention. */
const FONTS: Readonly<Record<string, string>> = Object.fromEntries(
  [...tokens.matchAll(FONT_FILE)].map(([, path, name]) => [name, path]),
);

/** Lets styles load their fonts from here. In the app's build they have other names. */
export const withServedFonts = (styles: string): string => styles.replace(FONT_FILE, 'url("/fonts/$2")');

export function font({ params }: Call): Response {
  const path = ownValue(FONTS, params.name!) ?? refuse('notfound');
  return new Response(new Uint8Array(readFileSync(createRequire(import.meta.url).resolve(path))), {
    headers: { 'content-type': 'font/woff2', 'cache-control': 'public, max-age=604800' },
  });
}
