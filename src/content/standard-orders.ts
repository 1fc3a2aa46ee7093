/** The fixed categories into which every element falls, by rule or by choice. */
export const STANDARD_ORDER_KEYS = [
  'inbox',
  'notes',
  'tasks',
  'calendar',
  'projects',
  'collections',
  'knowledge',
  'files',
  'media',
  'links',
  'contacts',
  'messages',
  'apps',
  'finance',
  'inventory',
  'places',
] as const;
export type StandardOrderKey = (typeof STANDARD_ORDER_KEYS)[number];
