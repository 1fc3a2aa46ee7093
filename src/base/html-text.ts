import { cutText } from './text';

const NAMED_CHARACTERS: readonly [RegExp, string][] = [
  [/&amp;/gi, '&'],
  [/&quot;/gi, '"'],
  [/&(#39|apos);/gi, "'"],
  [/&lt;/gi, '<'],
  [/&gt;/gi, '>'],
];

/** The names of the characters from U+00A0 on, in their order. */
const LATIN =
  'nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute micro ' +
  'para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig Ccedil ' +
  'Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave ' +
  'Uacute Ucirc Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ecirc euml ' +
  'igrave iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc uuml yacute ' +
  'thorn yuml';
const PUNCTUATION = 'ndash– mdash— lsquo‘ rsquo’ sbquo‚ ldquo“ rdquo” bdquo„ bull• hellip… euro€ trade™';

const CHARACTERS: ReadonlyMap<string, string> = new Map([
  ...LATIN.split(' ').map((name, at): [string, string] => [name, String.fromCharCode(0xa0 + at)]),
  ...PUNCTUATION.split(' ').map((pair): [string, string] => [pair.slice(0, -1), pair.slice(-1)]),
]);

/**
 * Converts HTML to one line of plain text. Entities are decoded after the tags are removed, so the result can't contain
 * markup.
 */
export function htmlToText(html: string, max = 500): string {
  let text = withoutTags(html);
  // "&" is decoded first, so that entities that were escaped twice are decoded twice.
  for (const [entity, character] of NAMED_CHARACTERS) text = text.replace(entity, character);
  text = text.replace(/&#(x[\da-f]+|\d+);/gi, (_, digits: string) => characterOf(Number(digits.replace(/^x/i, '0x'))));
  text = text.replace(/&(\w{2,6});/g, (entity, name: string) => CHARACTERS.get(name) ?? entity);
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
