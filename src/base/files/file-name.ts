import { cutText } from '../text';

const LONGEST = 150;
/** Our own files have two extensions, as in ".ruv.json". */
const ENDINGS = /(\.[\p{L}\p{N}]{1,12}){1,2}$/u;

/** A safe file name made of any title, including titles of imported projects: it has no path. */
export function safeFileName(name: string): string {
  const last = name.split(/[/\\]/).at(-1)!;
  const safe = last.replace(/\p{Cc}/gu, '').replace(/^[.\s]+/, '');
  const ending = ENDINGS.exec(safe)?.[0] ?? '';
  const stem = safe.slice(0, safe.length - ending.length);
  return cutText(stem, LONGEST - ending.length) + ending || 'Plexa';
}
