/** A short article for everyday reading, edited from manuscripts and other publications. Its texts are German. */
export interface ReadingEdition {
  /** The key of its volume in the library. */
  id: string;
  title: string;
  subtitle: string;
  description: string;
  topic: string;
  world: string;
  edition: string;
  /** YYYY-MM-DD */
  date: string;
  /** What it was edited from, and what is new in it. */
  basis: string;
  /** What was changed against the manuscripts. */
  changes: readonly string[];
  sections: readonly EditionSection[];
  /** To the reader. */
  questions: readonly string[];
  sources: readonly EditionSource[];
}

export interface EditionSection {
  id: string;
  title: string;
  paragraphs: readonly string[];
  /** Ids of the edition's sources. */
  sources?: readonly string[];
}

export interface EditionSource {
  id: string;
  kind: 'manuscript' | 'primary';
  /** Author or publisher, a colon, and the title. */
  title: string;
  /** A path below /works/, or an address outside. */
  url: string;
  /** Version, sections, and what kind of text it is. */
  location: string;
}

/** The fields in an edition's own file; the others are in the library's volume. */
export type EditionText = Omit<ReadingEdition, 'title' | 'subtitle' | 'description'>;
