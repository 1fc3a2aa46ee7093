/** The text of a printed volume by page. */
export interface BookText {
  id: string;
  /** One text per printed page, the title page first. Lines are separated by line feeds. */
  pages: readonly string[];
  contents: readonly BookContentsEntry[];
}

export interface BookContentsEntry {
  /** The heading as in the printed table of contents. */
  title: string;
  /** The number of the page, from 1: its index in `pages` plus one. */
  page: number;
}

/** A book with its metadata, without page numbers in its table of contents. */
export interface BookRecord {
  title: string;
  subtitle: string;
  author: string;
  year: number;
  edition: string;
  pages: readonly string[];
}
