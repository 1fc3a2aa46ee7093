import { foldText, westernDigits } from './text';

/**
 * Signs that many keyboards lack or that people write in two ways: the last ones are Arabic endings, a stretching line, and
 * two letters as Persian keyboards have them.
 */
const TYPED_SIGNS: Readonly<Record<string, string>> = {
  ı: 'i',
  œ: 'oe',
  æ: 'ae',
  ø: 'o',
  ł: 'l',
  đ: 'd',
  '’': "'",
  '‘': "'",
  '“': '"',
  '”': '"',
  '„': '"',
  '\u2010': '-',
  '–': '-',
  '\u0629': '\u0647',
  '\u0649': '\u064a',
  '\u0640': '',
  '\u06a9': '\u0643',
  '\u06cc': '\u064a',
};

/** Everything but the signs that folding leaves as they are: lower-case ASCII and most plain Arabic letters. */
const SIGNS_TO_FOLD = /[^\u0020-\u007e\u0627\u0628\u062a-\u063a\u0641-\u0648\u064a]/gu;

const foldedSigns = new Map<string, string>();

function foldSign(sign: string): string {
  let folded = foldedSigns.get(sign);
  if (folded === undefined) {
    folded = Array.from(westernDigits(foldText(sign)), (part) => TYPED_SIGNS[part] ?? part).join('');
    foldedSigns.set(sign, folded);
  }
  return folded;
}

/**
 * The form in which searches compare texts: folded, and with one kind of i. Folding sign by sign is three times as fast
 * as `foldText`, since the first typed letter reads the texts of all elements.
 */
export const searchForm = (text: string): string => text.toLowerCase().replace(SIGNS_TO_FOLD, foldSign);

/** Joins words that a printed line divides. "Vor-" before "und Nachteile" is none of them. */
export const withWholeWords = (text: string): string =>
  text.replace(/(?<=\p{L})[-\u00ad]\n(?=\p{Ll})(?!(?:und|oder|bis|and|or)\b)/gu, '');

/** What ends a sentence: phones write it after a dictated word. */
const SENTENCE_END = /(?<=[\p{L}\p{N}])[.,;:!?…،؛؟]+(?=\s|$)/gu;

/** What is searched for as a whole: without the end of a dictated sentence, but with the signs in it. */
export const searchedPhrase = (query: string): string =>
  query.trim().replace(SENTENCE_END, (signs, at, text) => (at + signs.length < text.length ? signs : ''));

/** The typed words of a query, in their search form. */
export const queryWords = (query: string): string[] =>
  searchForm(query.replace(SENTENCE_END, '')).split(/\s+/).filter(Boolean);

/** Whether texts in their search form together contain every typed word, in any order. */
export type QueryTest = (...texts: readonly string[]) => boolean;

/** Where ae, oe and ue may stand for ä, ö and ü. In "neue" and "Quelle" they don't. */
const TYPED_UMLAUT = /(?<![aeiouq])([aou])e(?=.)/g;

/** Folded words as they would be if their ae, oe and ue had been typed as umlauts. */
export const withTypedUmlauts = (folded: string): string => folded.replace(TYPED_UMLAUT, '$1');

/** The Arabic article, before a word of three letters or more. */
const ARTICLE = /^ال(?=\p{L}{3})/u;

/** An Arabic word without its article; any other word as it is. */
export const withoutArticle = (word: string): string => word.replace(ARTICLE, '');

/** Finds an Arabic word without its article, where it begins or follows "for the": "ألمانيا" isn't part of "رومانيا". */
function findBare(word: string): RegExp | undefined {
  const bare = withoutArticle(word);
  return bare === word ? undefined : new RegExp(`(?<=^|\\P{L}|لل)${bare.replace(/[^\p{L}\d]/gu, '.')}`, 'u');
}

/**
 * Reads a word or several that belong together. Whatever searches texts asks the result whether a text contains them; both
 * are in their search form.
 */
export function readPhrase(phrase: string): (text: string) => boolean {
  const plain = withTypedUmlauts(phrase);
  const bare = findBare(phrase);
  return (text) => text.includes(phrase) || (plain !== phrase && text.includes(plain)) || !!bare?.test(text);
}

/** Reads what was typed into a search. An empty query matches everything. */
export function readQuery(query: string): QueryTest {
  const words = queryWords(query).map(readPhrase);
  return (...texts) => words.every((isIn) => texts.some(isIn));
}
