import { memoizeWeak } from '../../base/memoize';
import { isMembership, membersOf } from '../element/own';
import { type ElementKey, elementKey } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import type { FunctionalRecord } from '../records/functional-record';
import type { KnownElement } from './tree-item';

/** References in a record that determine the place of elements in the tree. Catalogue ids may refer to elements. */
interface Links {
  contents: readonly (ElementKey | string)[];
  collections: readonly (ElementKey | string)[];
  /** Members of a personal category. */
  members: readonly ElementKey[];
  parent?: ElementKey;
}

const NO_LINKS: Links = { contents: [], collections: [], members: [] };

const linksOf = (record: FunctionalRecord): Links =>
  record.packageParent || record.element?.relations ? readLinks(record) : NO_LINKS;

const readLinks = memoizeWeak((record: FunctionalRecord): Links => {
  const { element, packageParent } = record;
  const relations = element?.relations?.filter(({ confirmed }) => confirmed) ?? [];
  const targets = (test: (relation: ElementRelation) => boolean) =>
    relations.filter(test).map(({ target, conceptId = '' }) => (target ? elementKey(target) : conceptId));
  return {
    contents: targets((relation) => relation.type === 'collection' && !isMembership(relation)),
    collections: targets(({ type }) => type === 'part-of'),
    members: membersOf(record),
    ...(packageParent && { parent: elementKey(packageParent) }),
  };
});

/** Parents and children of elements. Elements without any have no entry here. */
export interface TreeLinks {
  parents: ReadonlyMap<KnownElement, readonly KnownElement[]>;
  children: ReadonlyMap<KnownElement, readonly KnownElement[]>;
  /** Elements that belong to a collection or catalogue entry; membership in a personal category doesn't count. */
  claimed: ReadonlySet<KnownElement>;
}

/** Collections and catalogue entries are linked first, since two elements may each refer to the other. */
export function linkElements(elements: readonly KnownElement[]): TreeLinks {
  const parents = new Map<KnownElement, KnownElement[]>();
  const children = new Map<KnownElement, KnownElement[]>();
  const claimed = new Set<KnownElement>();

  /** Searches upwards, since elements have few parents but may have thousands of descendants. */
  const isWithin = (element: KnownElement, other: KnownElement): boolean => {
    if (element === other) return true;
    if (!children.has(other)) return false;
    const above = new Set([element]);
    // The loop also visits parents that are added during it.
    for (const place of above) for (const parent of parents.get(place) ?? []) above.add(parent);
    return above.has(other);
  };
  /** Adds a link unless it would form a cycle. Returns whether the child is linked now. */
  const link = (parent: KnownElement | undefined, child: KnownElement | undefined): boolean => {
    if (!parent || !child) return false;
    if (parents.get(child)?.includes(parent)) return true;
    if (isWithin(parent, child)) return false;
    append(parents, child, parent);
    append(children, parent, child);
    return true;
  };
  const claim = (parent: KnownElement | undefined, child: KnownElement | undefined): void => {
    if (link(parent, child)) claimed.add(child!);
  };

  const byName = new Map<ElementKey | string, KnownElement>();
  const byKnowledge = new Map<string, KnownElement>();
  for (const element of elements) {
    const { alone, surroundings } = element;
    if (alone.sourceId) byName.set(alone.sourceId, element);
    if (surroundings.knowledge) byKnowledge.set(surroundings.knowledge.id, element);
  }
  for (const element of elements) byName.set(element.alone.key, element);

  for (const element of elements) {
    const { contents, collections } = linksOf(element.entry.record);
    for (const name of contents) claim(element, byName.get(name));
    for (const name of collections) claim(byName.get(name), element);
    for (const id of element.surroundings.knowledge?.children ?? []) claim(element, byKnowledge.get(id));
  }
  for (const element of elements) {
    const { parent, members } = linksOf(element.entry.record);
    if (parent) link(byName.get(parent), element);
    for (const key of members) link(element, byName.get(key));
  }
  return { parents, children, claimed };
}

function append<T>(lists: Map<T, T[]>, key: T, entry: T): void {
  const list = lists.get(key);
  if (list) list.push(entry);
  else lists.set(key, [entry]);
}
