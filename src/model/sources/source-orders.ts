import { dateOfNode } from '../../base/dates';
import { memoizeWeak } from '../../base/memoize';
import { PACKAGE_CITATION_SOURCE, SOURCE_ORDER_SOURCE } from '../../content/vocabulary/element-provenance';
import { storedDates } from '../board/stored-dates';
import type { BoardDocument, BoardNode } from '../board/types';
import { type ElementEntry, type Elements, elementEntries, elementsOf } from '../edit/element-index';
import { type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import { functionalRecordOf } from '../records/functional-workspace';
import type { SourceEvent, SourceFact, SourceOrder } from '../records/source-order';

/** A topic, one of its events, or a fact that proves an event. */
export interface SourceOrderEntry<Data extends SourceOrder = SourceOrder> {
  ref: ElementRef;
  node: BoardNode;
  data: Data;
  /** The topic of an event, or the event of a fact. */
  parent?: ElementRef;
  /** The element from which a fact was taken, and its version at that time. */
  original?: ElementRef;
  version?: string;
}

type LinkType = 'part-of' | 'evidence';

/** The relation to the entry above, or from a fact to its original. */
export function sourceOrderRelation(type: LinkType, target: ElementRef): ElementRelation {
  return { type, target, origin: 'user', confirmed: true, source: SOURCE_ORDER_SOURCE };
}

export function sourceOrderTarget(
  relations: readonly ElementRelation[] | undefined,
  type: LinkType,
): ElementRef | undefined {
  return relations?.find((link) => link.type === type && link.confirmed && link.source === SOURCE_ORDER_SOURCE)?.target;
}

/** Returns the source entry of an element, if it is one. */
export function sourceOrderAt(elements: Elements, ref: ElementRef): SourceOrderEntry | undefined {
  const node = elements.find(ref)?.node;
  return node && entryOf({ ref, node, record: elements.record(ref) });
}

function entryOf({ ref, node, record }: Pick<ElementEntry, 'ref' | 'node' | 'record'>): SourceOrderEntry | undefined {
  const { sourceOrder: data, element } = record;
  if (!data) return undefined;
  const parent = sourceOrderTarget(element?.relations, 'part-of');
  const original = sourceOrderTarget(element?.relations, 'evidence');
  return { ref, node, data, parent, original, version: element?.sourceVersion };
}

export const listSourceOrders = memoizeWeak((root: BoardDocument): readonly SourceOrderEntry[] =>
  elementEntries(root).flatMap((entry) => entryOf(entry) ?? []),
);

/** What lies in no other entry: the topics, and what was in one that is removed. Facts that came with a work belong to that. */
export function uppermostSources(root: BoardDocument): readonly SourceOrderEntry[] {
  const entries = listSourceOrders(root);
  const known = new Set(entries.map(({ ref }) => elementKey(ref)));
  const isOfWork = (ref: ElementRef) => functionalRecordOf(root, ref).element?.originSource === PACKAGE_CITATION_SOURCE;
  return entries.filter(({ ref, parent }) => !(parent && known.has(elementKey(parent))) && !isOfWork(ref));
}

const isOfKind =
  <Data extends SourceOrder>(kind: Data['kind'], parent: ElementRef) =>
  (entry: SourceOrderEntry): entry is SourceOrderEntry<Data> =>
    entry.data.kind === kind && sameElementRef(entry.parent, parent);

/** The events of a topic by date; those without one come last. */
export function sourceEventsOf(
  entries: readonly SourceOrderEntry[],
  topic: ElementRef,
): readonly SourceOrderEntry<SourceEvent>[] {
  const dateOf = ({ node }: SourceOrderEntry) => dateOfNode(storedDates(node)) || '9999';
  return entries
    .filter(isOfKind<SourceEvent>('event', topic))
    .sort((a, b) => dateOf(a).localeCompare(dateOf(b)) || a.node.text.localeCompare(b.node.text));
}

export function sourceFactsOf(
  entries: readonly SourceOrderEntry[],
  event: ElementRef,
): readonly SourceOrderEntry<SourceFact>[] {
  return entries.filter(isOfKind<SourceFact>('fact', event));
}

interface SourceOrderChain {
  topic: ElementRef;
  event?: ElementRef;
  fact?: ElementRef;
}

/** The entries from the topic down to an entry; nothing when one of them is missing. */
export function sourceOrderChain(root: BoardDocument, ref: ElementRef): SourceOrderChain | undefined {
  const elements = elementsOf(root);
  const entry = sourceOrderAt(elements, ref);
  const above = entry?.parent && sourceOrderAt(elements, entry.parent);
  switch (entry?.data.kind) {
    case 'topic':
      return { topic: ref };
    case 'event':
      return above?.data.kind === 'topic' ? { topic: above.ref, event: ref } : undefined;
    case 'fact': {
      const chain = above?.data.kind === 'event' ? sourceOrderChain(root, above.ref) : undefined;
      return chain && { ...chain, fact: ref };
    }
  }
  return undefined;
}
