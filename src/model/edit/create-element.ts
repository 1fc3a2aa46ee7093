import { isIsoDateOrEmpty, normalizeMoment } from '../../base/dates';
import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { httpUrlOrEmpty } from '../../base/web-address';
import { type FunctionalCategory, isFunctionalCategory } from '../../content/categories/functional-categories';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import { listBoards } from '../board/board-path';
import type { DatedNode } from '../board/stored-dates';
import type { BoardAsset, BoardDocument, NodeKind } from '../board/types';
import { assetUrl, withAsset } from '../files/board-asset';
import type { ElementRef } from '../records/element-ref';
import { type ElementStandard, validateElementStandard } from '../records/element-standard';
import { type FunctionalRecord, namedElements, validateFunctionalRecord } from '../records/functional-record';
import { assignCategory } from './assign-category';
import { type Draft, withResult } from './edit-root';
import { createAtEnd } from './placing/place-at-end';
import { placeNode } from './placing/place-node';
import { updateRecord } from './update-record';

type GivenFields = 'url' | 'moment' | 'start' | 'source' | 'elementPresentation';

/** The fields of a new element. */
export interface ElementSpec extends Partial<Pick<DatedNode, GivenFields>> {
  /** Otherwise it gets a new one. */
  id?: string;
  /** The title. */
  text: string;
  body?: string;
  kind?: NodeKind;
  /** A new file for the element, or the id of an existing one. */
  asset?: BoardAsset;
  assetId?: string;
  record?: FunctionalRecord;
}

/** Creates an element on a board with free space and files it under a category. */
export function createElement(
  draft: Draft,
  category: FunctionalCategory,
  spec: ElementSpec,
  needed: readonly ElementRef[] = [],
): ElementRef {
  const text = spec.text.trim();
  if (!isFunctionalCategory(category) || !text || text.length > 120) refuse('functional-element');
  const record = spec.record && validateFunctionalRecord(spec.record);
  if (!isIsoDateOrEmpty(spec.start)) refuse('functional-date');
  const { body = '', start = '', source = '', elementPresentation } = spec;
  const url = httpUrlOrEmpty(spec.url);
  const moment = normalizeMoment(spec.moment) || undefined;
  const assetId = spec.asset?.id ?? spec.assetId ?? '';
  const file = spec.asset ?? findFile(draft.tree, assetId);
  if (assetId && !file && !assetUrl(assetId)) refuse('functional-asset');

  const kind = spec.kind ?? usualKind(category, url);
  const fields = {
    ...(spec.id && { id: spec.id }),
    text,
    body,
    url,
    start,
    source,
    assetId,
    ...(moment && { moment }),
    ...(elementPresentation && { elementPresentation }),
  };
  // What it refers to stays where it is, too.
  const others = [...needed, ...(record ? namedElements(record) : [])];
  const ref = placeNode(draft, (board) => createAtEnd(board, kind, fields), { needed: others });
  // Files are stored on the board of their element, which may be another one for the new element.
  if (file) draft.changeBoard(ref.boardId, (board) => withAsset(board, file));
  assignCategory(draft, ref, category);
  if (record) updateRecord(draft, ref, record);
  return ref;
}

export const addElement = withResult(createElement);

const KIND_OF_CATEGORY: Partial<Record<FunctionalCategory, NodeKind>> = { tasks: 'task', routines: 'task' };

const usualKind = (category: FunctionalCategory, url: string): NodeKind =>
  KIND_OF_CATEGORY[category] ?? (url ? 'link' : 'note');

function findFile(root: BoardDocument, id: string): BoardAsset | undefined {
  for (const { assets } of listBoards(root)) {
    const file = ownValue(assets, id);
    if (file) return file;
  }
  return undefined;
}

/** Missing fields of a derived element are set by its category. */
export interface DerivedSpec extends Omit<ElementSpec, 'record'> {
  record?: Omit<FunctionalRecord, 'element'> & { element?: Partial<ElementStandard> };
}

const DERIVED_KINDS: Partial<Record<FunctionalCategory, ElementKind>> = {
  finance: 'transaction',
  time: 'event',
  tasks: 'task',
  projects: 'task',
};

/** Creates an element from another one, such as the payment from an invoice. */
export function deriveElement(
  draft: Draft,
  sourceRef: ElementRef,
  category: FunctionalCategory,
  spec: DerivedSpec,
): ElementRef {
  if (!draft.find(sourceRef)) refuse('element-reference');
  const element = validateElementStandard({
    version: 1,
    kind: DERIVED_KINDS[category] ?? 'collection',
    visibility: 'personal',
    ...spec.record?.element,
    sourceRef,
  });
  return createElement(draft, category, { ...spec, record: { ...spec.record, element } });
}

export const createDerivedElement = withResult(deriveElement);
