/*
 * Takes volumes and packets of the library into a draft. Both first obtain an element, then read
 * its current standard and work out what is missing, and write only if there is something to add.
 * Reading after taking matters, because the element may be an older one with facts or relations of
 * its own. A packet refers to its works by their ids and doesn't create elements for them.
 */
import type { Locale } from '../../base/languages';
import type { LibraryPacket } from '../../content/library/packets';
import type { AtlasVolume } from '../../content/library/volume';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { sourceFact } from '../../content/vocabulary/source-fact';
import type { BoardDocument } from '../board/types';
import {
  atlasVolumeId,
  libraryPacketId,
  packetAtlasEntry,
  packetVideoRelations,
  volumeAtlasEntry,
  volumeInPacket,
  volumeTag,
} from '../catalogue/library';
import { assignCategory } from '../edit/assign-category';
import { elementView } from '../edit/describe-element';
import { type Draft, editRoot, withResult } from '../edit/edit-root';
import { writeStandard } from '../edit/write-standard';
import type { ElementRef } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import { MOST_FACTS } from '../records/element-standard';
import { importIdOfEntry } from '../records/import-id';
import { takeEntry } from './import-entry';
import { keepMagazine } from './keep-magazine';

/**
 * The key of the one volume that gets its element from keepMagazine instead of takeEntry.
 */
const MAGAZINE = 'sittra';

/** Adds a volume of the library. For the magazine, its existing element is reused. */
export function takeVolume(draft: Draft, volume: AtlasVolume): ElementRef {
  const entry = volumeAtlasEntry(volume);
  const ref =
    volume.key === MAGAZINE ? keepMagazine(draft) : takeEntry(draft, 'bib', { ...entry, kind: 'document' }).ref;
  // Needed for the magazine, since keepMagazine isn't told a category.
  assignCategory(draft, ref, 'bib');

  const { importId, contentType, facts = [] } = elementView(draft, ref).standard;
  const { tags, pages } = volume;
  // A volume without tags gets one topic from volumeTag, so there is at least one. Pages are left
  // out if the volume has none.
  const stated = [
    ...(tags.length > 0 ? tags : [volumeTag(volume)]).map((tag) => sourceFact('topic', tag, entry.sourceURI)),
    sourceFact('publisher', entry.source, entry.sourceURI),
    ...(pages ? [sourceFact('pages', pages, entry.sourceURI)] : []),
  ];
  // Topics are compared by value, the others by property alone. If the element has the topic "a"
  // and some publisher, a volume with the tags "a" and "b" adds only "b", and the known publisher
  // stays even if it differs.
  const added = stated.filter(
    ({ property, value }) =>
      !facts.some((known) => known.property === property && (property !== 'topic' || known.value === value)),
  );
  // Without this condition a repeated import would write again, and importAtlasVolume might not
  // return the same root.
  if (!importId || !contentType || added.length > 0) {
    // An import id or content type that is present is kept. Known facts come first, so the cut at
    // MOST_FACTS drops new ones before them.
    writeStandard(draft, ref, {
      importId: importId ?? importIdOfEntry(entry.id),
      kind: 'document',
      contentType: contentType ?? 'book',
      facts: [...facts, ...added].slice(0, MOST_FACTS),
    });
  }
  return ref;
}

export function importAtlasVolume(root: BoardDocument, volume: AtlasVolume): { root: BoardDocument; ref: ElementRef } {
  // editRoot returns the function's result as `value`, which is renamed to `ref` for the caller.
  const { root: taken, value: ref } = editRoot(root, (draft) => takeVolume(draft, volume));
  return { root: taken, ref };
}

/** Adds a packet of the library, with relations to its works and videos. These are added separately. */
export function takePacket(draft: Draft, packet: LibraryPacket, locale: Locale): { ref: ElementRef; reused: boolean } {
  const entry = packetAtlasEntry(packet, locale);
  const taken = takeEntry(draft, 'bib', { ...entry, kind: 'collection' });
  const importId = importIdOfEntry(libraryPacketId(packet));
  const { importId: known, relations = [] } = elementView(draft, taken.ref).standard;
  // Collects the concept ids of collection relations only. For other types the empty list makes
  // flatMap add nothing.
  const linked = new Set(relations.flatMap(({ type, conceptId }) => (type === 'collection' && conceptId) || []));
  const works = ATLAS_VOLUMES.filter((volume) => volumeInPacket(volume, packet))
    .map(atlasVolumeId)
    .filter((id) => !linked.has(id))
    .map((conceptId): ElementRelation => {
      return { type: 'collection', conceptId, origin: 'source', confirmed: true, source: entry.url };
    });
  // `linked` is passed on so that videos with a relation already aren't added twice. Existing
  // relations stay in front of the new ones.
  const added = [...works, ...packetVideoRelations(packet, entry.url, linked)];
  // The second condition catches a reused link of the person's, which must become the packet even
  // if no relation is missing.
  if (added.length > 0 || known !== importId) {
    writeStandard(draft, taken.ref, { importId, kind: 'collection', relations: [...relations, ...added] });
  }
  return taken;
}

export const importLibraryPacket = withResult(takePacket);
