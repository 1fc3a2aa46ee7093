/**
 * The lists that a record may name under `categories`. Former versions of the app can't open a project whose records name
 * others: only their scopes say what was chosen for lists that came later.
 */
export const RECORDED_LISTS = [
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

/** The built-in lists. Elements are in them by rule or by choice. */
export const STANDARD_ORDER_KEYS = [...RECORDED_LISTS] as const;
export type StandardOrderKey = (typeof STANDARD_ORDER_KEYS)[number];

export const isLaterList = (key: StandardOrderKey): boolean =>
  STANDARD_ORDER_KEYS.indexOf(key) >= RECORDED_LISTS.length;

const SCOPE_PREFIX = '@standard:';

export const standardScopeKey = (key: StandardOrderKey): string => SCOPE_PREFIX + key;

/** Reads the key of a standard order, or the id of its priority scope. */
export function standardOrderKeyOf(keyOrScope: string): StandardOrderKey | undefined {
  const name = keyOrScope.startsWith(SCOPE_PREFIX) ? keyOrScope.slice(SCOPE_PREFIX.length) : keyOrScope;
  return STANDARD_ORDER_KEYS.find((key) => key === name);
}

/** Scope with the person's own sorting of the personal elements. */
export const MY_ELEMENTS_SORT_SCOPE = 'korvo:my-elements:sort';
