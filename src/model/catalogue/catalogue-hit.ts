import { once } from '../../base/memoize';
import { tagSlug } from '../../base/text';
import type { KnowledgeEntry } from '../../content/knowledge/entry';
import type { LibraryPacket } from '../../content/library/packets';
import type { AtlasVolume } from '../../content/library/volume';
import type { AtlasEntry } from './atlas-entry';
import { SYNTAX_TAG_SLOTS } from './knowledge';

export type CatalogueHitKind =
  'package' | 'pdf' | 'website' | 'medium' | 'post' | 'event' | 'data' | 'word' | 'element';

/** An entry of the atlas of any type, in the common form for search and display. */
export interface CatalogueHit {
  id: string;
  title: string;
  body: string;
  /** The publisher. */
  source: string;
  kind: CatalogueHitKind;
  image?: string;
  url?: string;
  date: string;
  place: string;
  /** Further search terms. */
  keywords: readonly string[];
  /** Ids of contained hits. */
  children: readonly string[];
  tags: readonly HitTag[];
  /** The entry behind the hit; a volume also has its atlas entry. */
  entry?: AtlasEntry;
  knowledge?: KnowledgeEntry;
  packet?: LibraryPacket;
  book?: AtlasVolume;
  /** The page of the document that describes it. */
  documentPage?: number;
}

type TagSlot = (typeof SYNTAX_TAG_SLOTS)[number];

/** The answer to one of seven questions, as text and as a tag. */
interface HitTag {
  slot: TagSlot;
  value: string;
  tag: string;
}

interface TaggedThing {
  title: string;
  kind: string;
  source?: string;
  scope?: string;
  relation?: string;
  direction?: string;
  effect?: string;
  time?: string;
}

/** Most values are the same for hundreds of hits. */
const slugs = new Map<string, string>();

function slugOf(value: string): string {
  let slug = slugs.get(value);
  if (slug === undefined) {
    slug = tagSlug(value);
    slugs.set(value, slug);
  }
  return slug;
}

/** Returns seven different tags that describe an entry. */
export function syntaxTags({ title, kind, source, ...thing }: TaggedThing): HitTag[] {
  const values: Record<TagSlot, string> = {
    beobachter: source || 'Quelle offen',
    element: title || kind,
    grenze: thing.scope || kind,
    beziehung: thing.relation || 'Quellenbezug',
    richtung: thing.direction || (source ? 'Quelle zum Element' : 'Richtung offen'),
    wirkung: thing.effect || 'Wirkung offen',
    zeit: thing.time || 'Zeit offen',
  };
  const used = new Set<string>();
  return SYNTAX_TAG_SLOTS.map((slot) => {
    const word = slugOf(values[slot]) || slot;
    let tag = word;
    for (let attempt = 1; used.has(tag); attempt++) {
      tag = tagSlug(attempt === 1 ? `${slot}-${word}` : `${slot}-${attempt}-${word}`);
    }
    used.add(tag);
    return { slot, value: values[slot], tag };
  });
}

interface HitContext {
  scope: string;
  relation?: string;
  effect?: string;
  /** Tags are equal in every language: if the hit's own texts are translated, these are the German ones. */
  title?: string;
  source?: string;
}

/** Adds the tags, which are computed when they are first read: the atlas opens without them. */
export function withHitTags(hit: Omit<CatalogueHit, 'tags'>, context: HitContext): CatalogueHit {
  const { kind, children, url, date } = hit;
  const direction = children.length > 0 ? 'Paket zu Inhalt' : url && 'Quelle zum Element';
  const title = context.title || hit.title;
  const tags = once(() => syntaxTags({ source: hit.source, ...context, title, kind, direction, time: date }));
  return {
    ...hit,
    get tags() {
      return tags();
    },
  };
}
