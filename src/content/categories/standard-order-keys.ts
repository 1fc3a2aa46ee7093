/** The 16 built-in lists. Elements are in them by rule or by choice. */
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

const SCOPE_PREFIX = '@standard:';

export const standardScopeKey = (key: StandardOrderKey): string => SCOPE_PREFIX + key;

/** Reads the key of a standard order, or the id of its priority scope. */
export function standardOrderKeyOf(keyOrScope: string): StandardOrderKey | undefined {
  const name = keyOrScope.startsWith(SCOPE_PREFIX) ? keyOrScope.slice(SCOPE_PREFIX.length) : keyOrScope;
  return STANDARD_ORDER_KEYS.find((key) => key === name);
}

/** Scope with the person's own sorting of the personal elements. */
export const MY_ELEMENTS_SORT_SCOPE = 'korvo:my-elements:sort';
