/** How a person arranged the pages of one view of the map. */
export interface PageLayout {
  order: readonly string[];
  hidden: readonly string[];
  /** Paper colour by page id, "#rrggbb" in lower case. */
  colors: Readonly<Record<string, string>>;
  /** Share of its cell that a tile fills. */
  tileScale: number;
  coverSize: 'small' | 'normal' | 'large';
}
