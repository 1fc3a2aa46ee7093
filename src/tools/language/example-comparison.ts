/*
 * Builds a ready comparison of three German and three English meanings, with one mapping for each
 * pair. A shared key ties them together: the key "seat" gives the meanings m-de-seat and m-en-seat
 * and the mapping r-seat between them. Each call returns new objects.
 */
import type { Meaning, MeaningComparison, MeaningMapping } from './comparison';

/**
 * The id comes from the key and the language, not from the expression, so the two English meanings
 * of "bank" stay distinct.
 */
const meaning = (
  id: string,
  language: 'de' | 'en',
  expression: string,
  definition: string,
  context: string,
): Meaning => ({
  id: `m-${language}-${id}`,
  language,
  expression,
  definition,
  context,
  source: `https://${language}.wiktionary.org/wiki/${encodeURIComponent(expression)}`,
  modelUse: '',
});

/**
 * Both meanings must exist under the same key, because validateComparison refuses a mapping whose
 * ends it can't find in the right languages.
 */
const mapping = (id: string): MeaningMapping => ({
  id: `r-${id}`,
  from: `m-de-${id}`,
  to: `m-en-${id}`,
  targetLanguage: 'en',
  kind: 'contextual',
  note: 'Ausgewählte Verwendung im Beispielsatz.',
});

/** The word "Bank", which leads to different words in English. */
export const EXAMPLE_COMPARISON = (): MeaningComparison => ({
  version: 1,
  title: 'Bank · Beispiel',
  origin: 'example',
  meanings: [
    meaning('seat', 'de', 'Bank', 'Ein Sitz für mehrere Personen.', 'Wir ruhen uns auf der Bank im Park aus.'),
    meaning(
      'finance',
      'de',
      'Bank',
      'Ein Institut, das Konten führt und Geld verleiht.',
      'Sie eröffnet ein Konto bei der Bank.',
    ),
    meaning('river', 'de', 'Ufer', 'Der Rand eines Gewässers.', 'Wir gehen am Ufer des Flusses entlang.'),
    meaning('seat', 'en', 'bench', 'A long seat for several people.', 'We rest on the bench in the park.'),
    meaning(
      'finance',
      'en',
      'bank',
      'An institution that keeps accounts and lends money.',
      'She opens an account at the bank.',
    ),
    meaning('river', 'en', 'bank', 'The edge of a river.', 'We walk along the bank of the river.'),
  ],
  mappings: [mapping('seat'), mapping('finance'), mapping('river')],
});
