import { isHexColor } from '../../base/checks';
import { isSameTime, momentOrStart } from '../../base/dates';
import { once } from '../../base/memoize';
import { httpUrlOrEmpty } from '../../base/web-address';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import type { KnowledgeEntry } from '../../content/knowledge/entry';
import { SERIES_VIDEOS, seriesVideoConceptId, seriesVideoPath } from '../../content/library/series-videos';
import type { ItemKind } from '../../content/texts/kinds/media-kind-labels';
import type { FactProperty } from '../../content/vocabulary/element-vocabulary';
import { usualMotif } from '../board/node-motif';
import { storedDates } from '../board/stored-dates';
import { storedTexts } from '../board/stored-texts';
import type { BoardAsset, BoardNode } from '../board/types';
import { findAtlasVolume, findLibraryPacket } from '../catalogue/library';
import { OWN_SITE_COVER, OWN_SITE_ENTRY } from '../catalogue/own-site';
import type { ElementEntry } from '../edit/element-index';
import { elementDisplayName } from '../edit/naming';
import { asPlanned, isNotedAppointment, isPlanned, timingOf } from '../element/due';
import { isExternal, originAddress } from '../element/external';
import { listWithFacts } from '../element/list-facts';
import { isArchived, isDone, isPaid, isStarred } from '../element/marks';
import { priceOf } from '../element/price';
import { isTask } from '../element/task';
import { quoteOf } from '../element/text/place-of-thought';
import { readableSource } from '../element/text/readable-source';
import { elementKindOf } from '../files/element-kind';
import { sourceCoverUrl } from '../pictures/covers';
import { isSystemIcon, systemIconUrl } from '../pictures/icon-paths';
import { type FunctionalRecord, isOfEditor, isRecognizedEvent, isRecognizedRecord } from '../records/functional-record';
import { bareEntryId } from '../records/import-id';
import { saysMoreThanLink, standardCategoryOf } from '../standard-orders/standard-category';
import { resolveElementCover } from './element-cover';
import type { ElementTreeItem } from './element-tree-item';
import { knowledgeEntryOf } from './known-items';

/** Further inputs for creating an item. */
interface Surroundings {
  file: BoardAsset | undefined;
  /** The knowledge entry of the element. */
  knowledge: KnowledgeEntry | undefined;
}

/** The visible tree or the complete one: an element may have different children in each. */
export type TreeForm = 'collection' | 'full';

export interface KnownElement {
  /** Without its board: that would keep an older project in memory, and through its elements all later ones. */
  entry: Omit<ElementEntry, 'board' | 'path'>;
  assets: ElementEntry['board']['assets'];
  /** An order is called like its board. */
  name: string;
  surroundings: Surroundings;
  /** The item without children. */
  alone: ElementTreeItem;
  withChildren: Partial<Record<TreeForm, ElementTreeItem>>;
}

const knownElements = new WeakMap<BoardNode, KnownElement>();

/** Cached, so that an edit only recomputes the changed element. */
export function knownElement(entry: ElementEntry, surroundings: Surroundings): KnownElement {
  const before = knownElements.get(entry.node);
  const isKnown = before && before.surroundings.knowledge === surroundings.knowledge && isAlike(before, entry);
  if (isKnown) return before;
  const { board, path: _, ...own } = entry;
  const alone = itemOf(entry, surroundings.file);
  const name = elementDisplayName(entry.node, board);
  const known: KnownElement = { entry: own, assets: board.assets, name, surroundings, alone, withChildren: {} };
  knownElements.set(entry.node, known);
  return known;
}

/** Entries are recreated when anything on their board has changed. */
const isAlike = (
  { entry: known, assets, name }: KnownElement,
  { key, node, record, standard, categories, board }: ElementEntry,
): boolean =>
  known.key === key &&
  known.record === record &&
  known.standard === standard &&
  known.categories === categories &&
  assets === board.assets &&
  name === elementDisplayName(node, board);

/** Returns the same item as before, unless the element or one of its children has changed. */
export function treeItem(
  { alone, withChildren }: KnownElement,
  children: readonly ElementTreeItem[],
  form: TreeForm,
): ElementTreeItem {
  if (children.length === 0) return alone;
  const known = withChildren[form];
  const isKnown =
    known?.children.length === children.length && children.every((child, at) => child === known.children[at]);
  if (isKnown) return known;
  const item = { ...alone, children };
  withChildren[form] = item;
  return item;
}

function itemOf(entry: ElementEntry, file: BoardAsset | undefined): ElementTreeItem {
  const { node, board, ref, key, record, categories } = entry;
  const { element } = record;
  const kind = kindOf(entry, file);
  const sourceId = bareEntryId(element?.importId) || undefined;
  const url = httpUrlOrEmpty(node.url) || httpUrlOrEmpty(originAddress(record)) || undefined;
  const textOrder = textOrderOf(entry, kind);
  const isOwn = record.personalCategory || isOfEditor(record);
  const isOfLibrary = !!sourceId && (!!findAtlasVolume(sourceId) || !!findLibraryPacket(sourceId));
  return {
    node,
    ref,
    key,
    title: elementDisplayName(node, board) || file?.name || '',
    quote: quoteOf(element),
    kind,
    textOrder,
    keywords: keywordsOf(node, record),
    sourceId,
    source: readableSource(element?.originSource ?? node.source) || undefined,
    url,
    authorColor: isOwn && isHexColor(node.fill) ? node.fill : undefined,
    isBib: isOfLibrary || categories.includes('bib'),
    isMapline: !!record.personalMapline,
    cover: coverOf(entry, kind, sourceId, url) ?? drawingOf(textOrder),
    media: file && { src: file.src, mime: file.mime, name: file.name },
    isCategory: !!record.personalCategory,
    favorite: isStarred(entry),
    isArchived: isArchived(entry),
    isDone: isDone(node),
    price: priceOf(entry),
    isPaid: isPaid(entry),
    location: record.place || factsOf(record, 'location')[0],
    ...datesOfItem(entry),
    children: [],
  };
}

