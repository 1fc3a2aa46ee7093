import { once } from './memoize';
import { refuse } from './refuse';

/** Cuts a text to a number of UTF-16 units, between two characters as a person sees them. */
export function cutText(text: string, limit: number): string {
  if (text.length <= limit) return text;
  // The next code point shows whether the last character goes on.
  const characters = segmenter().segment(text.slice(0, limit + 2));
  return text.slice(0, characters.containing(limit)?.index || withoutHalfPair(text, limit));
}

function withoutHalfPair(text: string, limit: number): number {
  const last = text.charCodeAt(limit - 1);
  return last >= 0xd800 && last <= 0xdbff ? limit - 1 : limit;
}

/** Normalizes line breaks, and removes control characters and surrounding white space. */
export function cleanText(text: string, limit: number): string {
  const clean = text
    .replace(/\r\n?/g, '\n')
    // biome-ignore lint/suspicious/noControlCharactersInRegex: finding them is its purpose
    .replace(/[\0-\x08\x0b\x0c\x0e-\x1f\xa0]/g, ' ');
  return cutText(clean.trim(), limit);
}

/**
 * Blank lines separate paragraphs. So does the end of a line that is too long to have been broken by hand: office programs
 * copy paragraphs without blank lines. Verses, lists and letters keep their lines together.
 */
const PARAGRAPH_END = /\n\s*\n|(?:(?<=[^\n]{100})\n|\n(?=[^\n]{100}))(?!\s*(?:[-–•*]|\[.?\]|\p{Nd}+[.)]|\p{L}\))\s)/u;

export const paragraphsOf = (text: string): string[] => text.trim().split(PARAGRAPH_END);

/** The same in one text, for places that keep its blank lines. */
export const spaceParagraphs = (text: string): string => paragraphsOf(text).join('\n\n');

/** Whether there is something to see in a text. Some letters and marks show nothing. */
export const isVisible = (text: string): boolean => /[^\p{Cc}\p{Z}\p{M}\p{DI}\u2800]/u.test(text);

/** The first character as a person sees it: an emoji may consist of several code points. */
export function firstCharacter(text: string): string {
  const [first] = segmenter().segment(text.trim());
  return first?.segment ?? '';
}

/** The characters as a person sees them: letters keep their marks. */
export const splitGraphemes = (text: string): string[] =>
  Array.from(segmenter().segment(text), ({ segment }) => segment);

const segmenter = once(() => new Intl.Segmenter());

/**
 * Removes accents and case and replaces ß by ss, for search and comparison. Also removes signs that show nothing, such as
 * soft hyphens: they come along when people copy words from a page.
 */
export function foldText(text: string): string {
  return text
    .normalize('NFKD')
    .replace(/[\p{M}\p{DI}]/gu, '')
    .toLowerCase()
    .replaceAll('ß', 'ss');
}

/** Converts Arabic-Indic digits and separators to Western ones. */
export function westernDigits(text: string): string {
  return text
    .replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) & 15))
    .replaceAll('\u066b', '.')
    .replaceAll('\u066c', ',');
}

/** The form of a tag: folded words joined by hyphens. Applying it twice changes nothing. */
export function tagSlug(text: string): string {
  const words = foldText(text).match(/[\p{L}\p{N}]+/gu) ?? [];
  return cutText(words.join('-'), 100).replace(/-$/, '');
}

/** The tags in the text of an element, which separates them by commas, semicolons or line breaks. */
export const splitTags = (text: string): string[] => text.split(/[,;\n]/).flatMap((tag) => tag.trim() || []);

/** "garten, februar" as "#garten #februar". */
export const hashtags = (tags: string): string =>
  splitTags(tags)
    .map((tag) => `#${tag.replace(/^#+/, '')}`)
    .join(' ');

/** The same for a card, without the language that tools note there for a word: "language:de". */
export const shownHashtags = (tags: string): string => hashtags(tags.replace(/(^|\s)language:\S+$/, ''));

/** So many characters fit into the tags of an element. */
const LONGEST_TAGS = 1000;

