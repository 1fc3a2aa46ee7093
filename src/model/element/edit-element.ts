import {
  addDays,
  type Dated,
  daysBetween,
  daysOfNode,
  isIsoDateOrEmpty,
  localDateOf,
  timeOf,
  utcText,
} from '../../base/dates';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { cutText } from '../../base/text';
import { httpUrlOrEmpty } from '../../base/web-address';
import { DESK_FOLDER_SOURCE } from '../../content/vocabulary/element-provenance';
import { renamePortals } from '../board/all-boards/replace-sub-board';
import { isDefinitionBound } from '../board/node-definition';
import { plainTitle, titleForms, writtenTitle } from '../board/shown-title';
import { storedDates } from '../board/stored-dates';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument, BoardNode } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import { refuseLocked } from '../edit/locked';
import { cleanLabel } from '../edit/naming';
import { autoNameFromBody, type NodePatch, unproven } from '../edit/node-patch';
import { forgetAddress } from '../edit/removing/former-address';
import { updateRecord } from '../edit/update-record';
import { assetUrl } from '../files/board-asset';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { patchMainmap } from '../records/map/mainmap-document';
import { mapEntries } from '../records/map/map-references';
import { EMPTY_STANDARD_RECORD, isStandardDate, type StandardRecord } from '../records/standard-record';
import { isExternal } from './external';
import { datesToStore } from './series';
import { changeStandardRecord, leaveOrder, partsOfBill, recurrenceOf, touchRecord } from './standard-record';
import { isNamedByWords, nameByWords } from './text/name-of-thought';
import { isThought, quoteOf } from './text/place-of-thought';
import { recognizeStructuredBody } from './text/structured-body';
import { parseWorkPass } from './text/work-pass';

/**
 * Changes what an element says: its words, dates, files and looks. All that people do goes through here, and so do programs,
 * function blocks and tools, so that the same follows from the same change. An empty text clears a date. What the app
 * brings in line by itself goes through `adjustNode` of the draft.
 *
 * `facts` is what else a form knows about it: a date and its repetition are one change.
 */
export function editElement(
  draft: Draft,
  ref: ElementRef,
  patch: NodePatch,
  facts: Partial<StandardRecord> = {},
): void {
  const { node, board } = draft.find(ref) ?? refuse('standard-reference-missing');
  if (patch.assetId && !assetUrl(patch.assetId, board)) refuse('functional-asset');
  const written = isDefinitionBound(node)
    ? besideDefinition(node, patch)
    : { ...followWords(node, draft.record(ref), patch), ...followName(node, patch), ...patch };
  const { id: _, submapId: __, ...fields } = written;
  const chosen = { ...storedDates(fields), ...datesOf(storedDates(fields)) };
  const changes: NodePatch = datesToStore(knownIn(draft, ref), chosen, facts.recurrence);
  if (fields.url !== undefined) changes.url = httpUrlOrEmpty(fields.url);

  const others = fields.text === undefined ? [] : otherCardsOfFolder(draft, ref);
  if (changes.url !== undefined) forgetAddress(draft, ref, changes.url);
  write(draft, ref, changes);
  changeStandardRecord(draft, ref, facts);
  if (losesReminder(draft, ref, changes)) draft.adjustNode(ref, { reminderEnabled: false });
  for (const other of others) write(draft, other, { text: fields.text });
  if (fields.text !== undefined) nameRecognized(draft, ref, node.text);
  if ('start' in changes || 'moment' in changes) followDates(draft, ref);
  // The calendar shows nothing without a day, and its form asks for one.
  if (hasDay(node) && !hasDay(draft.find(ref)!.node)) leaveOrder(draft, ref, 'calendar');
  if (draft.find(ref)!.node !== node) touchRecord(draft, ref);
}

const hasDay = (node: BoardNode): boolean => !!storedDates(node).start;

/** An element with what is known about it during an edit. */
export const knownIn = (draft: Draft, ref: ElementRef) => ({
  node: draft.find(ref)!.node,
  record: draft.record(ref),
  standard: draft.standardRecords.get(ref) ?? EMPTY_STANDARD_RECORD,
});

/** The same for screens. */
export const editStandardElement = onRoot(editElement);

type Dates = Pick<Dated, 'moment' | 'start'>;