/** Lists call a text what it is for the person. */
function kindOf(entry: ElementEntry, file: BoardAsset | undefined): ItemKind {
  const { node, record } = entry;
  if (record.mapline?.role === 'reminder') return 'reminder';
  const kind = record.element?.kind ?? elementKindOf(node, file);
  const isText =
    kind === 'text' ||
    (node.kind === 'list' && isChecklist(node)) ||
    (kind === 'link' && !isExternal(record) && saysMoreThanLink(entry));
  if (!isText) return kind;
  if (isTask(entry)) return 'task';
  return isNotedAppointment(entry) ? 'event' : 'text';
}

function textOrderOf(entry: ElementEntry, kind: ItemKind): StandardOrderKey | undefined {
  // A text with a day is an event, unless its record says more, such as an amount.
  if ((kind !== 'text' && kind !== 'event') || isExternal(entry.record)) return undefined;
  const order = standardCategoryOf('inbox', entry);
  if (order !== 'inbox' && order !== 'calendar' && order !== 'tasks') return order;
  // A thought that one has had on some day is still a note.
  return kind === 'text' ? 'notes' : 'calendar';
}

/** Whether the lines of a text have boxes to tick. */
export const isChecklist = (node: BoardNode): boolean => /^\[[ x]\] /m.test(storedTexts(node).body);

const factsOf = ({ element }: FunctionalRecord, ...properties: FactProperty[]): string[] =>
  (element?.facts ?? []).flatMap(({ property, value }) => (properties.includes(property) ? String(value) : []));

function keywordsOf(node: BoardNode, record: FunctionalRecord): string[] {
  const words = [...factsOf(record, 'topic', 'location'), ...node.tags.split(/[,;\n]/)];
  return [...new Set(words.map((word) => word.trim()))].filter((word) => word !== '');
}

const DATE_FACT_PROPERTIES: readonly FactProperty[] = [
  'publishedAt',
  'eventAt',
  'dueAt',
  'issuedAt',
  'fileCreatedAt',
  'fileModifiedAt',
  'referenceDate',
  'editorialDate',
];

/** Kinds of dates on which something happens, and until which something is to be done. */
export const HAPPENING = /^(eventAt|event|appointment)$/i;
export const DUE = /^(dueAt|due|deadline)$/i;

/**
 * The date on which it happens or is due may only be stated about it, as in a file. That counts as long as the person has set
 * no other.
 */
function datesOfItem(entry: ElementEntry): Pick<ElementTreeItem, 'timing' | 'times'> {
  const times = timesOf(entry);
  const timing = timingOf(entry);
  const { value = '' } = times.find(({ kind }) => HAPPENING.test(kind) || DUE.test(kind)) ?? {};
  const isChosen = isPlanned(entry) || (momentOrStart(timing) && !isExternal(entry.record));
  if (!value || isChosen) return { timing, times };
  return { timing: { ...(value.length === 10 ? { start: value } : { moment: value }), recurrence: 'none' }, times };
}

/** Dates from facts, and the element's own date if no fact contains it. */
function timesOf(entry: ElementEntry): readonly { kind: string; value: string }[] {
  const { node, record } = entry;
  const { element, mapline } = record;
  const times = (element?.facts ?? []).flatMap(({ property, value }) =>
    DATE_FACT_PROPERTIES.includes(property) && typeof value === 'string' ? { kind: property, value } : [],
  );
  const own = momentOrStart(isExternal(record) ? storedDates(node) : asPlanned(entry).node);
  // The person may have moved an event that was recognised in a file, or taken its date away.
  if (own && times[0] && isRecognizedRecord(record)) return [{ kind: times[0].kind, value: own }];
  if (!own && isRecognizedEvent(record)) return [];
  if (!own || times.some(({ value }) => isSameTime(value, own))) return times;
  const isEvent = mapline?.role === 'event' || element?.kind === 'event';
  return [...times, { kind: isTask(entry) ? 'dueAt' : isEvent ? 'eventAt' : 'referenceDate', value: own }];
}

/** What only one list knows looks like that list: a contact is no text like others. */
const drawingOf = (order: StandardOrderKey | undefined): string | undefined =>
  order && listWithFacts(order) && systemIconUrl(standardOrderDefinition(order)!.motif);

const videoPictures = once(
  (): ReadonlyMap<string, string> =>
    new Map(SERIES_VIDEOS.map(({ id }) => [seriesVideoConceptId(id), seriesVideoPath(id, 'webp')])),
);

function knowledgeCover(entry: ElementEntry): string | undefined {
  const art = knowledgeEntryOf(entry)?.art;
  return art && sourceCoverUrl(art);
}

function coverOf(entry: ElementEntry, kind: ItemKind, sourceId = '', url = ''): string | undefined {
  const { node } = entry;
  const { motif, cover } = node.elementPresentation ?? {};
  // Files that were added on a map carry the symbol of their kind, which nobody has chosen. Photos show themselves.
  const showsFile = node.assetId && (node.kind === 'image' || motif === usualMotif(node));
  if (motif && !cover && !showsFile && isSystemIcon(motif)) return systemIconUrl(motif);
  return (
    resolveElementCover(entry) ??
    (kind === 'link' && url === OWN_SITE_ENTRY.url ? OWN_SITE_COVER : undefined) ??
    videoPictures().get(sourceId) ??
    (findLibraryPacket(sourceId) ?? findAtlasVolume(sourceId))?.cover ??
    knowledgeCover(entry)
  );
}
