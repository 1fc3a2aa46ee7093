import { readFileSync } from 'node:fs';
import { runnerImport } from 'vite';
import { parseManuscript } from './manuscript.mjs';
import { filesOf, ROOT } from './manuscript-files.mjs';

/** Loads a module of the app, which is TypeScript. */
export const importApp = async (path) => (await runnerImport(ROOT + path, { logLevel: 'error' })).module;

/**
 * The blocks of a volume, or nothing when it has no manuscript yet.
 * A folder with an `index.mjs` composes its blocks there, from its Markdown files and from modules of the app.
 */
export async function readTexts(sources, volume) {
  const files = sources.filter((source) => !source.startsWith('src/')).flatMap(filesOf);
  if (!files.length) return;
  const modules = await Promise.all(sources.filter((source) => source.startsWith('src/')).map(importApp));
  const data = Object.assign({}, ...modules);
  const blocks = [];
  for (const source of sources) {
    const own = filesOf(source).filter((file) => files.includes(file));
    const script = own.find((file) => file.endsWith('/index.mjs'));
    const parts = own
      .filter((file) => file.endsWith('.md'))
      .map((file) => parseManuscript(readFileSync(ROOT + file, 'utf8'), file));
    if (!script) {
      blocks.push(...parts.flat());
      continue;
    }
    const { compose } = await import(ROOT + script);
    const parse = (text) => parseManuscript(text, script);
    blocks.push(...compose({ parts, parse, data, volume }));
  }
  return blocks;
}
