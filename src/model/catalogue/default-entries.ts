import { once } from '../../base/memoize';
import { type FunctionalCategory, PRIMARY_FUNCTIONAL_CATEGORIES } from '../../content/categories/functional-categories';
import { PROJECT_ENTRIES_BY_CATEGORY } from '../../content/projects/own-entries';
import { PUBLIC_TOOLS_BY_CATEGORY } from '../../content/projects/public-tools';
import { ATLAS_SAMPLES } from '../../content/samples/atlas-samples';
import { resolveCoverUrl } from '../pictures/covers';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { fullAddress, publicEntryLink } from '../public-map/entry-link';
import { projectEntryIndex } from '../public-map/project-map';
import type { AtlasEntry, AtlasKind } from './atlas-entry';
import { findCatalogueTool } from './catalogue-tools';
import { productAtlasEntry, productOfCategory } from './products';

/** Ten examples from the web and the library, for an atlas without entries. */
export const atlasSampleEntries = once((): readonly AtlasEntry[] => ATLAS_SAMPLES.map(sampleAtlasEntry));

function sampleAtlasEntry(sample: (typeof ATLAS_SAMPLES)[number]): AtlasEntry {
  return {
    ...sample,
    sourceURI: sample.url,
    visibility: 'public',
    language: 'de',
    image: resolveCoverUrl(sample.id),
  };
}

/** Default entries of a category: its tool, the maker's related entries, and the samples. */
export function defaultAtlasEntries(category: FunctionalCategory): AtlasEntry[] {
  const product = productOfCategory(category);
  const own = [PROJECT_ENTRIES_BY_CATEGORY, PUBLIC_TOOLS_BY_CATEGORY].flatMap((table) => table[category] ?? []);
  return [
    ...(product ? [productAtlasEntry(product)] : []),
    ...own.flatMap((id) => {
      const entry = projectEntryIndex().get(id);
      return entry ? [ownAtlasEntry(entry, category)] : [];
    }),
    ...atlasSampleEntries().filter((sample) => sample.category === category),
  ];
}

/** The first matching type wins. */
const KINDS = ['pdf', 'app', 'project', 'website'] as const satisfies readonly AtlasKind[];

function ownAtlasEntry(entry: CatalogueEntry, category: FunctionalCategory): AtlasEntry {
  const { id, title, body, elementTypes = [], cover, image } = entry;
  const url = fullAddress(entry.url ?? publicEntryLink(entry));
  const picture = resolveCoverUrl(id, cover ?? image);
  return {
    id,
    title,
    body,
    url,
    sourceURI: url,
    source: entry.source || 'Korvo Mirel',
    visibility: 'public',
    category,
    kind: KINDS.find((kind) => elementTypes.includes(kind)) ?? 'article',
    language: entry.languages?.[0] ?? 'de',
    ...(picture && { image: picture }),
  };
}

const defaultEntries = once((): readonly AtlasEntry[] => PRIMARY_FUNCTIONAL_CATEGORIES.flatMap(defaultAtlasEntries));

/** All entries that can be added from the atlas: packaged ones, then the given ones. Tools aren't included. */
export function atlasEntriesWithDefaults(entries: readonly AtlasEntry[]): AtlasEntry[] {
  const known = new Set(defaultEntries().map(({ id }) => id));
  const others = entries.filter(({ id }) => !findCatalogueTool(id) && !known.has(id) && known.add(id));
  return [...defaultEntries(), ...others];
}
