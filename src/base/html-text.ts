import { cutText } from './text';

const NAMED_CHARACTERS: readonly [RegExp, string][] = [
  [/&amp;/gi, '&'],
  [/&quot;/gi, '"'],
  [/&(#39|apos);/gi, "'"],
  [/&lt;/gi, '<'],
  [/&gt;/gi, '>'],
];

/** Reads a piece of HTML as one line of plain text. Entities are read after the tags, so the result is no markup. */
export function htmlToText(html: string, max = 500): string {
  let text = withoutTags(html);
  // "&" comes first: what was escaped twice is read twice.
  for (const [entity, character] of NAMED_CHARACTERS) text = text.replace(entity, character);
  text = text.replace(/&#(\d+);/g, (_, digits: string) => characterOf(Number(digits)));
  // Some pages write an emoji as two numbers, and some cut such a pair in half.
  text = text.replace(/\p{Cs}/gu, '');
  return cutText(text.replace(/\s+/g, ' ').trim(), max);
}

/** By index: a pattern would search the rest of the page again for every "<" that nothing closes. */
function withoutTags(html: string): string {
  const pieces: string[] = [];
  let from = 0;
  for (;;) {
    const open = html.indexOf('<', from);
    const close = open < 0 ? -1 : html.indexOf('>', open);
    if (close < 0) return [...pieces, html.slice(from)].join(' ');
    pieces.push(html.slice(from, open));
    from = close + 1;
  }
}

const characterOf = (code: number): string => (code >= 1 && code <= 0x10ffff ? String.fromCodePoint(code) : '');
