import type { LocalizedText } from '../../base/languages';

export type KnowledgeKind =
  'provider' | 'offer' | 'origin' | 'source' | 'packet' | 'event' | 'domain' | 'code' | 'norm';

/** Something to know that ships with the app. It names other entries by their ids. */
export interface KnowledgeEntry {
  id: string;
  kind: KnowledgeKind;
  /** One text where the thing has the same name in every language. */
  title: string | LocalizedText;
  url?: string;
  /** The provider or collection from which it comes. */
  origin?: string;
  children?: readonly string[];
  /** What one of the children proves. */
  effect?: { source: string; observation: KnowledgeObservation };
  tags?: readonly string[];
  /** YYYY-MM-DD */
  date?: string;
  place?: string;
  /** What it is for. */
  function?: LocalizedText;
  /** Id of its picture, when that isn't its own. */
  art?: string;
  /** The older catalogue entry of the same thing. */
  legacyId?: string;
}

/** How an event changed the relation of two sides, and where the source says so. */
export interface KnowledgeObservation {
  direction: 'connecting' | 'dividing' | 'both';
  participants: readonly [string, string];
  period: string;
  effect: string;
  locator: string;
}
