import { type Locale, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { once } from '../../base/memoize';
import { LIBRARY_PACKETS, type LibraryPacket } from '../../content/library/packets';
import { SERIES_VIDEOS, seriesVideoConceptId } from '../../content/library/series-videos';
import type { AtlasVolume } from '../../content/library/volume';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { SITE_ORIGIN } from '../../content/settings';
import type { BoardDocument } from '../board/types';
import type { ElementRef } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import { functionalRecordOf } from '../records/functional-workspace';
import { importIdOfEntry } from '../records/import-id';
import type { AtlasEntry } from './atlas-entry';

/** The atlas also offers this paper separately, with the same id. */
const MATHEMATICS_PAPER = 'atlas-math-foundations';

export const SERIES_PACKET = 'stein-und-weg';

export function atlasVolumeId({ key }: Pick<AtlasVolume, 'key'>): string {
  return key === MATHEMATICS_PAPER ? key : `atlas-volume:${key}`;
}

const volumesById = once(
  (): ReadonlyMap<string, AtlasVolume> => new Map(ATLAS_VOLUMES.map((volume) => [atlasVolumeId(volume), volume])),
);

export function findAtlasVolume(atlasId: string): AtlasVolume | undefined {
  return volumesById().get(atlasId);
}

export function volumeTag({ key, tag, sub }: Pick<AtlasVolume, 'key' | 'tag' | 'sub'>): string {
  return tag || (key === 'sittra' ? 'Moral' : sub);
}

export function volumeSummary(volume: AtlasVolume, locale: Locale): string {
  return textForLocale(volume.summary, locale);
}

export function volumeDescription(volume: AtlasVolume, locale: Locale): string {
  return textForLocale(volume.description, locale);
}

export function libraryPacketId({ id }: Pick<LibraryPacket, 'id'>): string {
  return `bib-packet:${id}`;
}

/** Finds a packet by the id of its element or by its import id. */
export function findLibraryPacket(id: string): LibraryPacket | undefined {
  return LIBRARY_PACKETS.find((packet) =>
    [libraryPacketId(packet), importIdOfEntry(libraryPacketId(packet))].includes(id),
  );
}

const SHORT_LABELS: Readonly<Record<string, string>> = { 'bib-packet:ruv': 'Ruv', 'bib-packet:stein-und-weg': 'SuW' };

/** A short name for small spaces, unless the person has given the packet another one. */
export function packetShortLabel(id: string, title: string): string {
  return (title === findLibraryPacket(id)?.title && ownValue(SHORT_LABELS, id)) || title;
}

export function volumeInPacket(volume: Pick<AtlasVolume, 'packet'>, packet: Pick<LibraryPacket, 'id'>): boolean {
  return volume.packet === packet.id;
}

/**
 * Selects one edition of each work: in the given language if possible, else in German. With `atlasIds` only these
 * editions are used.
 */
export function selectPacketVolumes(
  packet: Pick<LibraryPacket, 'id'>,
  language: string,
  atlasIds?: readonly string[],
): AtlasVolume[] {
  const chosen = new Map<string, AtlasVolume>();
  for (const volume of ATLAS_VOLUMES) {
    if (!volumeInPacket(volume, packet) || (atlasIds && !atlasIds.includes(atlasVolumeId(volume)))) continue;
    const other = chosen.get(volume.editionGroup);
    const isBetter = volume.language === language || (volume.language === 'de' && other?.language !== language);
    if (!other || isBetter) chosen.set(volume.editionGroup, volume);
  }
  return [...chosen.values()].sort((one, other) => one.priority - other.priority);
}

export function packetAtlasEntry(packet: LibraryPacket, locale: Locale): AtlasEntry {
  const url = `${SITE_ORIGIN}/plexa/app?packet=${packet.id}`;
  return {
    id: libraryPacketId(packet),
    title: packet.title,
    body: textForLocale(packet.purpose, locale),
    url,
    sourceURI: url,
    source: packet.title,
    visibility: 'public',
    category: 'bib',
    kind: 'article',
    language: locale,
    image: packet.cover,
  };
}

export function volumeAtlasEntry(volume: AtlasVolume): AtlasEntry {
  const url = SITE_ORIGIN + volume.url;
  return {
    id: atlasVolumeId(volume),
    title: volume.title,
    body: [...volume.line, `#${volumeTag(volume)}`].join('\n'),
    url,
    sourceURI: url,
    source: LIBRARY_PACKETS.find((packet) => volumeInPacket(volume, packet))?.title ?? 'Zov',
    visibility: 'public',
    category: 'bib',
    kind: 'pdf',
    language: volume.language,
    image: volume.cover,
  };
}

/** The packet's page on the maker's site. */
export function packetSiteLink({ id }: Pick<LibraryPacket, 'id'>): { path: string; url: string; title: string } {
  const [path, title] = id === 'ruv' ? ['/', 'Korvo Ruv'] : ['/sittra', 'SITTRA'];
  return { path, url: SITE_ORIGIN + path, title };
}

/** Relations to videos of the series that the element lacks. */
export function packetVideoRelations(
  { id }: Pick<LibraryPacket, 'id'>,
  source: string,
  linkedConceptIds: ReadonlySet<string>,
): ElementRelation[] {
  if (id !== SERIES_PACKET) return [];
  return SERIES_VIDEOS.map((video) => seriesVideoConceptId(video.id))
    .filter((conceptId) => !linkedConceptIds.has(conceptId))
    .map((conceptId) => ({ type: 'collection', conceptId, origin: 'source', confirmed: true, source }));
}

/** Ids of a packet's contents; nothing when the element has no relations. */
export function collectionConceptIds(root: BoardDocument, ref: ElementRef): string[] | undefined {
  return functionalRecordOf(root, ref).element?.relations?.flatMap(({ type, conceptId }) =>
    type === 'collection' && conceptId ? conceptId : [],
  );
}
