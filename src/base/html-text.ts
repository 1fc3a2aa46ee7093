import { cutText } from './text';

const NAMED_CHARACTERS: readonly [RegExp, string][] = [
  [/&amp;/gi, '&'],
  [/&quot;/gi, '"'],
  [/&(#39|apos);/gi, "'"],
  [/&lt;/gi, '<'],
  [/&gt;/gi, '>'],
];

/**
 * Converts HTML to one line of plain text. Entities are decoded after the tags are removed, so the result can't contain
 * markup.
 */
export function htmlToText(html: string, max = 500): string {
  let text = withoutTags(html);
  // "&" is decoded first, so that entities that were escaped twice are decoded twice.
  for (const [entity, character] of NAMED_CHARACTERS) text = text.replace(entity, character);
  text = text.replace(/&#(\d+);/g, (_, digits: string) => characterOf(Number(digits)));
  // Some pages write an emoji as two numeric entities, and some cut such a pair in half.
  text = text.replace(/\p{Cs}/gu, '');
  return cutText(text.replace(/\s+/g, ' ').trim(), max);
}

/** Searches by index: a regular expression would scan the rest of the page again for every unclosed "<". */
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
