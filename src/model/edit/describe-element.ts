import { isSameTime, momentOrStart } from '../../base/dates';
import { ownValue } from '../../base/lookup';
import { memoizeLatest, memoizeWeak } from '../../base/memoize';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import type { MaplineRole } from '../../content/categories/mapline-names';
import type { ContentType, ElementKind, FactProperty } from '../../content/vocabulary/element-vocabulary';
import { storedDates } from '../board/stored-dates';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardAsset, BoardDocument, BoardNode } from '../board/types';
import { elementKindOf } from '../files/element-kind';
import type { ElementFact } from '../records/element-fact';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { type ElementStandard, elementAddress, MOST_FACTS, recordSource } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { type Elements, elementsOf, entryRef } from './element-index';

type ElementCapability = 'read' | 'view' | 'play' | 'open' | 'group' | 'schedule' | 'task' | 'calculate';

/** The merged data of an element: its stored standard, completed from its node and its records. */
export interface ElementView {
  id: ElementKey;
  ref: ElementRef;
  node: BoardNode;
  board: BoardDocument;
  asset?: BoardAsset;
  standard: ElementStandard;
  kind: ElementKind;
  contentType?: ContentType;
  capabilities: readonly ElementCapability[];
}

type Place = Pick<BoardTreeEntry, 'node' | 'board'>;

export function describeElement(root: BoardDocument, ref: ElementRef): ElementView {
  return elementView(elementsOf(root), ref);
}

/** The same during an edit. */
export function elementView(elements: Elements, ref: ElementRef): ElementView {
  const entry = elements.find(ref) ?? refuse('element-reference');
  const record = elements.record(ref);
  const source = (record.element?.sourceRef && elements.find(record.element.sourceRef)) ?? entry;
  return viewsOn(entry.board)(entry.node, record, source.node, source.board);
}

/** Kept with the board: an element that kept it would keep an older project in memory. */
const viewsOn = memoizeWeak((board: BoardDocument) =>
  memoizeLatest((node: BoardNode, record: FunctionalRecord, sourceNode: BoardNode, sourceBoard: BoardDocument) =>
    makeView(node, board, record, sourceNode, sourceBoard),
  ),
);

function makeView(
  node: BoardNode,
  board: BoardDocument,
  record: FunctionalRecord,
  sourceNode: BoardNode,
  sourceBoard: BoardDocument,
): ElementView {
  const ref = entryRef({ node, board });
  const id = elementKey(ref);
  const asset = assetOf({ node, board });
  const stored = record.element;
  const contentType = stored?.contentType ?? (record.mapline?.role && CONTENT_OF_ROLE[record.mapline.role]);
  const standard: ElementStandard = {
    version: 1,
    kind: elementKindOf(node, asset),
    visibility: 'personal',
    ...originOf({ node: sourceNode, board: sourceBoard }),
    ...stored,
    ...(contentType && { contentType }),
    facts: factsOf(id, node, record, contentType),
  };
  return {
    id,
    ref,
    node,
    board,
    ...(asset && { asset }),
    standard,
    kind: standard.kind,
    ...(contentType && { contentType }),
    capabilities: capabilitiesOf(node, asset, standard),
  };
}

const assetOf = ({ node, board }: Place) => ownValue(board.assets, node.assetId);

const CONTENT_OF_ROLE: Readonly<Partial<Record<MaplineRole, ContentType>>> = {
  book: 'book',
  magazine: 'book',
  article: 'article',
  product: 'product',
  transaction: 'transaction',
  commitment: 'transaction',
  event: 'event',
  source: 'source',
};

/** Nodes accept longer texts and control characters, so derived values are cut and cleaned to be storable. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: finding them is its purpose
const asProvenance = (text: string) => text.replace(/[\0-\x08\x0b-\x1f]/g, ' ');

function originOf(entry: Place): Pick<ElementStandard, 'sourceURI' | 'originSource'> {
  const { node } = entry;
  const asset = assetOf(entry);
  const url = node.url.length <= 1200 ? node.url : '';
  const sourceURI = asProvenance(url || (asset ? `korvo:asset:${asset.id}` : elementAddress(entryRef(entry))));
  return { sourceURI, originSource: cutText(asProvenance(node.source) || sourceURI, 500) };
}

/** The stored facts, together with values from the element's functional record. */
function factsOf(
  id: ElementKey,
  node: BoardNode,
  record: FunctionalRecord,
  contentType: ContentType | undefined,
): readonly ElementFact[] {
  const facts = [...(record.element?.facts ?? [])];
  const firstOf = (property: FactProperty) => facts.find((fact) => fact.property === property);

  const mirror = (property: FactProperty, value: string | number | undefined, unit?: string) => {
    if (value === undefined || value === '') return;
    const known = firstOf(property);
    if (known?.value === value && (!unit || !known.unit || known.unit === unit)) return;
    const fact: ElementFact = {
      property,
      value,
      origin: 'user',
      confirmed: true,
      source: recordSource(id),
      ...(unit && { unit }),
    };
    if (known) facts[facts.indexOf(known)] = fact;
    else if (facts.length < MOST_FACTS) facts.push(fact);
  };

  if (contentType === 'transaction' || contentType === 'product') {
    // A payment recognised by its price has its amount as a fact already.
    const hasPrice = contentType === 'product' || (!firstOf('amount') && firstOf('price')?.value === record.amount);
    mirror(hasPrice ? 'price' : 'amount', record.amount, record.currency);
    mirror('currency', record.currency);
    mirror('quantity', record.quantity);
    mirror('direction', record.direction);
  }
  if (contentType === 'event') {
    const date = momentOrStart(storedDates(node));
    const known = firstOf('eventAt') ?? firstOf('dueAt');
    if (!isSameTime(known?.value as string | undefined, date)) mirror('eventAt', date);
  }
  for (const property of ['author', 'language', 'publisher', 'publishedAt'] as const) {
    const value = record.mapline?.fields?.[property];
    if (!value || firstOf(property) || facts.length >= MOST_FACTS) continue;
    facts.push({ property, value, origin: 'user', confirmed: true });
  }
  return facts;
}

function capabilitiesOf(
  node: BoardNode,
  asset: BoardAsset | undefined,
  { kind, facts = [] }: ElementStandard,
): ElementCapability[] {
  const knows = (...properties: FactProperty[]) => facts.some(({ property }) => properties.includes(property));
  const hasPrice = facts.some(
    ({ property, value }) => (property === 'amount' || property === 'price') && typeof value === 'number',
  );
  const offers: Record<ElementCapability, boolean> = {
    read: kind === 'document',
    view: kind === 'image',
    play: kind === 'audio' || kind === 'video',
    open: !!node.url || !!asset,
    group: kind === 'collection',
    schedule: kind === 'event' || !!node.start || !!node.moment || knows('dueAt', 'eventAt'),
    task: kind === 'task',
    calculate: kind === 'transaction' || kind === 'measurement' || (hasPrice && knows('currency')),
  };
  return (Object.keys(offers) as ElementCapability[]).filter((capability) => offers[capability]);
}
