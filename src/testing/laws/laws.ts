import { isDeepStrictEqual } from 'node:util';
import { expect } from 'vitest';
import { clockOfNode, dateOfNode, isOnDays, localDateOf, timeOf } from '../../base/dates';
import { mapElementRefs } from '../../model/board/all-boards/map-element-refs';
import { tidyProject } from '../../model/board/all-boards/tidy-project';
import { listBoards } from '../../model/board/board-path';
import { isDefinitionBound } from '../../model/board/node-definition';
import { isFurtherCard } from '../../model/board/order-cards';
import { translatedTitle } from '../../model/board/shown-title';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import { categoryListItems } from '../../model/collection/category-items';
import { boardTreeToGraph } from '../../model/convert/board-tree-to-graph';
import { graphToBoardTree } from '../../model/convert/graph-to-board-tree';
import { stripProjectCore } from '../../model/convert/strip-core';
import { deskFoldersOf } from '../../model/desk/desk-folders';
import { deskStateOf } from '../../model/desk/desk-store';
import { type ElementEntry, elementEntries, elementEntry, findElement } from '../../model/edit/element-index';
import { elementTitle } from '../../model/edit/naming';
import { dueDatesOf } from '../../model/edit/removing/remove-nodes';
import { strayStorage } from '../../model/edit/storage-boards';
import { isCalledOff, isPendingIn } from '../../model/element/archived-orders';
import { toggleDone } from '../../model/element/done';
import { type DatedEntry, elementDueAt, entryOn, isPending, isPlanned } from '../../model/element/due';
import { isExternal } from '../../model/element/external';
import { elementId } from '../../model/element/kept-refs';
import { isArchived, isPaid, isSettled, setPaid } from '../../model/element/marks';
import { isOwn } from '../../model/element/own';
import { canBePaid, priceOf } from '../../model/element/price';
import { recurrenceOf } from '../../model/element/standard-record';
import { isTask } from '../../model/element/task';
import { categoryOfMime } from '../../model/files/category-of-type';
import { uploadedFile } from '../../model/files/uploaded-file';
import { validateGraph } from '../../model/graph/validate-graph';
import { routeElement } from '../../model/intake/route-element';
import { upcomingDatedEntries } from '../../model/map/tree-queries';
import { buildAgendaModel } from '../../model/order-table/agenda-rows';
import { buildOrderBoard } from '../../model/order-table/order-board';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { isRecognizedEvent, isRecognizedRecord } from '../../model/records/functional-record';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { contentsLostWith } from '../../model/removing/removed-orders';
import { listStandardOrder } from '../../model/standard-orders/list-standard-order';
import { collectReminderItems } from '../../model/standard-orders/reminder-items';
import { isExcludedFromStandardOrders } from '../../model/standard-orders/standard-orders';
import { applyDifference, differenceOf } from '../../model/store/difference';
import { datedTimelineEntries } from '../../model/time/dated-entries';
import { findElements } from '../../workspace/search/find-elements';
import { boardOf } from '../boards';
import { WRITTEN } from './hand';
import { partsOfBills } from './kinship';
import { REMEMBERED_LISTS } from './lists';

// What is true of every project after every change.

/** As it comes back from the database or from a file. */
export const stored = <T>(value: T): T => JSON.parse(JSON.stringify(value));

/** All that people can see: not the graph, the time of the last change, nor words, which follow the texts. */
export const seen = (root: BoardDocument): string =>
  JSON.stringify({ ...stripProjectCore(root), updatedAt: '' }, function (this: Partial<BoardNode>, field, value) {
    return field === 'word' && !isDefinitionBound(this) ? undefined : value;
  });

/** Quicker than `expect`, which then says what differs. */
export function same(one: unknown, other: unknown, law: string): void {
  if (one === other || isDeepStrictEqual(one, other)) return;
  const readable = (value: unknown) => (typeof value === 'string' && value.startsWith('{') ? JSON.parse(value) : value);
  expect(readable(one), `${law}\n${firstDifference(readable(one), readable(other))}\n`).toEqual(readable(other));
}

/** Where two values differ, and how. */
export function firstDifference(one: unknown, other: unknown, path = ''): string {
  const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
  const name =
    isRecord(one) &&
    isRecord(other) &&
    Object.keys({ ...one, ...other }).find((key) => !isDeepStrictEqual(one[key], other[key]));
  if (name)
    return firstDifference(
      (one as Record<string, unknown>)[name],
      (other as Record<string, unknown>)[name],
      `${path}.${name}`,
    );
  return `${path}: ${JSON.stringify(one)?.slice(0, 300)}, expected ${JSON.stringify(other)?.slice(0, 300)}`;
}

export function none(faults: readonly string[], law: string): void {
  if (faults.length > 0) throw new Error([law, ...faults.slice(0, 5)].join('\n'));
}

/** References to elements that aren't there. */
function lostRefs(root: BoardDocument): readonly string[] {
  const lost = new Set<string>();
  mapElementRefs(root, (ref) => {
    if (!findElement(root, ref)) lost.add(elementKey(ref));
    return ref;
  });
  return [...lost];
}

