import { existsSync, readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('../../', import.meta.url));

/** The files of one source of a volume, from the project's folder: a module of the app, one text or a folder of texts. */
export function filesOf(source) {
  if (source.startsWith('src/')) return existsSync(ROOT + source) ? [source] : [];
  const text = `books/texts/${source}`;
  if (existsSync(`${ROOT}${text}.md`)) return [`${text}.md`];
  if (!existsSync(ROOT + text)) return [];
  return readdirSync(ROOT + text)
    .sort()
    .map((file) => `${text}/${file}`);
}

/** A volume can only be printed from all of its manuscripts. */
export const isWritten = (sources) => sources.every((source) => filesOf(source).length);
