import type { FunctionalCategory } from './functional-categories';
import type { MaplineField, MaplineRole } from './mapline-names';

/** The roles and fields that a category offers. */
export interface MaplineKind {
  key: FunctionalCategory;
  defaultRole: MaplineRole;
  roles: readonly MaplineRole[];
  fields: readonly MaplineField[];
}

export const MAPLINE_KINDS: readonly MaplineKind[] = [
  {
    key: 'social',
    defaultRole: 'person',
    roles: ['person', 'group', 'post', 'channel'],
    fields: ['contact', 'platform', 'provider', 'context'],
  },
  {
    key: 'time',
    defaultRole: 'event',
    roles: ['event', 'reminder', 'task'],
    fields: ['endDate', 'endTime', 'timeZone', 'duration', 'location'],
  },
  {
    key: 'projects',
    defaultRole: 'project',
    roles: ['project', 'task', 'milestone', 'material'],
    fields: ['goal', 'context'],
  },
  { key: 'notes', defaultRole: 'thought', roles: ['thought', 'question', 'idea'], fields: ['context', 'passage'] },
  {
    key: 'shopping',
    defaultRole: 'product',
    roles: ['product', 'shopping-list'],
    fields: ['provider', 'priceAt', 'platform'],
  },
  {
    key: 'finance',
    defaultRole: 'transaction',
    roles: ['transaction', 'budget', 'commitment'],
    fields: ['budgetLimit', 'periodStart', 'periodEnd', 'provider'],
  },
  {
    key: 'health',
    defaultRole: 'journal',
    roles: ['journal', 'measurement', 'routine'],
    fields: ['observation', 'context'],
  },
  {
    key: 'bib',
    defaultRole: 'document',
    roles: ['book', 'magazine', 'document', 'article'],
    fields: ['author', 'language', 'publisher', 'publishedAt', 'edition', 'rights'],
  },
  {
    key: 'history',
    defaultRole: 'historical-event',
    roles: ['historical-event', 'person', 'place', 'source'],
    fields: ['location', 'author', 'publishedAt', 'passage', 'context'],
  },
  {
    key: 'language',
    defaultRole: 'term',
    roles: ['term', 'definition', 'translation'],
    fields: ['language', 'definition', 'context', 'passage'],
  },
  {
    key: 'sustainability',
    defaultRole: 'object',
    roles: ['object', 'material', 'use', 'repair', 'transfer'],
    fields: ['origin', 'stage', 'provider', 'observation'],
  },
  {
    key: 'kalkora',
    defaultRole: 'value',
    roles: ['value', 'formula', 'model'],
    fields: ['expression', 'inputs', 'assumptions', 'context'],
  },
  {
    key: 'art',
    defaultRole: 'artwork',
    roles: ['artwork', 'draft', 'exhibition'],
    fields: ['author', 'medium', 'publishedAt', 'rights', 'location'],
  },
  {
    key: 'music',
    defaultRole: 'audio',
    roles: ['audio', 'album', 'artist'],
    fields: ['author', 'album', 'duration', 'language', 'rights'],
  },
  {
    key: 'movies',
    defaultRole: 'video',
    roles: ['video', 'series', 'episode'],
    fields: ['author', 'album', 'season', 'episode', 'duration', 'language', 'rights'],
  },
  {
    key: 'images',
    defaultRole: 'image',
    roles: ['image', 'image-album'],
    fields: ['author', 'publishedAt', 'rights', 'location'],
  },
  { key: 'games', defaultRole: 'game', roles: ['game'], fields: ['platform', 'provider'] },
  {
    key: 'websites',
    defaultRole: 'webpage',
    roles: ['website', 'webpage', 'organization'],
    fields: ['publisher', 'accessedAt', 'context'],
  },
  { key: 'apps', defaultRole: 'app', roles: ['app'], fields: ['platform', 'provider', 'capabilities'] },
];

/** Law isn't a primary category, but has roles and fields of its own. */
export const LAW_MAPLINE_KIND: MaplineKind = {
  key: 'law',
  defaultRole: 'document',
  roles: ['document', 'article', 'source'],
  fields: ['publisher', 'publishedAt', 'passage', 'context'],
};

export function maplineKindOf(category: FunctionalCategory): MaplineKind | undefined {
  return category === 'law' ? LAW_MAPLINE_KIND : MAPLINE_KINDS.find((kind) => kind.key === category);
}
