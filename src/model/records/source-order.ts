/*
 * Validates the three kinds of source records. The kind selects the rules, and for events the
 * direction then chooses between a lenient and a strict set. The rules trim texts and determine
 * the order in which faults are reported. Members that the chosen kind doesn't know are left out
 * of the result.
 */
import {
  also,
  type FieldRule,
  filledText,
  oneOf,
  optional,
  plainText,
  type RulesFor,
  readFields,
  required,
  type Test,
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

interface SourceTopic {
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

/**
 * The test sees the untrimmed text; trimming follows.
 */
const words = (test: Test, code: string): FieldRule => required(test, code, trimmed);

/**
 * `direction` comes first, so an unknown one is reported before a wrong date. `end` may be empty,
 * but must otherwise be an existing day once trimmed.
 */
const START_RULES: RulesFor<Omit<SourceEvent, 'kind' | 'level' | 'effect'>> = {
  direction: required(oneOf(SOURCE_EVENT_DIRECTIONS), 'source-direction'),
  end: required(plainText(10), 'source-end', trimmed, also(isIsoDateOrEmpty, 'source-end')),
  participant: words(filledText(300), 'source-participant'),
  context: words(plainText(800), 'source-context'),
};

/** Only an event with an open direction may lack a level and an effect. */
const OPEN_EVENT_RULES: RulesFor<Omit<SourceEvent, 'kind'>> = {
  ...START_RULES,
  level: words(plainText(180), 'source-level'),
  effect: words(plainText(800), 'source-effect'),
};
/**
 * With direction 'mixed' and an empty level, this set refuses with 'source-level'.
 */
const EVENT_RULES: RulesFor<Omit<SourceEvent, 'kind'>> = {
  ...START_RULES,
  level: words(filledText(180), 'source-level'),
  effect: words(filledText(800), 'source-effect'),
};

/**
 * `sourceDate` has two codes. A missing value gives 'source-sourceDate'; 'gestern' fits into ten
 * characters but is no date, so it gives 'source-evidence'.
 */
const FACT_RULES: RulesFor<Omit<SourceFact, 'kind'>> = {
  sourceDate: required(plainText(10), 'source-sourceDate', trimmed, also(isIsoDateOrEmpty, 'source-evidence')),
  medium: required(oneOf(SOURCE_MEDIA), 'source-evidence'),
  review: optional(oneOf(SOURCE_REVIEW_STATES), 'source-review'),
  issuer: words(filledText(300), 'source-issuer'),
  locator: words(filledText(400), 'source-locator'),
};

export function validateSourceOrder(value: unknown): SourceOrder {
  if (!isPlainObject(value)) return refuse('source-order');
  // `direction` is still unchecked here and merely picks the rules. An unknown one gets the strict
  // set, whose first rule refuses it.
  const { kind, direction } = value;
  // Builds a new object, so whatever else the topic carried is dropped.
  if (kind === 'topic') return { kind };
  if (kind === 'event') {
    return {
      kind,
      ...readFields(value, direction === 'open' ? OPEN_EVENT_RULES : EVENT_RULES),
    };
  }
  return kind === 'fact' ? { kind, ...readFields(value, FACT_RULES) } : refuse('source-kind');
}
