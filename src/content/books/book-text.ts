/** The text of a printed volume, page by page. */
export interface BookText {
  id: string;
  /** One text for each printed page, the title page first. Lines are separated by line feeds and never wrapped again. */
  pages: readonly string[];
  contents: readonly BookContentsEntry[];
}

export interface BookContentsEntry {
  /** The heading as the printed contents gives it. */
  title: string;
  /** The page on which it stands, counted from 1: its place in `pages`. */
  page: number;
}

/** A book with its title fields, which has no contents with page numbers. */
export interface BookRecord {
  title: string;
  subtitle: string;
  author: string;
  year: number;
  edition: string;
  pages: readonly string[];
}
