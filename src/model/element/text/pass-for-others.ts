import { cutText } from '../../../base/text';
import { nameFor } from '../../board/files/named-files';
import { LONGEST_FILE_NAME, parseWorkPass } from './work-pass';

/** The text of an element for others. The file of an artwork is called as the pass, since files that leave the project are. */
export function bodyForOthers(body: string): string {
  const work = parseWorkPass(body);
  if (!work?.original) return body;
  const { original } = work;
  const name = cutText(nameFor(work.title, original.name), LONGEST_FILE_NAME);
  return JSON.stringify(
    parseWorkPass({ ...work, original: { ...original, name } }) ?? { ...work, original: undefined },
  );
}
