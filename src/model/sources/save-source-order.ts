import { isIsoDateOrEmpty } from '../../base/dates';
import { generateId } from '../../base/ids';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { httpUrlOrEmpty, readAddress } from '../../base/web-address';
import { SOURCE_ORDER_SOURCE } from '../../content/vocabulary/element-provenance';
import type { HistoryRole } from '../../content/vocabulary/element-vocabulary';
import { entryElement, findByAddress } from '../catalogue-import/import-entry';
import { fileElement } from '../edit/assign-category';
import { createElement } from '../edit/create-element';
import { elementView } from '../edit/describe-element';
import { type Draft, withResult } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import { editElement } from '../element/edit-element';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import { type SourceMedium, type SourceOrder, validateSourceOrder } from '../records/source-order';
import { type SourceOrderEntry, sourceOrderAt, sourceOrderRelation } from './source-orders';

export interface SourceOrderInput {
  data: SourceOrder;
  title: string;
  /** A description; only events need it. */
  body?: string;
  /** The start day of an event. */
  start?: string;
  /** The parent of a new entry; an edited one keeps its own. */
  parent?: ElementRef;
  /** The element that proves a fact. */
  original?: ElementRef;
}

type Level = Pick<ElementStandard, 'kind' | 'contentType' | 'lineKind'>;

const LEVELS: Readonly<
  Record<SourceOrder['kind'], Level & { historyRole?: HistoryRole; above?: SourceOrder['kind'] }>
> = {
  topic: { kind: 'collection', contentType: 'note', lineKind: 'contribution' },
  event: { kind: 'event', contentType: 'event', lineKind: 'event', historyRole: 'event', above: 'topic' },
  fact: { kind: 'text', contentType: 'source', lineKind: 'statement', historyRole: 'source', above: 'event' },
};

/** Adds an entry, or changes the given one. */
export function saveSource(draft: Draft, input: SourceOrderInput, editedRef?: ElementRef): ElementRef {
  const sourceOrder = validateSourceOrder(input.data);
  const { kind } = sourceOrder;
  const text = input.title.trim();
  const body = (input.body ?? '').trim();
  if (!text || text.length > 120 || body.length > 4000) refuse('source-title');
  const edited = editedRef && (sourceOrderAt(draft, editedRef) ?? refuse('source-edit'));
  if (edited && edited.data.kind !== kind) refuse('source-edit');

  const { historyRole, above, ...level } = LEVELS[kind];
  const parent = edited?.parent ?? input.parent;
  // What was in a removed entry can still be corrected.
  const isLeft = edited !== undefined && !parent;
  if (above && !isLeft && !(parent && sourceOrderAt(draft, parent)?.data.kind === above)) refuse('source-parent');
  const start = sourceOrder.kind === 'event' ? startOf(sourceOrder.end, body, input.start) : '';
  const original = kind === 'fact' ? (input.original ?? refuse('source-original')) : undefined;
  const sourceVersion = original && versionOf(draft, original, edited);

  const links = [
    ...(above && parent ? [sourceOrderRelation('part-of', parent)] : []),
    ...(original ? [sourceOrderRelation('evidence', original)] : []),
  ];
  if (!edited) {
    const element: ElementStandard = { version: 1, visibility: 'personal', ...level, sourceVersion, relations: links };
    return createElement(draft, 'history', { text, body, start, record: { sourceOrder, element, historyRole } });
  }
  const { relations = [] } = elementView(draft, edited.ref).standard;
  const others = relations.filter(({ source }) => source !== SOURCE_ORDER_SOURCE);
  // Only events have a description and a day here; those of others were written or planned elsewhere.
  editElement(draft, edited.ref, kind === 'event' ? { text, body, start } : { text });
  writeStandard(draft, edited.ref, { ...level, sourceVersion, relations: [...others, ...links] });
  updateRecord(draft, edited.ref, { sourceOrder, historyRole });
  return edited.ref;
}

export const saveSourceOrder = withResult(saveSource);

function startOf(end: string, body: string, start = ''): string {
  const isSound = body !== '' && isIsoDateOrEmpty(start) && !(end && start && end < start);
  return isSound ? start : refuse('source-period');
}

/** The cited version of the original. It stays when the original gets a newer one. */
function versionOf(draft: Draft, original: ElementRef, edited: SourceOrderEntry | undefined): string | undefined {
  if (sourceOrderAt(draft, original)) refuse('source-original');
  const { node, asset, standard } = elementView(draft, original);
  if (!asset && !httpUrlOrEmpty(node.url) && !httpUrlOrEmpty(standard.sourceURI)) refuse('source-original');
  const isSame = edited?.version !== undefined && sameElementRef(edited.original, original);
  return isSame ? edited.version : standard.contentVersion;
}

/** Uses a web address as the original of a fact. An existing element with the address is reused unchanged. */
export function takeOriginal(
  draft: Draft,
  address: string,
  issuer: string,
  medium: SourceMedium,
): { ref: ElementRef; reused: boolean } {
  const url = address.trim();
  const host = url.length <= 1200 && readAddress(url, 'source')?.hostname;
  if (!host) return refuse('source-url');
  const known = findByAddress(draft, url);
  if (known) {
    fileElement(draft, known, 'files');
    return { ref: known, reused: true };
  }
  const kind = medium === 'website' ? 'link' : medium === 'statistic' ? 'data' : medium;
  const title = cutText(issuer.trim() || host, 120);
  const spec = entryElement({ title, url, kind }, `source-original:${generateId()}`);
  return { ref: createElement(draft, 'files', spec), reused: false };
}

export const createSourceOriginal = withResult(takeOriginal);
