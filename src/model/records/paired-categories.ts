/** How a person arranged the category strip. All tables go by category id. */
export interface PairedCategories {
  order: readonly string[];
  hidden: readonly string[];
  titles: Readonly<Record<string, string>>;
  colors: Readonly<Record<string, string>>;
  motifs: Readonly<Record<string, string>>;
  visibility?: Readonly<Record<string, boolean>>;
}
