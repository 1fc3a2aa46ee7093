/*
 * Turns the content of the app into one map of hits per language: atlas entries, knowledge,
 * library packets with their volumes and videos, the own site, the legal module and dictionary
 * words. Each source has a helper that builds the common form and passes German texts along for
 * the tags, so that these do not depend on the reader's language. `buildCatalogueHits` merges the
 * results in a fixed order, in which built-in hits win. `cachedHitTags` answers from a separate
 * index, which is built once from the German catalogue.
 */
import { type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import { once } from '../../base/memoize';
import { AUTHORED_FUNCTION_MODELS } from '../../content/concepts/function-models';
import { METAMODEL_CONCEPTS } from '../../content/concepts/metamodel-concepts';
import { KNOWLEDGE_MANIFEST } from '../../content/knowledge/manifest';
import { LIBRARY_PACKETS, type LibraryPacket } from '../../content/library/packets';
import { SERIES_VIDEOS, seriesVideoConceptId, seriesVideoPath } from '../../content/library/series-videos';
import type { AtlasVolume } from '../../content/library/volume';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { isPublicToolEntry } from '../../content/projects/public-tools';
import { SITE_ORIGIN } from '../../content/settings';
import type { AtlasEntry } from './atlas-entry';
import { type CatalogueHit, withHitTags } from './catalogue-hit';
import { atlasEntriesWithDefaults } from './default-entries';
import { atlasEntryHit, knowledgeHit, knowledgeHitId } from './entry-hits';
import { buildJuvraEntries, JUVRA_LAW_AREAS } from './juvra';
import { knowledgeEntriesByLegacyId } from './knowledge';
import {
  atlasVolumeId,
  libraryPacketId,
  SERIES_PACKET,
  selectPacketVolumes,
  volumeAtlasEntry,
  volumeSummary,
  volumeTag,
} from './library';
import { ownSiteAtlasEntry } from './own-site';

/** All hits of the atlas by id. Later ones replace earlier ones with the same id. */
export function buildCatalogueHits(
  locale: Locale,
  entries: readonly AtlasEntry[] = [],
): ReadonlyMap<string, CatalogueHit> {
  const hits = new Map<string, CatalogueHit>();
  // Here the first entry with an id wins, the reverse of the built-in hits below.
  for (const entry of atlasEntriesWithDefaults(entries)) {
    const { id, visibility } = entry;
    // Entries that also exist as knowledge are left out under their old id, because the manifest
    // supplies them under a `knowledge:` id. Without this check they would be listed twice.
    const isOffered = visibility === 'public' && !knowledgeEntriesByLegacyId().has(id) && !isPublicToolEntry(id);
    if (isOffered && !hits.has(id)) hits.set(id, atlasEntryHit(entry));
  }
  const builtIn = [
    ...KNOWLEDGE_MANIFEST.map((entry) => knowledgeHit(entry, locale)),
    ...LIBRARY_PACKETS.flatMap((packet) => packetHits(packet, locale)),
    atlasEntryHit(ownSiteAtlasEntry(locale)),
    ...juvraHits(locale),
    ...wordHits(locale),
  ];
  // Replaces without asking, so a given entry cannot take over the id of a built-in hit. A
  // replaced hit keeps its earlier position in the map.
  for (const hit of builtIn) hits.set(hit.id, hit);
  return hits;
}

/**
 * Both videos and volumes get their `beziehung` tag from this text, so a new wording changes the
 * tags of them all.
 */
const SERIES_RELATION = 'Teil einer Werkreihe';

function packetHits(packet: LibraryPacket, locale: Locale): CatalogueHit[] {
  const { title, cover } = packet;
  // `volumes` and `videos` supply both the child ids of the packet and the hits returned below.
  // Filtering only one of the two uses would leave children without a hit, or hits that no packet
  // contains.
  const volumes = selectPacketVolumes(packet, locale);
  const videos = packet.id === SERIES_PACKET ? SERIES_VIDEOS : [];
  const packetHit = withHitTags(
    {
      id: libraryPacketId(packet),
      title,
      body: textForLocale(packet.purpose, locale),
      source: 'Korvo Mirel',
      kind: 'package',
      image: cover,
      date: '',
      place: '',
      keywords: ['Zov', 'Lektüren', 'Elementpakete'],
      children: [...volumes.map(atlasVolumeId), ...videos.map(({ id }) => seriesVideoConceptId(id))],
      packet,
    },
    { scope: 'Zov', relation: 'Enthält Lektüren' },
  );
  // The contents carry the packet's title as their source.
  return [
    packetHit,
    ...videos.map((video) => videoHit(video, title, locale)),
    ...volumes.map((volume) => volumeHit(volume, title, locale)),
  ];
}

function videoHit({ id, title }: (typeof SERIES_VIDEOS)[number], source: string, locale: Locale): CatalogueHit {
  const url = SITE_ORIGIN + seriesVideoPath(id, 'mp4');
  const image = seriesVideoPath(id, 'webp');
  // The title follows the reader's language, while `language` stays German.
  const entry: AtlasEntry = {
    id: seriesVideoConceptId(id),
    title: textForLocale(title, locale),
    body: '',
    url,
    sourceURI: url,
    source,
    visibility: 'public',
    category: 'movies',
    kind: 'video',
    language: 'de',
    image,
  };
  // The German title is passed only for the tags. The missing children and the present `url` make
  // the direction "Quelle zum Element".
  return withHitTags(
    {
      id: entry.id,
      title: entry.title,
      body: '',
      source,
      kind: 'medium',
      image,
      url,
      date: '',
      place: '',
      keywords: ['Zov', 'Video', source],
      children: [],
      entry,
    },
    { scope: source, relation: SERIES_RELATION, title: textForLocale(title, 'de') },
  );
}

function volumeHit(volume: AtlasVolume, source: string, locale: Locale): CatalogueHit {
  const entry = volumeAtlasEntry(volume);
  // Finds the German edition of the same work; for a German volume that can be the volume itself.
  // Its title becomes a keyword, so a translation is also found by the German name.
  const german = ATLAS_VOLUMES.find(
    ({ editionGroup, language }) => editionGroup === volume.editionGroup && language === 'de',
  );
  // Without a German edition, the tags use the volume's own title and tag, and the last keyword is
  // empty.
  return withHitTags(
    {
      id: entry.id,
      title: volume.title,
      body: volumeSummary(volume, locale),
      source,
      kind: 'pdf',
      image: volume.cover,
      url: entry.url,
      date: '',
      place: '',
      keywords: [...volume.tags, volumeTag(volume), volume.sub, 'Zov', 'PDF', german?.title ?? ''],
      children: [],
      entry,
      book: volume,
    },
    { scope: german?.tag || volumeTag(volume), relation: SERIES_RELATION, title: german?.title },
  );
}

/** The legal module and its introduction. Their tags are German, like all others. */
function juvraHits(locale: Locale): CatalogueHit[] {
  const { root, intro } = buildJuvraEntries(locale);
  // The introduction is built a second time in German just for its tags, which then replace those
  // of the translated one.
  const { tags } = atlasEntryHit(buildJuvraEntries('de').intro);
  // Only the introduction is created here. The hits of the law areas come from the knowledge
  // manifest, so these ids must be formed by the same function as there.
  const contents = [intro.id, ...JUVRA_LAW_AREAS.map(knowledgeHitId)];
  return [{ ...atlasEntryHit(intro), tags }, atlasEntryHit(root, contents)];
}

/** Dictionary words with a special meaning in the app. */
function wordHits(locale: Locale): CatalogueHit[] {
  // Models get an id prefix, whereas the concepts below keep their ids. The source of a model is a
  // path on the site, and that of a concept is used as the address unchanged.
  const models = AUTHORED_FUNCTION_MODELS.map(({ id, title, summary, source, page, role, connection }) =>
    wordHit(locale, {
      id: `dictra-model:${id}`,
      title,
      definition: summary,
      source: 'Dictra',
      url: SITE_ORIGIN + source,
      page,
      keywords: [role, 'Funktionsmodell', 'Dictra'],
      relation: connection,
    }),
  );
  const concepts = METAMODEL_CONCEPTS.map(({ id, title, definition, source, role }) =>
    wordHit(locale, {
      id,
      title,
      definition,
      source: 'Ruv-Metamodell',
      url: source,
      keywords: [role, 'Definition', 'Dictra'],
      relation: 'Begriff im Metamodell',
    }),
  );
  return [...models, ...concepts];
}

/**
 * `url` is the address of the document without a page; `wordHit` adds the page where one is given.
 */
interface Word {
  id: string;
  title: LocalizedText;
  definition: LocalizedText;
  source: string;
  url: string;
  page?: number;
  keywords: readonly string[];
  relation: string;
}

/**
 * The hit keeps the plain `url` and the entry gets the exact address. With page 12, the entry ends
 * in `#page=12` and the hit has `documentPage` 12; without a page both addresses are the same and
 * `documentPage` is absent.
 */
function wordHit(locale: Locale, { id, source, url, page, relation, ...word }: Word): CatalogueHit {
  // The cast is needed because `map` on an array returns a plain array type, not a pair.
  const [title, body] = [word.title, word.definition].map((text) => textForLocale(text, locale)) as [string, string];
  const germanTitle = textForLocale(word.title, 'de');
  // Words that share a document are separate elements.
  const address = page ? `${url}#page=${page}` : url;
  const entry: AtlasEntry = {
    id,
    title,
    body,
    url: address,
    sourceURI: address,
    source,
    visibility: 'public',
    category: 'language',
    kind: 'concept',
    language: locale,
  };
  // The German title is both the first keyword and the basis of the tags, so a word stays findable
  // by it in every language.
  return withHitTags(
    {
      id,
      title,
      body,
      source,
      url,
      entry,
      kind: 'word',
      date: '',
      place: '',
      keywords: [germanTitle, ...word.keywords],
      children: [],
      ...(page && { documentPage: page }),
    },
    { scope: source, relation, title: germanTitle },
  );
}

/** The tags of all packaged entries. Editions of one work have the same tags. */
const tagsById = once((): ReadonlyMap<string, readonly string[]> => {
  // Reading the tags of all hits computes every one of them, which is why this runs once and only
  // on demand.
  const tags = new Map<string, readonly string[]>();
  const tagsOfWork = new Map<string, readonly string[]>();
  for (const hit of buildCatalogueHits('de').values()) {
    const words = hit.tags.map(({ tag }) => tag);
    tags.set(hit.id, words);
    // Remembers the tags per work, for the editions that the German catalogue does not list.
    if (hit.book) tagsOfWork.set(hit.book.editionGroup, words);
  }
  // Adds those other editions, such as `ruv-gesamt-ar`, which gets the tags of `ruv-gesamt`. A
  // volume with tags of its own keeps them, and one whose work has no listed edition stays without
  // an entry.
  for (const volume of ATLAS_VOLUMES) {
    const id = atlasVolumeId(volume);
    const shared = tagsOfWork.get(volume.editionGroup);
    if (shared && !tags.has(id)) tags.set(id, shared);
  }
  return tags;
});

/** The seven tags of a hit, by its id or by the import id of its element. */
export const cachedHitTags = (id: string): readonly string[] | undefined =>
  tagsById().get(id.replace(/^manifest:/, 'knowledge:'));