/** The project is sound, and all that is remembered about it is true. */
export function checkProject(root: BoardDocument): void {
  // Nothing that is remembered by identity helps with a copy.
  const copy = structuredClone(root);
  same(validateBoardTree(copy), root, 'it is valid');
  same(boardTreeToGraph(root), boardTreeToGraph(copy), 'the graph equals a new one');
  none(lostRefs(root), 'references lead somewhere');
  same(strayStorage(root), undefined, 'storage boards continue the first board');
  const lists = Object.entries(REMEMBERED_LISTS);
  const shown = lists.map(([, list]) => list(root));
  // Some functions remember their last result, whatever the project was. It must not help either.
  const other = boardOf('other', []);
  for (const [, list] of lists) list(other);
  for (const [at, [name, list]] of lists.entries()) same(shown[at], list(copy), `the list equals a new one: ${name}`);
}

/** What one list shows, the others that are asked for it show as well. */
export function checkLists(root: BoardDocument): void {
  const today = localDateOf(Date.now());
  const agenda = new Set(buildAgendaModel(root, today).agenda.map(({ item }) => item.key));
  const [tasks, files] = (['tasks', 'files'] as const).map(
    (order) => new Set(listStandardOrder(root, order).map(({ key }) => key)),
  );
  const missing: string[] = [];
  for (const entry of elementEntries(root)) {
    const { key, node, record } = entry;
    if (isArchived(entry) || !isOwn(root, entry)) continue;
    const need = (list: string, isThere: boolean | undefined) => {
      if (!isThere) missing.push(`${list}: ${node.text} ${JSON.stringify([key, node.kind, record])}`);
    };
    const isListed = !isExcludedFromStandardOrders(entry);
    if (isTask(entry) && isPendingIn(root, entry)) need('agenda', agenda.has(key));
    if (isTask(entry) && isListed && !isCalledOff(root, entry, today)) need('tasks', tasks?.has(key));
    const file = uploadedFile(entry, record);
    if (file) {
      if (isListed) need('files', files?.has(key));
      const items = categoryListItems(root, categoryOfMime(file.mime));
      need(
        'category',
        items.some((item) => item.node === node),
      );
    }
    const title = translatedTitle(elementTitle(node), 'de');
    if (title.trim() && !isFurtherCard(entry))
      need(
        'search',
        findElements(root, title, []).some((item) => item.key === key),
      );
  }
  none(missing, 'lists agree');
}

/** All lists say the same day and hour of an element, and the phone reminds of it then. */
export function checkDates(root: BoardDocument): void {
  const now = Date.now();
  const today = localDateOf(now);
  const dateIn = ({ node }: DatedEntry): string => `${dateOfNode(node)} ${clockOfNode(node)}`;
  const datesIn = (entries: readonly DatedEntry[]) => new Map(entries.map((entry) => [entry.key, dateIn(entry)]));
  const agenda = new Map(buildAgendaModel(root, today).agenda.map((row) => [row.item.key, row]));
  const calendar = datesIn(listStandardOrder(root, 'calendar'));
  const onMap = datesIn(upcomingDatedEntries(root, now));
  const onTimeLine = new Set(datedTimelineEntries(root, today).map(({ ref, at }) => elementKey(ref) + localDateOf(at)));
  const reminders = new Set(collectReminderItems(root, 'de', now).map(({ id, at }) => id + at));
  const wrong: string[] = [];
  for (const known of elementEntries(root)) {
    const entry = entryOn(today, known);
    const { key, ref, node, record } = entry;
    const day = dateOfNode(node);
    // What comes from elsewhere has the day of its publication.
    if (isArchived(known) || isCalledOff(root, known, today)) continue;
    if (!(isPlanned(known) || (day && isOwn(root, known) && !isExternal(record)))) continue;
    const need = (list: string, isThere: boolean | undefined) => {
      if (!isThere) wrong.push(`${list}: ${node.text} ${JSON.stringify([key, dateIn(entry), known.node, record])}`);
    };
    const row = agenda.get(key);
    // What has begun earlier and goes on takes place today.
    if (row)
      need(
        'agenda',
        `${row.day} ${row.clock}` ===
          (isOnDays(node, today) ? `${today} ${day === today ? clockOfNode(node) : ''}` : dateIn(entry)),
      );
    if (!isExcludedFromStandardOrders(known)) need('calendar', calendar.get(key) === dateIn(entry));
    if (isPending(known) && elementDueAt(node) >= now) need('main map', onMap.get(key) === dateIn(entry));
    // What was read from a file has the same entry as that, as long as their dates are the same.
    const file = isRecognizedRecord(record) ? [elementKey(record.element!.sourceRef!)] : [];
    if (!record.functionalMap)
      need(
        'time line',
        [key, ...file].some((one) => onTimeLine.has(one + day)),
      );
    const time = timeOf(node.moment);
    const reminds = node.reminderEnabled && isPending(known) && time > now;
    if (reminds) need('reminder', reminders.has(elementId(root, ref) + time));
  }
  none(wrong, 'all lists say the same date');
}

