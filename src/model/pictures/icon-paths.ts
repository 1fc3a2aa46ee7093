import { ownValue } from '../../base/lookup';
import { once } from '../../base/memoize';
import { ICON_ALIAS_GROUPS } from '../../content/drawings/icon-aliases';
import { SITE_ORIGIN } from '../../content/settings';

export const SYSTEM_ICON_BASE = '/plexa/assets/icons-574/';

const JPEG_ICONS = new Set(['calendar', 'book', 'tags', 'post', 'person']);
const PNG_ICONS = new Set(['messages', 'account', 'apps', 'website', 'network']);

/** Maps all names of system icons, including aliases, to picture names. */
const iconAliases = once<Readonly<Record<string, string>>>(() =>
  Object.fromEntries(
    Object.entries(ICON_ALIAS_GROUPS).flatMap(([name, aliases]) => [name, ...aliases].map((alias) => [alias, name])),
  ),
);

export const isSystemIcon = (name: string): boolean => Object.hasOwn(iconAliases(), name);

/** The canonical name of a system icon; "element" for unknown names. */
export const systemIconName = (name: string): string => ownValue(iconAliases(), name) ?? 'element';

/** A path on our site: resolve it with `resolveAssetUrl`. */
export function systemIconUrl(name: string): string {
  const icon = systemIconName(name);
  const extension = JPEG_ICONS.has(icon) ? 'jpg' : PNG_ICONS.has(icon) ? 'png' : 'webp';
  return `${SYSTEM_ICON_BASE}${icon}.${extension}`;
}

const OLDER_ICON = /^\/plexa\/assets\/(icons-573|system-v53|system-v4)\/([a-z0-9-]+)\.webp$/;

/** Replaces paths of older icon sets; other addresses are returned unchanged. */
export function migrateIconUrl(url: string, kind?: string): string {
  const path = url.startsWith(SITE_ORIGIN) ? url.slice(SITE_ORIGIN.length) : url;
  const [, set, name = ''] = OLDER_ICON.exec(path) ?? [];
  if (!set) return url;
  if (set === 'system-v4') return name === 'folders' ? systemIconUrl('folder') : url;
  if (set === 'system-v53' && name === 'social') return systemIconUrl('messages');
  if (set === 'system-v53' && name === 'element' && kind) return systemIconUrl(kind);
  return Object.hasOwn(iconAliases(), name) ? systemIconUrl(name) : url;
}

export function tileArtUrl(kind: string, source?: string): string {
  return source ? migrateIconUrl(source, kind) : systemIconUrl(kind);
}
