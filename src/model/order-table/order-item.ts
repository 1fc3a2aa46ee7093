import { once } from '../../base/memoize';
import type { ElementTreeItem } from '../collection/element-tree-item';

type Changes = Partial<Pick<ElementTreeItem, 'kind' | 'isCategory' | 'children'>>;

const latest = new WeakMap<ElementTreeItem, ElementTreeItem>();

/** Returns a changed copy of an item, cached so that equal changes return the same object. */
export function changedItem(
  item: ElementTreeItem,
  { kind = item.kind, isCategory = item.isCategory, children = item.children }: Changes,
): ElementTreeItem {
  const isMeant = (other: ElementTreeItem | undefined): boolean =>
    other?.kind === kind && other.isCategory === isCategory && sameChildren(other.children, children);
  if (isMeant(item)) return item;
  const before = latest.get(item);
  if (before && isMeant(before)) return before;
  const changed = { ...item, kind, isCategory, children };
  latest.set(item, changed);
  return changed;
}

const sameChildren = (one: readonly ElementTreeItem[], other: readonly ElementTreeItem[]): boolean =>
  one === other || (one.length === other.length && one.every((child, at) => child === other[at]));

const collator = once(() => new Intl.Collator());

/** Compares in the language of the device. */
export const compareTitles = (one: { title: string }, other: { title: string }): number =>
  collator().compare(one.title, other.title);

/** For days and times of day. */
export const compareTexts = (one: string, other: string): number => (one < other ? -1 : Number(one > other));
