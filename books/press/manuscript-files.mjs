import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { rowOf } from '../volumes.mjs';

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

/** Changes whenever something changes that a volume is printed from. */
export function manuscriptHash(volume) {
  const hash = createHash('sha256').update(JSON.stringify([volume.title, volume.line]));
  const sources = rowOf(volume).from;
  for (const file of isWritten(sources) ? sources.flatMap(filesOf) : []) {
    // Windows may have checked the files out with its own line ends.
    hash.update(file).update(readFileSync(ROOT + file, 'utf8').replaceAll('\r\n', '\n'));
  }
  return hash.digest('hex').slice(0, 12);
}
