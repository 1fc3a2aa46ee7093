import { type Locale, textForLocale } from '../../base/languages';
import { once } from '../../base/memoize';
import { joinParts } from '../../base/text';
import { functionalCategoryDefinition } from '../../content/categories/category-definitions';
import type { KnowledgeEntry, KnowledgeKind } from '../../content/knowledge/entry';
import type { FactProperty } from '../../content/vocabulary/element-vocabulary';
import { sourceCoverUrl } from '../pictures/covers';
import type { AtlasEntry, AtlasKind } from './atlas-entry';
import { type CatalogueHit, type CatalogueHitKind, withHitTags } from './catalogue-hit';
import { atlasSampleEntries } from './default-entries';
import { knowledgeEntriesById, knowledgeEntryTitle, knowledgeParents } from './knowledge';

const KIND_OF_ENTRY: Readonly<Partial<Record<AtlasKind, CatalogueHitKind>>> = {
  pdf: 'pdf',
  image: 'medium',
  audio: 'medium',
  video: 'medium',
  website: 'website',
  app: 'website',
  event: 'event',
  data: 'data',
};

export function catalogueHitKind({ id, kind, category }: AtlasEntry): CatalogueHitKind {
  if (id.startsWith('post:') || (kind === 'article' && category === 'social')) return 'post';
  return KIND_OF_ENTRY[kind] ?? 'element';
}

/** Values of the entry's confirmed facts about some properties, in the order of the facts. */
export function confirmedValues({ facts = [] }: Pick<AtlasEntry, 'facts'>, ...properties: FactProperty[]): string[] {
  const found = facts.filter(({ confirmed, property }) => confirmed && properties.includes(property));
  return found.map(({ value }) => String(value));
}

/** Converts an entry to a hit. With `children` it becomes a package of these hits. */
export function atlasEntryHit(entry: AtlasEntry, children: readonly string[] = []): CatalogueHit {
  const { id, title, body, source, image, url, kind, category } = entry;
  const [place = ''] = confirmedValues(entry, 'location');
  const topics = confirmedValues(entry, 'topic');
  const [dated = ''] = confirmedValues(entry, 'publishedAt', 'editorialDate', 'eventAt');
  const categoryTitle = functionalCategoryDefinition(category).title;
  return withHitTags(
    {
      id,
      title,
      body,
      source,
      url,
      entry,
      children,
      place,
      kind: children.length > 0 ? 'package' : catalogueHitKind(entry),
      ...(image && { image }),
      date: entry.date ?? entry.moment ?? dated,
      keywords: [categoryTitle, kind, ...topics],
    },
    { scope: place || topics[0] || categoryTitle },
  );
}

/** The hit id of a knowledge entry. */
export const knowledgeHitId = (id: string): string => `knowledge:${id}`;

const PACKAGE_KINDS: readonly KnowledgeKind[] = ['packet', 'domain', 'code', 'provider', 'origin'];
const LEGAL_KINDS: readonly KnowledgeKind[] = ['norm', 'code', 'domain'];

const samplesById = once(() => new Map(atlasSampleEntries().map((entry) => [entry.id, entry])));

export function knowledgeHit(entry: KnowledgeEntry, locale: Locale): CatalogueHit {
  const { id, kind, url, children = [], tags = [], date = '', place = '', legacyId, art } = entry;
  const entries = knowledgeEntriesById();
  const origin = entry.origin === undefined ? undefined : entries.get(entry.origin);
  const parent = knowledgeParents().get(id);
  const sample = legacyId === undefined ? undefined : samplesById().get(legacyId);
  const effect = entry.effect?.observation.effect;
  const titleOf = (other: KnowledgeEntry | undefined, language = locale) =>
    other && knowledgeEntryTitle(other, language);
  const sourceIn = (language: Locale): string =>
    titleOf(origin, language) ?? (url && new URL(url).hostname) ?? titleOf(parent, language) ?? 'Korvo Mirel';

  const content = joinParts(place, date, ...tags, ...children.map((child) => titleOf(entries.get(child))));
  const body =
    (entry.function && textForLocale(entry.function, locale)) ||
    effect ||
    sample?.body ||
    content ||
    joinParts(titleOf(origin), titleOf(parent), url && new URL(url).pathname);

  const germanTitle = knowledgeEntryTitle(entry, 'de');
  const scope = place || tags[0] || (LEGAL_KINDS.includes(kind) && 'Recht') || titleOf(parent, 'de') || germanTitle;
  const image = sourceCoverUrl(art ?? legacyId ?? id);
  const relation = children.length > 0 ? 'Enthält Elemente' : origin && 'Gehört zur Quelle';
  return withHitTags(
    {
      id: knowledgeHitId(id),
      title: knowledgeEntryTitle(entry, locale),
      body,
      source: sourceIn(locale),
      kind: hitKindOf(entry, sample),
      ...(image && { image }),
      ...(url && { url }),
      date,
      place,
      keywords: [...tags, scope, kind, germanTitle],
      children: children.map(knowledgeHitId),
      knowledge: entry,
    },
    { scope, relation, effect, title: germanTitle, source: sourceIn('de') },
  );
}

function hitKindOf({ kind, url }: KnowledgeEntry, sample: AtlasEntry | undefined): CatalogueHitKind {
  if (PACKAGE_KINDS.includes(kind)) return 'package';
  if (kind === 'event') return 'event';
  if (sample) return catalogueHitKind(sample);
  return url ? 'website' : 'element';
}
