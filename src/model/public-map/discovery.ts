/*
 * Sorts public entries into the areas of the discover page. One direction builds a category for
 * each tile from given entries and provider lists; the other finds the area of a single entry from
 * its id and type. Both must agree, so the ids of providers need the matching prefixes.
 */
import { DISCOVERY_KINDS, DISCOVERY_TILES, type DiscoveryKind } from '../../content/catalogue/discovery';
import {
  AI_PROVIDERS,
  APP_PROVIDERS,
  type Provider,
  SOCIAL_PROVIDERS,
} from '../../content/catalogue/discovery-providers';
import { buildProviderEntry, type CatalogueEntry } from './catalogue-entry';

/** The areas of the discover page with their entries. */
export function buildDiscoveryCategories(
  websites: readonly CatalogueEntry[],
  elements: readonly CatalogueEntry[],
): CatalogueEntry[] {
  // The record type demands a list for each area, so a new kind doesn't compile until it has its
  // entries here.
  const entries: Record<DiscoveryKind, readonly CatalogueEntry[]> = {
    websites,
    social: SOCIAL_PROVIDERS.map(providerEntry),
    apps: APP_PROVIDERS.map(providerEntry),
    ai: AI_PROVIDERS.map(providerEntry),
    elements,
  };
  return DISCOVERY_TILES.map(({ kind, id, title, body, image }) => ({
    id,
    title,
    body,
    image,
    cover: image,
    contentType: 'category',
    source: 'Korvo Ruv · Entdecken',
    children: entries[kind],
  }));
}

const providerEntry = ({ id, title, url, body, tags, status }: Provider): CatalogueEntry =>
  buildProviderEntry(id, title, url, body, tags, status);

/**
 * A prefix also covers entries below a provider, such as "social-youtube-open".
 */
const KINDS_BY_PREFIX: readonly [prefix: string, kind: DiscoveryKind][] = [
  ['social-', 'social'],
  ['app-', 'apps'],
  ['ai-', 'ai'],
  ['web-', 'websites'],
];

/**
 * The id of a tile comes first, then the prefix, then the type. So "web-nasa-1" is among the web
 * sites even if it is a service.
 */
export function discoveryKindOf({ id, catalogue, contentType }: CatalogueEntry): DiscoveryKind {
  const tile = DISCOVERY_TILES.find((known) => known.id === id);
  const kind = tile?.kind ?? KINDS_BY_PREFIX.find(([prefix]) => id.startsWith(prefix))?.[1];
  return kind ?? (catalogue && contentType === 'website' ? 'websites' : 'elements');
}

/** Reads a stored selection of areas, in display order. */
export function pickDiscoveryKinds(value: unknown): DiscoveryKind[] {
  // Filtering the known kinds, not the stored value, gives the display order and removes
  // duplicates and unknown names.
  return Array.isArray(value) ? DISCOVERY_KINDS.filter((kind) => value.includes(kind)) : [];
}
