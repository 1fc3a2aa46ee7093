import { isReadableTime, utcText } from '../../../base/dates';
import { cleanText, cutText } from '../../../base/text';
import { CONTENT_RECOGNITION_SOURCE } from '../../../content/vocabulary/element-provenance';
import type { ContentType } from '../../../content/vocabulary/element-vocabulary';
import type { ElementFact } from '../../records/element-fact';
import { EXTRACTED_TEXT_LIMIT } from './clean-text';
import type { CalendarGap, Finding } from './findings';
import { readCalendar } from './read-calendar';
import { readPaper } from './read-paper';
import { readTable } from './read-table';

export const RECOGNITION_TEXT_LIMIT = 120_000;

/** The data recognised in a file. */
export interface RecognizedContent {
  facts: readonly ElementFact[];
  extractedText?: string;
  contentType?: ContentType;
  title?: string;
  calendarGap?: CalendarGap;
}

export const NOTHING_RECOGNIZED: RecognizedContent = { facts: [] };

export interface RecognitionOptions {
  /** The source stored in the facts. */
  source?: string;
  /** The time stored in the facts. */
  checkedAt?: string;
  mime?: string;
}

/** Recognises the type of a text, and amounts and dates in it. The person has yet to confirm them. */
export function recognizeContent(text: string, options: RecognitionOptions = {}): RecognizedContent {
  // Some programs write accents as separate characters.
  const content = cleanText(text, RECOGNITION_TEXT_LIMIT).normalize('NFC');
  if (!content) return NOTHING_RECOGNIZED;
  const { contentType, title, found, calendarGap } =
    readCalendar(content) ?? (options.mime === 'text/csv' ? readTable(content) : readPaper(content));
  return {
    facts: factsOf(found, options),
    extractedText: cutText(content, EXTRACTED_TEXT_LIMIT),
    ...(contentType && { contentType }),
    ...(title && { title }),
    ...(calendarGap && { calendarGap }),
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