/** Whoever ticks something off by mistake and opens it again finds it as it was. */
export function checkTicks(root: BoardDocument): void {
  const open = elementEntries(root).filter(
    (entry) => isTask(entry) && entry.node.status === 'open' && !entry.node.locked && recurrenceOf(entry) === 'none',
  );
  for (const { ref, node } of open.slice(-8)) {
    const after = toggleDone(toggleDone(root, ref), ref);
    same(findElement(after, ref)?.node, node, 'a tick that is taken back costs nothing');
  }
}

/**
 * Whichever part of a bill is ticked off, the payment, the due date and the file say the same: also when the file is added once
 * more, and after the tick was taken back.
 */
export function checkBills(root: BoardDocument): void {
  const say = (after: BoardDocument, parts: readonly ElementRef[]) =>
    parts.map((part) => {
      const entry = elementEntry(after, part)!;
      return [entry.node, isPaid(entry)];
    });
  const isOpen = (entry: ElementEntry) => !isSettled(entry) && !entry.node.locked && recurrenceOf(entry) === 'none';
  for (const { ref } of elementEntries(root)
    .filter(({ standard }) => canBePaid(priceOf({ standard })))
    .slice(-8)) {
    const parts = partsOfBills(root, [ref]);
    if (parts.length === 0 || !parts.every((part) => isOpen(elementEntry(root, part)!))) continue;
    const paid = setPaid(root, ref, true);
    const due = parts.filter(
      (part) => isRecognizedEvent(functionalRecordOf(root, part)) || isTask(elementEntry(root, part)!),
    );
    for (const part of due)
      same(say(toggleDone(root, part), parts), say(paid, parts), 'who ticks off a bill has paid it');
    same(say(routeElement(paid, parts[0]!).root, parts), say(paid, parts), 'a bill that comes again stays paid');
    same(say(setPaid(paid, ref, false), parts), say(root, parts), 'a payment that is taken back costs nothing');
  }
}

/** What people have written and added, also in the lists. */
const contentOf = ({ node, board, standard }: ElementEntry): string => {
  const { text, body, url, tags, start, moment, status, assetId, reminderEnabled } = node;
  const { favorite, recurrence, waiting, contact, finance, inventory, place, message } = standard;
  const kept = { favorite, recurrence, waiting, contact, finance, inventory, place, message };
  const file = board.assets[assetId]?.src;
  return JSON.stringify([text, body, url, tags, start, moment, status, reminderEnabled, file, kept]);
};

/** A change leaves everything alone that it isn't about, though that may come to lie elsewhere. */
export function checkOthers(before: BoardDocument, root: BoardDocument, chosen: readonly ElementRef[]): void {
  const all = [...chosen, ...contentsLostWith(before, chosen)];
  const folders = deskFoldersOf(before, all).flatMap(({ ref, mapRef }) => [ref, mapRef]);
  const meant = new Set([...all, ...folders, ...dueDatesOf(before, all), ...partsOfBills(before, all)].map(elementKey));
  const there = new Set(elementEntries(root).map(contentOf));
  const gone = elementEntries(before).filter((entry) => !meant.has(entry.key) && !there.has(contentOf(entry)));
  none(gone.map(contentOf), 'all others stay as they are');
}

/** What the app does by itself lays nothing on the order table. */
export function checkTable(before: BoardDocument, root: BoardDocument): void {
  const { nodes } = buildOrderBoard(before);
  const added = [...buildOrderBoard(root).nodes.values()].filter(({ item }) => !nodes.has(item.key));
  none(
    added.map(({ item }) => item.title),
    'only the person lays things on the table',
  );
}

/** The project can be stored, as a whole and as the difference to an earlier one, and is the same when it comes back. */
export function checkStorage(before: BoardDocument, root: BoardDocument): void {
  const graph = boardTreeToGraph(root);
  const file = stored(graph);
  same(stored(validateGraph(file)), file, 'the graph is valid');
  const ids = [...graph.nodes, ...graph.relations].map(({ id }) => id);
  same(new Set(ids).size, ids.length, 'each id is there once');
  same(seen(graphToBoardTree(file)), seen(root), 'the graph leads back');
  const former = stored(boardTreeToGraph(before));
  const change = differenceOf(former, file);
  same(change ? applyDifference(former, stored(change)) : former, file, 'the difference leads to it');
}

/** The project's file tells nobody what was deleted or written anew. */
export function checkFile(root: BoardDocument): void {
  const tidy = tidyProject(root);
  const texts = [
    listBoards(tidy).map(({ title }) => title),
    elementEntries(tidy).map(({ node }) => node),
    deskStateOf(tidy)?.frames,
  ];
  // The word of an element repeats its text, and mustn't remember an older one.
  const held = JSON.stringify(texts, (field, value) => (field === 'word' ? undefined : value));
  const written = new Set(JSON.stringify(boardTreeToGraph(tidy)).match(WRITTEN));
  none(
    [...written].filter((text) => !held.includes(text)),
    'the file holds no words that no element has',
  );
}
