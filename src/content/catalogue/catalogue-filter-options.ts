import type { CatalogueContentType, CatalogueSourceKind } from './catalogue-vocabulary';

interface FilterOption<Id> {
  id: Id;
  /** The catalogue and its own vocabulary are German in every language. */
  label: string;
}

export const FILTER_CONTENT_OPTIONS: readonly FilterOption<CatalogueContentType>[] = [
  { id: 'website', label: 'Websites' },
  { id: 'article', label: 'Artikel' },
  { id: 'video', label: 'Videos' },
  { id: 'collection', label: 'Sammlungen' },
  { id: 'service', label: 'Angebote' },
  { id: 'category', label: 'Kategorien' },
];

export const FILTER_ORIGIN_OPTIONS: readonly FilterOption<CatalogueSourceKind>[] = [
  { id: 'knowledge', label: 'Wissen' },
  { id: 'public', label: 'Öffentlich' },
  { id: 'company', label: 'Unternehmen' },
  { id: 'editorial', label: 'Redaktionen' },
  { id: 'education', label: 'Bildung' },
  { id: 'research', label: 'Forschung' },
];
