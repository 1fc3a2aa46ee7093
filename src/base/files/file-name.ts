import { cutText } from '../text';

const LONGEST = 150;
/** Our own files have two extensions, as in ".ruv.json". */
const ENDINGS = /(\.[\p{L}\p{N}]{1,12}){1,2}$/u;

/** What some system doesn't allow in names, among it signs that turn the direction of what follows. */
const FORBIDDEN = /[\s:*?"<>\p{Cc}\u2028-\u202e\u2066-\u2069]+/gu;

/** A file name that all systems accept, made of any title. "Miete 3/2027: Köln" becomes "Miete 3-2027 Köln". */
export function safeFileName(name: string): string {
  const safe = name
    .replace(/[/\\|]/g, '-')
    .replace(FORBIDDEN, ' ')
    .replace(/^[-.\s]+|[.\s]+$/g, '');
  const ending = ENDINGS.exec(safe)?.[0] ?? '';
  const stem = safe.slice(0, safe.length - ending.length).trimEnd();
  return cutText(stem, LONGEST - ending.length) + ending || 'Plexa';
}
