import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { runnerImport } from 'vite';
import { rowOf } from '../volumes.mjs';
import { parseManuscript } from './manuscript.mjs';
import { filesOf, ROOT } from './manuscript-files.mjs';

/** Loads a module of the app, which is TypeScript. */
export const importApp = async (path) => (await runnerImport(ROOT + path, { logLevel: 'error' })).module;

/**
 * The blocks of a volume. A folder with an `index.mjs` composes its blocks there, from its Markdown files and from
 * modules of the app.
 */
export async function readTexts(sources, volume) {
  const modules = sources.filter((source) => source.startsWith('src/'));
  const texts = sources.filter((source) => !modules.includes(source));
  const data = Object.assign({}, ...(await Promise.all(modules.map(importApp))));
  const manuscripts = await Promise.all(texts.map((source) => readText(source, { data, volume })));
  return manuscripts.flatMap((blocks, index) => (index ? asPart(blocks) : blocks));
}

/** Changes with every word that is printed, but not when the files only look different. */
export async function manuscriptHash(volume) {
  const blocks = await readTexts(rowOf(volume).from, volume);
  const words = JSON.stringify([volume.title, volume.line, blocks], (key, value) =>
    key === 'file' || (key === 'line' && typeof value === 'number') ? undefined : value,
  );
  return createHash('sha256').update(words).digest('hex').slice(0, 12);
}

async function readText(source, given) {
  const files = filesOf(source);
  const script = files.find((file) => file.endsWith('/index.mjs'));
  const parts = files
    .filter((file) => file.endsWith('.md'))
    .map((file) => parseManuscript(readFileSync(ROOT + file, 'utf8'), file));
  if (!script) return parts.flat();
  const { compose } = await import(ROOT + script);
  return compose({ ...given, parts, parse: (text) => parseManuscript(text, script) });
}

/**
 * A book within a collected edition: one heading with its title and subtitle takes the place of what stands before its
 * first chapter, and its own headings move down by one level.
 */
function asPart(blocks) {
  const textOf = (type) => blocks.find((block) => block.type === type)?.text;
  const text = [textOf('title'), textOf('subtitle')].filter(Boolean).join(' · ');
  const start = blocks.findIndex(({ type, command }) => type === 'h1' || command === 'body');
  const chapters = blocks.slice(start).filter(({ command }) => command !== 'body');
  const lower = { h1: 'h2', h2: 'h3' };
  // A book that lists nothing itself only shows its parts in the contents.
  const isListed = blocks.some(({ command }) => command === 'contents');
  return [
    { ...blocks[0], type: 'h1', text },
    ...chapters.map((block) => ({
      ...block,
      type: lower[block.type] ?? block.type,
      ...(block.type === 'h2' && !isListed && { quiet: true }),
    })),
  ];
}
