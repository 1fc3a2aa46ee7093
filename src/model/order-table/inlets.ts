/*
 * Decides which drawers of the library an element belongs to, and which intake order it gets.
 * Drawers can overlap: inletsOfItem returns a set, so one element may be listed under media and
 * sources alike, while inletOfElement settles on a single value by the order of its checks.
 * fillInlets runs inletsOfItem over the rows and then climbs from the documents and media it found
 * to the elements that hold them.
 */
import { ELEMENT_EDITOR_ORIGIN } from '../../content/vocabulary/element-provenance';
import type { IntakeOrder, LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import { elementMediaKind } from '../collection/element-art';
import type { ElementTreeItem } from '../collection/element-tree-item';
import type { ElementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import type { OrderRow } from './order-rows';

/** The library drawers of an element. */
export function inletsOfItem(item: ElementTreeItem, record: FunctionalRecord): ReadonlySet<LibraryMaterial> {
  const { element, mapline, sourceOrder, historyRole, orderMaterial, orderPlacements } = record;
  const inlets = new Set<LibraryMaterial>();
  // Without its children, the kind comes from the element itself and not from what it holds.
  const kind = elementMediaKind({ ...item, children: [] });
  if (kind === 'image' || kind === 'video' || kind === 'audio') inlets.add('media');
  else if (kind === 'pdf' || kind === 'document' || item.media?.src) inlets.add('documents');
  // A post is no source merely for being a link, but the other conditions can still make it one.
  const isPost = mapline?.role === 'post' || element?.contentType === 'article';
  const isSource =
    (kind === 'link' && !isPost) ||
    !!sourceOrder ||
    historyRole === 'source' ||
    element?.contentType === 'source' ||
    mapline?.role === 'source' ||
    element?.importId?.startsWith('source-original:') ||
    orderPlacements?.some(({ desk, hidden }) => desk === 'sources' && !hidden);
  if (isSource) inlets.add('sources');
  // Adds to the drawers found so far and replaces none: a video with the material 'sources' is in
  // both media and sources.
  if (orderMaterial) inlets.add(orderMaterial);
  return inlets;
}

/** The intake order of an element. */
export function inletOfElement({ kind }: ElementTreeItem, { element, sourceOrder }: FunctionalRecord): IntakeOrder {
  const { contentType, lineKind } = element ?? {};
  if (sourceOrder || contentType === 'source' || kind === 'link') return 'sources';
  if (kind === 'audio' || kind === 'video' || kind === 'image') return 'media';
  const isSocial = contentType === 'article' || kind === 'text' || (lineKind === 'contribution' && kind !== 'document');
  return isSocial ? 'social' : 'documents';
}

type Inlets = Readonly<Record<LibraryMaterial, readonly ElementTreeItem[]>>;

/** Sorts elements into the drawers, without archived ones. Folders are listed with the documents and media in them. */
export function fillInlets(rows: readonly Pick<OrderRow, 'item' | 'record' | 'archived'>[]): Inlets {
  const inlets = {
    documents: new Set<ElementTreeItem>(),
    media: new Set<ElementTreeItem>(),
    sources: new Set<ElementTreeItem>(),
  };
  const holders = new Map<ElementKey, ElementTreeItem[]>();
  for (const { item, record, archived } of rows) {
    // Leaving here also keeps an archived folder out of holders, so the climb below can't pass
    // through it to the folders above.
    if (archived) continue;
    for (const inlet of inletsOfItem(item, record)) inlets[inlet].add(item);
    if (!isHolder(item, record)) continue;
    for (const { key } of item.children) holders.set(key, [...(holders.get(key) ?? []), item]);
  }
  // The loop also visits items that are added during it.
  const held = new Set([...inlets.documents, ...inlets.media]);
  // With paper in shelf and shelf in archive, paper adds shelf, and shelf then adds archive. The
  // set visits an item once, so the loop ends even if folders contain each other. Items found only
  // as sources start no climb.
  for (const { key } of held) {
    for (const holder of holders.get(key) ?? []) {
      inlets.documents.add(holder);
      held.add(holder);
    }
  }
  return { documents: [...inlets.documents], media: [...inlets.media], sources: [...inlets.sources] };
}

const isHolder = ({ isCategory, kind, children }: ElementTreeItem, { element }: FunctionalRecord): boolean =>
  isCategory || kind === 'collection' || (children.length > 0 && element?.originSource === ELEMENT_EDITOR_ORIGIN);
