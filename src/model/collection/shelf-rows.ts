import { SHELF_MOTIFS } from '../../content/looks/shelf-motifs';
import type { MediaKind } from '../../content/texts/kinds/media-kind-labels';
import { customImageOnly, elementMediaKind, itemCover, itemImage } from './element-art';
import type { ElementTreeItem } from './element-tree-item';

/** What the shelf can be narrowed to, and the kinds that belong to it. */
export const SHELF_FILTERS = {
  all: undefined,
  documents: ['pdf', 'document', 'text'],
  media: ['image', 'video', 'audio'],
  sources: ['link'],
  apps: ['tool'],
} as const satisfies Record<string, readonly MediaKind[] | undefined>;

export type ShelfFilter = keyof typeof SHELF_FILTERS;

export interface ShelfRow {
  item: ElementTreeItem;
  contents: readonly ElementTreeItem[];
  /** Those of its contents that pass the filter, wherever they lie below it. */
  members: readonly ElementTreeItem[];
}

export type ContentsOf = (item: ElementTreeItem) => readonly ElementTreeItem[];

/** A folder shows as long as anything in it passes the filter. */
export function shelfRows(items: readonly ElementTreeItem[], contents: ContentsOf, filter: ShelfFilter): ShelfRow[] {
  const kinds: readonly MediaKind[] | undefined = SHELF_FILTERS[filter];
  return items.flatMap((item) => {
    const held = contents(item);
    if (!kinds) return { item, contents: held, members: held };
    const passes = (other: ElementTreeItem) => kinds.includes(elementMediaKind(other));
    const members = membersBelow(item, contents, passes);
    return passes(item) || members.length > 0 ? { item, contents: held, members } : [];
  });
}

/** What doesn't pass is replaced by what lies in it. */
function membersBelow(
  top: ElementTreeItem,
  contents: ContentsOf,
  passes: (item: ElementTreeItem) => boolean,
): ElementTreeItem[] {
  const met = new Set([top.key]);
  const visit = (item: ElementTreeItem): ElementTreeItem[] =>
    contents(item).flatMap((content) => {
      if (met.has(content.key)) return [];
      met.add(content.key);
      return passes(content) ? [content] : visit(content);
    });
  return visit(top);
}

export const isFolderLike = ({ item, contents }: ShelfRow): boolean =>
  item.isCategory || item.kind === 'collection' || contents.length > 0;

/** The picture of a row: its own, else that of something in it, else one that fits its title. */
export function rowPicture(row: ShelfRow, pickerImages: Readonly<Record<string, string>>): string | undefined {
  const own = itemImage(row.item);
  if (own || !isFolderLike(row)) return own;
  for (const content of row.contents) {
    const cover = customImageOnly(itemCover(content));
    if (cover) return cover;
  }
  const rule = SHELF_MOTIFS.find(({ words }) => words.test(row.item.title));
  return rule && pickerImages[rule.motif];
}
