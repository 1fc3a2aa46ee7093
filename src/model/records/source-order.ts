import type { Day } from '../board/types';

export const SOURCE_EVENT_DIRECTIONS = ['open', 'connecting', 'dividing', 'mixed'] as const;
export type SourceEventDirection = (typeof SOURCE_EVENT_DIRECTIONS)[number];

export const SOURCE_REVIEW_STATES = ['unchecked', 'checked', 'disputed'] as const;
export type SourceReviewState = (typeof SOURCE_REVIEW_STATES)[number];

export const SOURCE_MEDIA = ['website', 'document', 'image', 'video', 'audio', 'statistic'] as const;
export type SourceMedium = (typeof SOURCE_MEDIA)[number];

/** History from sources: a topic, the events under it, and the facts that prove an event. */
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
  /** Where in the original, e.g. a page or a time. */
  locator: string;
  sourceDate: Day;
  medium: SourceMedium;
}