/** Normalizes the given dates. A moment also sets the day. */
export function datesOf({ moment, start }: Dates): Dates {
  if (!isIsoDateOrEmpty(start) || (moment && !isStandardDate(moment, true))) refuse('standard-date');
  if (!moment) return { ...(moment === '' && { moment: undefined }) };
  const time = Date.parse(moment);
  return { moment: utcText(time), start: start || localDateOf(time) };
}

function write(draft: Draft, ref: ElementRef, changes: NodePatch): void {
  const { board } = draft.find(ref)!;
  const next = changeCard(board, ref.nodeId, changes);
  if (next === board) return;
  if (changes.locked !== false) refuseLocked(draft, ref);
  // Other cards of the same order get its new name, too.
  const others = next.nodes.filter((node, at) => node !== board.nodes[at] && node.id !== ref.nodeId);
  for (const { id: nodeId } of others) refuseLocked(draft, { ...ref, nodeId });
  draft.changeBoard(ref.boardId, () => next);
}

/** Keeps the dates of a card in order, and renames its sub-board, which may have other cards. */
function changeCard(board: BoardDocument, nodeId: string, changes: NodePatch): BoardDocument {
  const former = board.nodes.find(({ id }) => id === nodeId)!;
  const edited = withDatesInOrder(changeFields(former, changes), changes);
  const hasNewText = changes.text !== undefined;
  const node = hasNewText && !changes.elementPresentation ? withoutDisplayName(edited) : edited;
  const { submapId, text } = node;
  const nodes = mapEntries(board.nodes, (entry) => (entry === former ? node : entry));
  const isRenamed = hasNewText || (isDefinitionBound(node) && plainTitle(node) !== plainTitle(former));
  return patched(board, {
    nodes: hasNewText ? renamePortals(nodes, former, text) : nodes,
    maps:
      isRenamed && submapId !== undefined && board.maps
        ? mapEntries(board.maps, (map) => (map.id === submapId ? titled(map, node) : map))
        : board.maps,
  });
}

/**
 * A word or a concept keeps its own title and text. The name and the text that somebody writes instead stand beside them. Its
 * own title is no such name, in whatever language it is shown.
 */
function besideDefinition(node: BoardNode, { text, body, ...others }: NodePatch): NodePatch {
  const { elementPresentation = node.elementPresentation } = others;
  const label = text === undefined ? '' : cleanLabel(text);
  const isOwn = titleForms(writtenTitle({ ...node, elementPresentation: undefined })).includes(label);
  return {
    ...others,
    ...(body !== undefined && { personalNotes: body }),
    ...(label && {
      elementPresentation: isOwn
        ? elementPresentation && patched(elementPresentation, { name: undefined })
        : { ...(elementPresentation ?? DEFAULT_ELEMENT_PRESENTATION), name: label },
    }),
  };
}

/** A thought of the reading desk is called by its words until somebody names it, wherever these are changed. */
function followWords(node: BoardNode, { element }: FunctionalRecord, patch: NodePatch): NodePatch {
  const { body } = storedTexts(patch);
  if (body === undefined || !element || !isThought(element)) return {};
  const quote = quoteOf(element);
  return isNamedByWords(node.text, storedTexts(node).body, quote) ? { text: nameByWords(body, quote) } : {};
}

/** A work pass also has the name as its title, and would bring back the former one when it's saved. */
function followName(node: BoardNode, { text }: NodePatch): NodePatch {
  const pass = text?.trim() ? recognizeStructuredBody(node) : undefined;
  const renamed = pass?.kind === 'dopus' && parseWorkPass({ ...pass.work, title: cutText(text!, 120) });
  return renamed ? { body: JSON.stringify(renamed) } : {};
}

/** Fields that bind a node to a definition or a subject: they can't be changed. */
const BINDING_FIELDS = ['officialDefinitionId', 'functionModelId', 'dictra', 'definitionLocale', 'noteFor'] as const;
/** Fields that a bound node takes from its definition. */
const DEFINED_FIELDS = ['text', 'body', 'source', 'word', 'ruvKind'] as const;

