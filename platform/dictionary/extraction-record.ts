import { isPlainObject } from '../../src/base/json';
import { cutText } from '../../src/base/text';
import { WORD_CLASSES } from '../../src/content/concepts/word-classes';
import type { NewEntry } from './write-data-set';

export interface ExtractedEntry extends NewEntry {
  forms: string[];
  /** Only says that it is a form of another word. */
  isFormOf: boolean;
  /** The word class as the source names it. */
  sourcePos: string;
  inflections: number;
}

const LONGEST_WORD = 1000;

/**
 * Reads a line of Wiktextract's raw data. Any field may be missing. Returns "foreign" for words of other languages, and
 * nothing for broken lines.
 */
export function readExtractionRecord(line: string): ExtractedEntry | 'foreign' | undefined {
  let record: unknown;
  try {
    record = JSON.parse(line);
  } catch {
    return undefined;
  }
  if (!isPlainObject(record)) return undefined;
  if (record.lang_code !== 'de' || record.lang !== 'Deutsch') return 'foreign';
  const word = textOf(record.word);
  if (!word || word.length > LONGEST_WORD) return undefined;
  const sourcePos = textOf(record.pos);
  const forms = recordsIn(record.forms);
  const senses = recordsIn(record.senses);
  return {
    word,
    sourcePos,
    pos: WORD_CLASSES.some(({ id }) => id === sourcePos) ? sourcePos : 'unknown',
    senses: senses
      .map((sense): [string, string] => [
        textsIn(sense.glosses).join('; '),
        cutText(textsIn(sense.raw_tags).join(', '), 100),
      ])
      .filter(([meaning]) => meaning),
    forms: forms.filter(isLookupForm).map(({ form }) => textOf(form).replace(/\s*!$/, '')),
    isFormOf:
      textsIn(record.tags).includes('form-of') ||
      (senses.length > 0 && senses.every(({ tags }) => textsIn(tags).includes('form-of'))),
    inflections: forms.length,
  };
}

function isLookupForm({ form, tags, source }: Record<string, unknown>): boolean {
  const text = textOf(form);
  // Every past participle names its auxiliary: "haben" would find all verbs.
  if (!/\p{L}/u.test(text) || textsIn(tags).includes('auxiliary')) return false;
  return !(/\s/.test(text) && textOf(source).startsWith('Flexion:'));
}

const textOf = (value: unknown): string => (typeof value === 'string' ? value.normalize('NFC').trim() : '');

const listIn = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

const textsIn = (value: unknown): string[] => listIn(value).map(textOf).filter(Boolean);

const recordsIn = (value: unknown): Record<string, unknown>[] => listIn(value).filter(isPlainObject);
