import { existsSync, readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('../../', import.meta.url));

/** The files of one source of a volume, from the project's folder: a module of the app, one text or a folder of texts. */
export function filesOf(source) {
  if (source.startsWith('src/')) return [source];
  const text = `books/texts/${source}`;
  if (existsSync(`${ROOT}${text}.md`)) return [`${text}.md`];
  return readdirSync(ROOT + text)
    .sort()
    .map((file) => `${text}/${file}`);
}