/** Changes the fields of a node, and those that depend on them. */
function changeFields(node: BoardNode, patch: NodePatch): BoardNode {
  const changes = storedTexts(storedDates({ ...patch } as Partial<BoardNode>));
  for (const field of BINDING_FIELDS) delete changes[field];
  if (isDefinitionBound(node)) for (const field of DEFINED_FIELDS) delete changes[field];
  const { elementPresentation } = changes;
  if (elementPresentation) {
    changes.elementPresentation = reuseIfEqual(node.elementPresentation, elementPresentation);
  }

  const isChanged = (field: keyof BoardNode) => field in changes && changes[field] !== node[field];
  if (node.autoNamed) {
    if (isChanged('text')) changes.autoNamed = false;
    else if (changes.body !== undefined && changes.text === undefined) changes.text = autoNameFromBody(changes.body);
  }
  const days = daysOfNode(storedDates(node));
  // Where a day is chosen together with an hour, the last day isn't shown: what lasts some days moves as a whole.
  const isMoved = !!changes.start && 'moment' in changes && !('end' in changes);
  if (isMoved && days.start && days.end) changes.end = addDays(changes.start!, daysBetween(days.start, days.end));
  const isOnOtherDay = (['start', 'end'] as const).some((field) => field in changes && changes[field] !== days[field]);
  const losesMoment = !('moment' in changes) && isOnOtherDay;
  if (losesMoment && node.moment) Object.assign(changes, { ...days, ...changes, moment: '' });
  if (losesMoment && node.reminderEnabled) changes.reminderEnabled = false;
  if (node.ruvEvidence && (isChanged('text') || isChanged('body') || isChanged('source'))) {
    changes.ruvEvidence = unproven(node.ruvEvidence, changes.source ?? node.source, isChanged('source'));
  }
  if (changes.group === '') changes.ruvGroup = '';
  return patched(node, changes);
}

/** An end before the start is invalid, so the date that wasn't edited is set to the other one. */
function withDatesInOrder(node: BoardNode, changes: NodePatch): BoardNode {
  const { start, end } = storedDates(node);
  if (!start || !end || end >= start) return node;
  return 'start' in changes ? { ...node, end: start } : { ...node, start: end };
}

/** A name from an earlier renaming would hide the new text. */
function withoutDisplayName(node: BoardNode): BoardNode {
  const { elementPresentation } = node;
  return patched(node, {
    elementPresentation: elementPresentation && patched(elementPresentation, { name: undefined }),
  });
}

function titled(board: BoardDocument, portal: BoardNode): BoardDocument {
  const { mainmap } = board;
  if (isDefinitionBound(portal)) {
    return { ...board, mainmap: patchMainmap(mainmap, { ownerName: portal.elementPresentation?.name }, 'black') };
  }
  const title = cutText(portal.text, 120);
  return patched(board, { title, mainmap: mainmap?.ownerName ? { ...mainmap, ownerName: title } : mainmap });
}

/**
 * The time for which an element was planned before would hide its new date. What comes from elsewhere has no other date of the
 * person's, unless it comes with it just now.
 */
function followDates(draft: Draft, ref: ElementRef): void {
  const record = draft.record(ref);
  const { start, moment } = storedDates(draft.find(ref)!.node);
  const at = isExternal(record) && !draft.isNew(ref) ? moment : undefined;
  if (at || record.orderTable)
    updateRecord(draft, ref, { orderTable: start ? { day: start, ...(at && { at }) } : undefined });
}

/** A folder of the reading desk has two cards on the free canvas, its own and that of its map, which share its name. */
function otherCardsOfFolder(draft: Draft, ref: ElementRef): readonly ElementRef[] {
  const isFolder = (other: ElementRef) => draft.record(other).element?.originSource === DESK_FOLDER_SOURCE;
  const folder = draft.record(ref).functionalMap?.context;
  if (folder) return isFolder(folder) ? [folder] : [];
  return isFolder(ref) ? draft.records.find(({ functionalMap }) => sameElementRef(functionalMap?.context, ref)) : [];
}

/** The payment and the due date of a bill are called as its file, until they get a name of their own. */
function nameRecognized(draft: Draft, ref: ElementRef, former: string): void {
  const [file, ...recognized] = partsOfBill(draft, ref);
  if (!sameElementRef(file, ref)) return;
  const { text } = draft.find(ref)!.node;
  for (const part of recognized) if (draft.find(part)!.node.text === former) draft.adjustNode(part, { text });
}

/** Whether its reminder would never come, but stand there as if it did. What repeats reminds again on its next date. */
function losesReminder(draft: Draft, ref: ElementRef, changes: NodePatch): boolean {
  const { moment, reminderEnabled } = storedDates(draft.find(ref)!.node);
  if (!reminderEnabled || !moment) return !!reminderEnabled;
  if (!('moment' in changes) || 'reminderEnabled' in changes) return false;
  return recurrenceOf(knownIn(draft, ref)) === 'none' && timeOf(moment) <= Date.now();
}
