import type { ElementKey } from '../records/element-ref';
import { elementKey } from '../records/element-ref';
import type { OrderRows } from './order-rows';
import { statedLinks } from './related-links';

/** A line between two elements. */
export interface OrderLink {
  /** The smaller key of the two. */
  from: ElementKey;
  to: ElementKey;
  /** One element belongs to the other; otherwise they are only related. */
  member: boolean;
}

/** Collects lines, one per pair of elements. A relation takes precedence over membership. */
export function linkCollector(elements: ReadonlyMap<ElementKey, unknown>) {
  const links = new Map<string, OrderLink>();
  return {
    add(one: ElementKey, other: ElementKey, member: boolean): void {
      if (one === other || !elements.has(one) || !elements.has(other)) return;
      const [from, to] = one < other ? [one, other] : [other, one];
      const pair = `${from} ${to}`;
      if (!member || !links.has(pair)) links.set(pair, { from, to, member });
    },
    all: (): OrderLink[] => [...links.values()],
  };
}

/** Lines between rows, for memberships and relations. */
export function orderRowLinks({ rows, links }: Pick<OrderRows, 'rows' | 'links'>): OrderLink[] {
  const { add, all } = linkCollector(rows);
  for (const [key, { item, record }] of rows) {
    for (const child of item.children) add(key, child.key, true);
    for (const { table, hidden, parent } of record.orderPlacements ?? []) {
      if (!table && !hidden && parent) add(key, elementKey(parent), true);
    }
    for (const related of links.get(key) ?? []) add(key, related, false);
    for (const { type, key: target } of statedLinks(record)) add(key, target, type === 'material');
  }
  return all();
}
