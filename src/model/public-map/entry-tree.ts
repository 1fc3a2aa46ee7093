import { memoizeWeak } from '../../base/memoize';
import type { CatalogueEntry } from './catalogue-entry';

type Forest = readonly CatalogueEntry[];

/** All entries, parents first. Repeated ids are omitted with all their descendants. */
export function flattenEntries(forest: Forest, seen = new Set<string>()): CatalogueEntry[] {
  return forest.flatMap((entry) => {
    if (seen.has(entry.id)) return [];
    seen.add(entry.id);
    return [entry, ...flattenEntries(entry.children ?? [], seen)];
  });
}

interface Place {
  entry: CatalogueEntry;
  path: readonly string[];
}

/** The first place of each id. */
export const placesOf = memoizeWeak((forest: Forest): ReadonlyMap<string, Place> => {
  const places = new Map<string, Place>();
  const visit = (entries: Forest, above: readonly string[]) => {
    for (const entry of entries) {
      const path = [...above, entry.id];
      if (!places.has(entry.id)) places.set(entry.id, { entry, path });
      visit(entry.children ?? [], path);
    }
  };
  visit(forest, []);
  return places;
});

/** Follows a path of ids as far as it exists. */
export function walkEntries(forest: Forest, path: readonly string[]): string[] {
  const found: string[] = [];
  let level: Forest | undefined = forest;
  for (const id of path) {
    const entry: CatalogueEntry | undefined = level?.find((known) => known.id === id);
    if (!entry) break;
    found.push(id);
    level = entry.children;
  }
  return found;
}

/** The entries in the line of an entry. */
export function publicEntryLine(entry: CatalogueEntry): readonly CatalogueEntry[] {
  if (!entry.line) return entry.children?.length ? entry.children : [entry];
  const within = placesOf([entry]);
  return [...new Set(entry.line)].flatMap((id) => within.get(id)?.entry ?? []);
}

export const entryImage = ({ cover, image }: CatalogueEntry): string | undefined => cover ?? image;

/** An entry and all below it without their pictures. */
export function stripPublicElementImages({ image: _, cover: __, children, ...entry }: CatalogueEntry): CatalogueEntry {
  return children ? { ...entry, children: children.map(stripPublicElementImages) } : entry;
}
