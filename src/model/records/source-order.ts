import {
  type FieldRule,
  filledText,
  oneOf,
  optional,
  plainText,
  readFields,
  required,
  trimmed,
} from '../../base/checks';
import { isIsoDateOrEmpty } from '../../base/dates';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import type { Day } from '../board/types';

export const SOURCE_EVENT_DIRECTIONS = ['open', 'connecting', 'dividing', 'mixed'] as const;
export type SourceEventDirection = (typeof SOURCE_EVENT_DIRECTIONS)[number];

export const SOURCE_REVIEW_STATES = ['unchecked', 'checked', 'disputed'] as const;
export type SourceReviewState = (typeof SOURCE_REVIEW_STATES)[number];

export const SOURCE_MEDIA = ['website', 'document', 'image', 'video', 'audio', 'statistic'] as const;
export type SourceMedium = (typeof SOURCE_MEDIA)[number];

/** Sources of history: a topic, its events, and the facts that prove an event. */
export type SourceOrder = SourceTopic | SourceEvent | SourceFact;

export interface SourceTopic {
  kind: 'topic';
}

export interface SourceEvent {
  kind: 'event';
  end: Day;
  participant: string;
  context: string;
  level: string;
  direction: SourceEventDirection;
  effect: string;
}

export interface SourceFact {
  kind: 'fact';
  review?: SourceReviewState;
  issuer: string;
  /** The position in the original, e.g. a page or a time. */
  locator: string;
  sourceDate: Day;
  medium: SourceMedium;
}

const words = (field: string, limit: number, test = filledText): FieldRule =>
  required(field, test(limit), `source-${field}`, trimmed);

const START_RULES = [
  required('direction', oneOf(SOURCE_EVENT_DIRECTIONS), 'source-direction'),
  words('end', 10, plainText),
  required('end', isIsoDateOrEmpty, 'source-end'),
  words('participant', 300),
  words('context', 800, plainText),
];

/** Only an event with an open direction may lack a level and an effect. */
const OPEN_EVENT_RULES = [...START_RULES, words('level', 180, plainText), words('effect', 800, plainText)];
const EVENT_RULES = [...START_RULES, words('level', 180), words('effect', 800)];

const FACT_RULES = [
  words('sourceDate', 10, plainText),
  required('medium', oneOf(SOURCE_MEDIA), 'source-evidence'),
  required('sourceDate', isIsoDateOrEmpty, 'source-evidence'),
  optional('review', oneOf(SOURCE_REVIEW_STATES), 'source-review'),
  words('issuer', 300),
  words('locator', 400),
];

export function validateSourceOrder(value: unknown): SourceOrder {
  if (!isPlainObject(value)) return refuse('source-order');
  const { kind, direction } = value;
  if (kind === 'topic') return { kind };
  if (kind === 'event') {
    return {
      kind,
      ...readFields<Omit<SourceEvent, 'kind'>>(value, direction === 'open' ? OPEN_EVENT_RULES : EVENT_RULES),
    };
  }
  return kind === 'fact' ? { kind, ...readFields<Omit<SourceFact, 'kind'>>(value, FACT_RULES) } : refuse('source-kind');
}
