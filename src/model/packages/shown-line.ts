import { groupBy } from '../../base/group-by';
import type { ElementPackageFile, ElementPackageItem } from './package-file';

/** A part of a work on its public page. */
export interface ShownPart {
  item: ElementPackageItem;
  contents: readonly ShownPart[];
}

type Work = Pick<ElementPackageFile, 'items' | 'root'>;

/** What the public page of a work shows: its line, the lines of the orders in it, and all that lies in free blocks. */
export function shownLine({ items, root }: Work): ShownPart[] {
  const known = new Map(items.map((item) => [item.id, item]));
  const inside = groupBy(items, ({ parent }) => parent);
  // Lines may name each other in circles, so each part is shown once.
  const seen = new Set([root]);
  const show = (ids: readonly string[]): ShownPart[] =>
    ids.flatMap((id) => {
      const item = known.get(id);
      if (!item || seen.has(id)) return [];
      seen.add(id);
      return { item, contents: item.folder ? show(partsOf(item)) : [] };
    });
  const free = new Set(
    items.flatMap(({ layouts = [] }) => layouts.flatMap(({ id, layout }) => (layout.free ? id : []))),
  );
  const partsOf = ({ id, line }: ElementPackageItem) =>
    free.has(id) ? (inside.get(id) ?? []).map((item) => item.id) : line;
  return show(known.get(root)!.line);
}

/** What only those get who download the work. */
export function partsBesideLine(work: Work): ElementPackageItem[] {
  const shown = new Set([work.root]);
  const note = (parts: readonly ShownPart[]): void => {
    for (const { item, contents } of parts) {
      shown.add(item.id);
      note(contents);
    }
  };
  note(shownLine(work));
  return work.items.filter(({ id }) => !shown.has(id));
}
