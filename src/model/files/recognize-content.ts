import { isReadableTime, utcText } from '../../base/dates';
import { cutText } from '../../base/text';
import { CONTENT_RECOGNITION_SOURCE } from '../../content/vocabulary/element-provenance';
import type { ContentType } from '../../content/vocabulary/element-vocabulary';
import type { ElementFact } from '../records/element-fact';
import { cleanText, EXTRACTED_TEXT_LIMIT } from './clean-text';
import type { Finding } from './findings';
import { readCalendar } from './read-calendar';
import { readPaper } from './read-paper';
import { readTable } from './read-table';

export const RECOGNITION_TEXT_LIMIT = 120_000;

/** What a file says about itself. */
export interface RecognizedContent {
  facts: readonly ElementFact[];
  extractedText?: string;
  contentType?: ContentType;
  title?: string;
}

export const NOTHING_RECOGNIZED: RecognizedContent = { facts: [] };

export interface RecognitionOptions {
  /** Who says so, for the facts. */
  source?: string;
  /** When the text was read. */
  checkedAt?: string;
  mime?: string;
}

/** Reads from a text what it is and what it says about money and time. The person has yet to confirm it. */
export function recognizeContent(text: string, options: RecognitionOptions = {}): RecognizedContent {
  // Some programs write an accent as a character of its own.
  const content = cleanText(text, RECOGNITION_TEXT_LIMIT).normalize('NFC');
  if (!content) return NOTHING_RECOGNIZED;
  const { contentType, title, found } =
    readCalendar(content) ?? (options.mime === 'text/csv' ? readTable(content) : readPaper(content));
  return {
    facts: factsOf(found, options),
    extractedText: cutText(content, EXTRACTED_TEXT_LIMIT),
    ...(contentType && { contentType }),
    ...(title && { title }),
  };
}

function factsOf(found: readonly Finding[], options: RecognitionOptions): ElementFact[] {
  const { source = CONTENT_RECOGNITION_SOURCE, checkedAt } = options;
  const facts = new Map<string, ElementFact>();
  for (const { property, value, line, unit } of found) {
    if (value === undefined || value === '' || facts.has(property)) continue;
    const locator = cleanText(line, 500);
    facts.set(property, {
      property,
      value,
      origin: 'inferred',
      confirmed: false,
      source,
      ...(locator && { locator }),
      ...(isReadableTime(checkedAt) && { checkedAt: utcText(Date.parse(checkedAt)) }),
      ...(unit && { unit }),
    });
  }
  return [...facts.values()];
}