/** The text of a list of tags, each once. Those that don't fit any more are left out. */
export function joinTags(tags: readonly string[]): string {
  return [...new Set(tags)].reduce((text, tag) => {
    const longer = text ? `${text}, ${tag}` : tag;
    return longer.length > LONGEST_TAGS ? text : longer;
  }, '');
}

export const FIELD_TOO_LONG = 'Ein Feld überschreitet seine Zeichenbegrenzung. Es wurden keine Inhalte gekürzt.';

/** Reads a text field of stored data. Texts that are too long are refused, never cut. */
export function checkFieldLength(value: unknown, limit = 4000): string {
  const text = typeof value === 'string' ? value : typeof value === 'number' ? String(value) : '';
  if (text.length > limit) refuse(FIELD_TOO_LONG);
  return text;
}

/** Cleans a list of tags from outside: trimmed, without repeats, at most 32, only `allowed` ones when given. */
export function cleanTagList(value: unknown, allowed?: readonly string[]): string[] {
  if (!Array.isArray(value)) return [];
  const tags = new Set<string>();
  for (const entry of value) {
    if (tags.size === 32) break;
    if (typeof entry !== 'string' || entry.length > 80) continue;
    const tag = entry.trim();
    if (tag && (!allowed || allowed.includes(tag))) tags.add(tag);
  }
  return [...tags];
}

/** The words by which texts are compared: runs of three or more letters or digits. */
export function significantWords(text: string): Set<string> {
  return new Set(text.toLocaleLowerCase().match(/[\p{L}\p{N}]{3,}/gu));
}

/** Replaces placeholders such as "{name}" by values. */
export function fillText(text: string, values: Readonly<Record<string, unknown>>): string {
  return text.replace(/\{(\w+)\}/g, (_, name: string) => {
    const value = String(values[name]);
    return HAS_RIGHT.test(text + value) ? isolated(value) : value;
  });
}

/** Joins names. Where one is written from right to left, the others keep their places. */
export function joinNames(names: readonly string[], mark: string): string {
  const joined = names.join(mark);
  return HAS_RIGHT.test(joined) ? names.map(isolated).join(mark) : joined;
}

/** Joins the parts that there are into a text such as "Gespeichert · Brot kaufen". */
export const joinParts = (...parts: readonly (string | false | undefined)[]): string =>
  parts.filter(Boolean).join(' · ');

/** Keeps the parts of such a text in their places, whichever way they are written. */
export const isolateParts = (text: string): string => joinNames(text.split(' · '), ' · ');

/** The same for the lines of a text, where a name or a preview shows them one after another. */
export const joinLines = (text: string): string =>
  text.includes('\n') && HAS_RIGHT.test(text) ? joinNames(text.trim().split(/\s*\n\s*/), ' ') : text;

const HAS_RIGHT = /[\p{scx=Arabic}\p{Script=Hebrew}]/u;

const STARTS_RIGHT = /^\P{L}*[\p{Script=Arabic}\p{Script=Hebrew}]/u;

/** Whether a text is written from right to left, judged by its first letter as `dir="auto"` does. */
export const isRightToLeft = (text: string): boolean => STARTS_RIGHT.test(text);

const LONGEST_NUMBERED = 110;

/** A name that isn't taken: "Garten", "Garten 2", "Garten 3". It stays within the 120 characters of a title. */
export function freeName(name: string, taken: Iterable<string>): string {
  const others = new Set(taken);
  if (!others.has(name)) return name;
  const first = name.replace(/ \d+$/, '');
  // "Urlaub 2026" isn't the copy of another one.
  const begin = cutText(others.has(first) ? first : name, LONGEST_NUMBERED);
  let number = 2;
  while (others.has(`${begin} ${number}`)) number += 1;
  return `${begin} ${number}`;
}

/**
 * Isolates the name, so that its text direction doesn't affect the sentence. Several names that are isolated already follow
 * the sentence: on their own they would all be read from the left.
 */
export const isolated = (name: string): string => (ISOLATED.test(name) ? name : `\u2068${name}\u2069`);

const ISOLATED = /^\u2068.*\u2069$/s;
