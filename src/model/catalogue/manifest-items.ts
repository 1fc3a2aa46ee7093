import { refuse } from '../../base/refuse';
import type { KnowledgeEntry } from '../../content/knowledge/entry';
import { sourceFact } from '../../content/vocabulary/source-fact';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { KNOWLEDGE_KIND_ELEMENT_KINDS, knowledgeEntriesById, knowledgeEntryTitle, knowledgeParents } from './knowledge';

/** Import id prefix of elements for knowledge entries. */
export const MANIFEST_IMPORT = 'manifest:';

interface ClosureItem {
  entry: KnowledgeEntry;
  /** Whether its contents are installed too. */
  expand: boolean;
}

/** The entries that are installed with an entry without being part of it: its source, and the code that a norm belongs to. */
export function entriesBehind({ id, kind, origin }: KnowledgeEntry): readonly string[] {
  const parent = kind === 'code' || kind === 'norm' ? knowledgeParents().get(id)?.id : undefined;
  return [origin, parent].filter((behind) => behind !== undefined);
}

/** All entries that are installed with an entry: its contents, and those behind it. */
export function manifestClosure(id: string): ReadonlyMap<string, ClosureItem> {
  const closure = new Map<string, ClosureItem>();
  const visit = (next: string, expand: boolean): void => {
    const known = closure.get(next);
    if (known && (known.expand || !expand)) return;
    const entry = knowledgeEntriesById().get(next) ?? refuse('knowledge-membership');
    closure.set(next, { entry, expand });
    for (const behind of entriesBehind(entry)) visit(behind, false);
    if (expand) for (const child of entry.children ?? []) visit(child, true);
  };
  visit(id, true);
  return closure;
}

/** Facts of an entry, with the address of its source. */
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
