import { nameFor } from '../../board/files/named-files';
import { parseWorkPass } from './work-pass';

/** The text of an element for others. The file of an artwork is called as the pass, since files that leave the project are. */
export function bodyForOthers(body: string): string {
  const work = parseWorkPass(body);
  if (!work?.original) return body;
  const { title, original } = work;
  const renamed = parseWorkPass({ ...work, original: { ...original, name: nameFor(title, original.name) } });
  // With a longer name, the longest passes have no room for their file.
  return JSON.stringify(renamed ?? { ...work, original: undefined });
}
