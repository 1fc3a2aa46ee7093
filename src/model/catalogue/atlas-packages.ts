/*
 * Picks the hits that count as packages, follows their child ids to collect everything each one
 * contains, and groups the packages by the words of those contents. The order of `SEED_PACKET_IDS`
 * carries through to the package list and to the packages within a group. The given hits are only
 * read, and the results refer to the same objects.
 */
import { searchForm } from '../../base/search-text';
import type { CatalogueHit } from './catalogue-hit';
import { OWN_SITE_ENTRY, SEED_PACKET_IDS } from './own-site';
import { topicsOf } from './search-hits';

export interface AtlasPackages {
  packages: readonly CatalogueHit[];
  /** Packages by the words in them, in their search form. */
  grouped: ReadonlyMap<string, { word: string; packages: readonly CatalogueHit[] }>;
  /** Maps a package's id to the package itself and all its members. */
  membersByWork: ReadonlyMap<string, readonly CatalogueHit[]>;
  members: ReadonlyMap<string, CatalogueHit>;
}

/** Indexes the members of the packaged packages and the words by which they are found. */
export function groupAtlasPackages(hits: ReadonlyMap<string, CatalogueHit>): AtlasPackages {
  // An id without a hit is skipped, and so is a package none of whose children are among the hits.
  // Only the own site's entry may be empty.
  const packages = SEED_PACKET_IDS.flatMap((id) => {
    const hit = hits.get(id);
    const isFilled = id === OWN_SITE_ENTRY.id || hit?.children.some((child) => hits.has(child));
    return hit && isFilled ? [hit] : [];
  });
  const membersByWork = new Map(packages.map((hit) => [hit.id, membersOf(hit, hits)]));
  // A hit contained in two packages appears once, because the map is keyed by id.
  const members = new Map([...membersByWork.values()].flat().map((hit) => [hit.id, hit]));

  const grouped = new Map<string, { word: string; packages: CatalogueHit[] }>();
  for (const hit of packages) {
    for (const word of wordsOf(membersByWork.get(hit.id)!)) {
      // The first word to reach a key sets the spelling of its group; later words with the same
      // search form join it.
      const key = searchForm(word);
      const group = grouped.get(key) ?? { word, packages: [] };
      // Two words of one package can share a key, so the package may already be here.
      if (!group.packages.includes(hit)) group.packages.push(hit);
      grouped.set(key, group);
    }
  }
  return { packages, grouped, membersByWork, members };
}

function membersOf(work: CatalogueHit, hits: ReadonlyMap<string, CatalogueHit>): CatalogueHit[] {
  const members = new Set<CatalogueHit>();
  const open = [work];
  for (let hit = open.pop(); hit; hit = open.pop()) {
    // Ends cycles between packages and keeps shared contents from being listed twice. `work`
    // itself is first in the result.
    if (members.has(hit)) continue;
    members.add(hit);
    open.push(...hit.children.flatMap((id) => hits.get(id) ?? []));
  }
  return [...members];
}

function wordsOf(members: readonly CatalogueHit[]): Set<string> {
  // Given to each package, so this word's group holds them all.
  const words = new Set(['Lines']);
  for (const hit of members) {
    if (hit.book) words.add('Dokumente');
    if (hit.kind === 'medium') words.add('Medien');
    for (const topic of topicsOf(hit)) if (topic.trim()) words.add(topic.trim());
  }
  return words;
}
