import { type Locale, textForLocale } from '../../base/languages';
import { LIBRARY_PACKETS, type LibraryPacket } from '../../content/library/packets';
import { SERIES_VIDEOS, seriesVideoConceptId, seriesVideoPath } from '../../content/library/series-videos';
import { SITE_ORIGIN } from '../../content/settings';
import {
  atlasVolumeId,
  collectionConceptIds,
  findLibraryPacket,
  packetAtlasEntry,
  packetVideoRelations,
  selectPacketVolumes,
} from '../catalogue/library';
import { TUTORIAL_ENTRY } from '../catalogue/own-site';
import { type Draft, onRoot, withResult } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import type { ElementRef } from '../records/element-ref';
import { importIdOfEntry } from '../records/import-id';
import { takeEntry } from './import-entry';
import { takePacket, takeVolume } from './take-library';

/** Adds a packet of the library with its works. */
export function collectPacket(
  draft: Draft,
  packet: LibraryPacket,
  locale: Locale,
): { ref: ElementRef; reused: boolean } {
  const taken = takePacket(draft, packet, locale);
  fillPacket(draft, taken.ref, locale);
  return taken;
}

export const importPacket = withResult(collectPacket);

/** Adds missing works of a packet. Does nothing for other elements. */
export function fillPacket(draft: Draft, ref: ElementRef, locale: Locale): void {
  const { importId, relations = [] } = draft.record(ref).element ?? {};
  const packet = importId && findLibraryPacket(importId);
  if (!packet) return;
  const linked = collectionConceptIds(draft.root, ref);
  const videos = packetVideoRelations(packet, packetAtlasEntry(packet, locale).url, new Set(linked));
  if (videos.length > 0) writeStandard(draft, ref, { relations: [...relations, ...videos] });

  for (const volume of selectPacketVolumes(packet, locale, linked)) {
    if (!hasEntry(draft, atlasVolumeId(volume))) takeVolume(draft, volume);
  }
  if (packet.id === 'stein-und-weg') takeVideos(draft, packet, locale);
}

export const expandPacket = onRoot(fillPacket);

function takeVideos(draft: Draft, packet: LibraryPacket, locale: Locale): void {
  for (const { id, title } of SERIES_VIDEOS) {
    const conceptId = seriesVideoConceptId(id);
    if (hasEntry(draft, conceptId)) continue;
    takeEntry(draft, 'movies', {
      id: conceptId,
      title: textForLocale(title, locale),
      kind: 'video',
      url: SITE_ORIGIN + seriesVideoPath(id, 'mp4'),
      source: packet.title,
      language: 'de',
    });
  }
}

const hasEntry = (draft: Draft, entryId: string): boolean =>
  draft.records.find(({ element }) => element?.importId === importIdOfEntry(entryId)).some((ref) => !!draft.find(ref));

/** Adds the main packet, and the entry of the gesture lesson. */
function collectTutorial(draft: Draft, locale: Locale): void {
  collectPacket(draft, LIBRARY_PACKETS.find(({ id }) => id === 'ruv')!, locale);
  const { ref } = takeEntry(draft, 'bib', {
    ...TUTORIAL_ENTRY,
    kind: 'concept',
    url: `${SITE_ORIGIN}/?view=web&entry=tutorial`,
    source: 'Korvo Ruv',
  });
  if (draft.record(ref).packageParent === undefined) updateRecord(draft, ref, { packageParent: null });
}

export const installTutorialPacket = onRoot(collectTutorial);
