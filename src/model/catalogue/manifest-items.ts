import { refuse } from '../../base/refuse';
import type { KnowledgeEntry } from '../../content/knowledge/entry';
import { sourceFact } from '../../content/vocabulary/source-fact';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { KNOWLEDGE_KIND_ELEMENT_KINDS, knowledgeEntriesById, knowledgeEntryTitle, knowledgeParents } from './knowledge';

/** Marks elements that were made for an entry. */
export const MANIFEST_IMPORT = 'manifest:';

interface ClosureItem {
  entry: KnowledgeEntry;
  /** With everything that it contains. */
  expand: boolean;
}

/** Everything that is installed with an entry: what it contains, where it comes from, and the code that holds a norm. */
export function manifestClosure(id: string): ReadonlyMap<string, ClosureItem> {
  const closure = new Map<string, ClosureItem>();
  const visit = (next: string, expand: boolean): void => {
    const known = closure.get(next);
    if (known && (known.expand || !expand)) return;
    const entry = knowledgeEntriesById().get(next) ?? refuse('knowledge-membership');
    closure.set(next, { entry, expand });
    if (entry.origin !== undefined) visit(entry.origin, false);
    const parent = knowledgeParents().get(next);
    if (parent && (entry.kind === 'code' || entry.kind === 'norm')) visit(parent.id, false);
    if (expand) for (const child of entry.children ?? []) visit(child, true);
  };
  visit(id, true);
  return closure;
}

/** What an entry says about itself, with the address where it can be read. */
export function manifestSourceFacts({ url, tags = [], date, place, children = [], effect }: KnowledgeEntry) {
  const entries = knowledgeEntriesById();
  const sources = [effect?.source, ...children].map((id) => (id === undefined ? undefined : entries.get(id)?.url));
  const address = sources.find(Boolean);
  return [
    ...tags.map((tag) => sourceFact('topic', tag, url ?? address)),
    ...(date && address ? [sourceFact('eventAt', date, address)] : []),
    ...(place && address ? [sourceFact('location', place, address)] : []),
  ];
}

/** The record of a new element for an entry. */
export function manifestElementRecord(entry: KnowledgeEntry): FunctionalRecord {
  const { id, kind, url, date, place } = entry;
  const origin = entry.origin === undefined ? undefined : knowledgeEntriesById().get(entry.origin);
  const element: ElementStandard = {
    version: 1,
    kind: KNOWLEDGE_KIND_ELEMENT_KINDS[kind],
    visibility: 'personal',
    importId: MANIFEST_IMPORT + id,
    ...(url && { sourceURI: url }),
    ...(origin && { originSource: knowledgeEntryTitle(origin, 'de') }),
    ...(kind === 'source' && { contentType: 'source' }),
    ...(kind === 'event' && { contentType: 'event', lineKind: 'event' }),
    facts: manifestSourceFacts(entry),
  };
  if (kind === 'source') return { element, historyRole: 'source' };
  if (kind !== 'event') return { element };
  return { element, historyRole: 'event', ...(date && { sourceDate: date }), ...(place && { place }) };
}
