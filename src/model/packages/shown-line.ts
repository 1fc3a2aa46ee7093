import type { ElementPackageFile, ElementPackageItem } from './package-file';

/** A part of a work on its public page. */
export interface ShownPart {
  item: ElementPackageItem;
  contents: readonly ShownPart[];
}

/** What the public page of a work shows: its line, and the lines of the orders in it. */
export function shownLine({ items, root }: Pick<ElementPackageFile, 'items' | 'root'>): ShownPart[] {
  const known = new Map(items.map((item) => [item.id, item]));
  // Lines may name each other in circles, so each part is shown once.
  const seen = new Set([root]);
  const lineOf = ({ line }: ElementPackageItem): ShownPart[] =>
    line.flatMap((id) => {
      const item = known.get(id);
      if (!item || seen.has(id)) return [];
      seen.add(id);
      return { item, contents: item.folder ? lineOf(item) : [] };
    });
  return lineOf(known.get(root)!);
}
