export const ELEMENT_KINDS = [
  'document',
  'image',
  'audio',
  'video',
  'text',
  'link',
  'data',
  'tool',
  'collection',
  'event',
  'task',
  'transaction',
  'measurement',
  'concept',
] as const;
export type ElementKind = (typeof ELEMENT_KINDS)[number];

export const RELATION_TYPES = [
  'topic',
  'evidence',
  'translation',
  'material',
  'collection',
  'source',
  'related',
  'part-of',
  'refers-to',
  'uses',
  'planned-for',
  'requires',
  'version-of',
  'derived-from',
] as const;
export type RelationType = (typeof RELATION_TYPES)[number];

/** Relation types that must not form a cycle. */
export const ACYCLIC_RELATION_TYPES = ['part-of', 'requires', 'version-of', 'derived-from'] as const;

export const CONTENT_TYPES = [
  'book',
  'article',
  'invoice',
  'receipt',
  'product',
  'transaction',
  'event',
  'table',
  'note',
  'source',
] as const;
export type ContentType = (typeof CONTENT_TYPES)[number];

/** The role of an element in a line. */
export const LINE_KINDS = ['event', 'statement', 'contribution', 'medium'] as const;
export type LineKind = (typeof LINE_KINDS)[number];

export const FACT_PROPERTIES = [
  'language',
  'author',
  'publisher',
  'publishedAt',
  'fileCreatedAt',
  'fileModifiedAt',
  'pages',
  'duration',
  'width',
  'height',
  'bytes',
  'mime',
  'topic',
  'amount',
  'price',
  'currency',
  'quantity',
  'dueAt',
  'eventAt',
  'issuedAt',
  'location',
  'product',
  'title',
  'direction',
  'editorialDate',
  'referenceDate',
  'exchangeRate',
  'license',
  'licenseURL',
  'mediaURL',
  'dateNote',
] as const;
export type FactProperty = (typeof FACT_PROPERTIES)[number];

/** Installed with a package, left over from a removed one, collected by the person, or collected and unlisted. */
export const COLLECTION_STATES = ['installed', 'detached', 'personal', 'personal-hidden'] as const;
export type CollectionState = (typeof COLLECTION_STATES)[number];

/** The intake orders: places for elements that come from the atlas. */
export const INTAKE_ORDERS = ['documents', 'media', 'sources', 'social'] as const;
export type IntakeOrder = (typeof INTAKE_ORDERS)[number];

export function isIntakeOrder(value: unknown): value is IntakeOrder {
  return INTAKE_ORDERS.includes(value as IntakeOrder);
}

/** The material kinds in the library of an order. */
export const LIBRARY_MATERIALS = ['documents', 'media', 'sources'] as const;
export type LibraryMaterial = (typeof LIBRARY_MATERIALS)[number];

export function isLibraryMaterial(value: unknown): value is LibraryMaterial {
  return LIBRARY_MATERIALS.includes(value as LibraryMaterial);
}

export const HISTORY_ROLES = ['event', 'conflict', 'people', 'place', 'source'] as const;
export type HistoryRole = (typeof HISTORY_ROLES)[number];
