import { type LocalizedText, textForLocale } from '../../base/languages';
import printed from './printed.json';

/** One edition of a work in the library. Paths are relative to the maker's site. */
export interface AtlasVolume {
  key: string;
  packet: 'ruv' | 'stein-und-weg';
  /** The group of shelves. */
  category: 'Ruv' | 'Zov' | 'Sprache';
  /** The shelf within the group. */
  sub: string;
  title: string;
  cover: string;
  /** The PDF. */
  url: string;
  /** Lines below the title, in the language of the edition. */
  line: readonly string[];
  language: 'de' | 'en' | 'tr' | 'ar';
  /** Lower numbers are listed first. */
  priority: number;
  /** The main topic, in one word. */
  tag: string;
  pages: number;
  /** The cover alone, as a PDF. */
  coverPdf: string;
  /** Can be read offline. */
  offline: true;
  /** Shared by the editions of one work: the key of the German one. */
  editionGroup: string;
  tags: readonly string[];
  /** The entry of each tag in the German dictionary. */
  dictra: { dataset: 'de-0.2'; entries: Readonly<Record<string, number>> };
  summary: LocalizedText;
  description: LocalizedText;
}

/** Fields that all editions of a work share. */
export type Work = Pick<AtlasVolume, 'key' | 'packet' | 'category' | 'sub' | 'tags' | 'summary' | 'description'>;

export interface Edition extends Pick<AtlasVolume, 'language' | 'title'> {
  /** The kind of edition. */
  note?: string;
  /** Set if the file can't be derived from the key. */
  url?: string;
  cover?: string;
}

/** Output of the press (books/print.mjs): the number of pages of each volume, and a hash of its manuscript. */
type PrintedVolumes = Readonly<Record<string, { pages: number; manuscript: string } | undefined>>;

export type UnplacedVolume = Omit<AtlasVolume, 'priority' | 'dictra'>;

export function editionsOf(work: Work, ...editions: readonly Edition[]): UnplacedVolume[] {
  return editions.map((edition) => volumeOf(work, edition));
}

function volumeOf(work: Work, { note, ...edition }: Edition): UnplacedVolume {
  const { language } = edition;
  const key = language === 'de' ? work.key : `${work.key}-${language}`;
  const texts = [work.summary, work.description].map((text) => textForLocale(text, language));
  return {
    cover: `/works/bib-covers/${key}.webp`,
    url: `/works/${key}.pdf`,
    ...work,
    ...edition,
    key,
    pages: (printed as PrintedVolumes)[key]?.pages ?? 0,
    line: note ? [note, ...texts] : texts,
    tag: work.tags[0]!,
    coverPdf: `/works/bib-covers/${key}.pdf`,
    offline: true,
    editionGroup: work.key,
  };
}
