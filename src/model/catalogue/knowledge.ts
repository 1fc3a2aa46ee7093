import { type Locale, textForLocale } from '../../base/languages';
import { once } from '../../base/memoize';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import type { KnowledgeEntry, KnowledgeKind } from '../../content/knowledge/entry';
import { KNOWLEDGE_MANIFEST } from '../../content/knowledge/manifest';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';

/** The category for an installed entry of each kind. */
export const KNOWLEDGE_KIND_VIEWS: Readonly<Record<KnowledgeKind, FunctionalCategory>> = {
  provider: 'websites',
  offer: 'websites',
  origin: 'files',
  source: 'files',
  packet: 'history',
  event: 'history',
  domain: 'law',
  code: 'law',
  norm: 'law',
};

/** The element kind for an installed entry of each kind. */
export const KNOWLEDGE_KIND_ELEMENT_KINDS: Readonly<Record<KnowledgeKind, ElementKind>> = {
  provider: 'collection',
  offer: 'link',
  origin: 'collection',
  source: 'link',
  packet: 'collection',
  event: 'event',
  domain: 'collection',
  code: 'collection',
  norm: 'link',
};

/** The questions that the seven tags of a hit answer, in this order. */
export const SYNTAX_TAG_SLOTS = [
  'beobachter',
  'element',
  'grenze',
  'beziehung',
  'richtung',
  'wirkung',
  'zeit',
] as const;

const entriesBy = (field: 'id' | 'url' | 'legacyId') =>
  once((): ReadonlyMap<string, KnowledgeEntry> => {
    const named = KNOWLEDGE_MANIFEST.filter((entry) => entry[field]);
    return new Map(named.map((entry) => [entry[field] as string, entry]));
  });

export const knowledgeEntriesById = entriesBy('id');
export const knowledgeEntriesByUrl = entriesBy('url');
export const knowledgeEntriesByLegacyId = entriesBy('legacyId');

/** Maps the id of an entry to its parent; the first one if there are several. */
export const knowledgeParents = once((): ReadonlyMap<string, KnowledgeEntry> => {
  const parents = new Map<string, KnowledgeEntry>();
  for (const entry of KNOWLEDGE_MANIFEST) {
    for (const child of entry.children ?? []) if (!parents.has(child)) parents.set(child, entry);
  }
  return parents;
});

export function knowledgeEntryTitle({ title }: KnowledgeEntry, locale: Locale): string {
  return typeof title === 'string' ? title : textForLocale(title, locale);
}
