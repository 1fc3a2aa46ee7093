import type { LocalizedText } from '../../base/languages';

export type KnowledgeKind =
  'provider' | 'offer' | 'origin' | 'source' | 'packet' | 'event' | 'domain' | 'code' | 'norm';

/** A packaged knowledge entry. It refers to other entries by their ids. */
export interface KnowledgeEntry {
  id: string;
  kind: KnowledgeKind;
  /** A single text if the name is the same in every language. */
  title: string | LocalizedText;
  url?: string;
  /** The provider or collection from which it comes. */
  origin?: string;
  children?: readonly string[];
  /** The observation that one of the children proves. */
  effect?: { source: string; observation: KnowledgeObservation };
  tags?: readonly string[];
  /** YYYY-MM-DD */
  date?: string;
  place?: string;
  /** The purpose. */
  function?: LocalizedText;
  /** Id of its picture, if it isn't the entry's own id. */
  art?: string;
  /** The id of the same entry in the older catalogue. */
  legacyId?: string;
}

/** How an event changed the relation of two sides, and where the source says so. */
interface KnowledgeObservation {
  direction: 'connecting' | 'dividing' | 'both';
  participants: readonly [string, string];
  period: string;
  effect: string;
  locator: string;
}
