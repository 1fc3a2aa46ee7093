import { type LocalizedText, textForLocale } from '../../base/languages';
import { refuse } from '../../base/refuse';
import {
  LINE_TAKE_FAILED_TEXT,
  LINE_TAKE_UNRECORDED_TEXT,
  LINE_TAKE_UNSYNCED_TEXT,
  LINE_TAKEN_TEXT,
} from '../../content/texts/sharing/line-take-texts';
import type { BoardDocument } from '../../model/board/types';
import { isLineId } from '../../model/lines/line-ids';
import {
  addLineToOrder,
  isLineInOrder,
  type LineOrderChange,
  type LinePart,
  lineKey,
  lineOrderChanges,
} from '../../model/lines/line-in-order';
import { type LineReference, lineReference } from '../../model/lines/line-reference';
import { readPublishedLine } from '../../model/lines/published-line';
import { consumeOrderIntent, loadLineService } from '../../online';
import { pageLocale } from '../../shell/language/page-locale';
import { changeProject } from '../../ui/change-project';
import { showNotice } from '../../ui/notices/notices';
import { pageHistory } from '../../ui/overlay/history';
import type { ProjectAccess } from '../../ui/project-access';
import type { WorkspaceActions } from '../page-props';

export type LineTaking = ProjectAccess & Pick<WorkspaceActions, 'goToView'>;

type GetRoot = () => BoardDocument;

/**
 * What became of a report to the server. "superseded": the project has moved on, so nothing was sent. "retry": the server
 * may answer later. "unavailable": it never will.
 */
type SyncOutcome = 'saved' | 'superseded' | 'sign-in' | 'retry' | 'unavailable';

/** Tells the server whether a line lies in the person's order. Never fails. */
export async function sendLineOrderSync(root: BoardDocument, change: LineOrderChange): Promise<SyncOutcome> {
  const { elementId, blockId, inOrder, boardId } = change;
  if (root.id !== boardId || isLineInOrder(root, change) !== inOrder) return 'superseded';
  const service = await loadLineService().catch(() => undefined);
  if (!service) return 'retry';
  // The method says whether the flag is set or cleared.
  const request = service.jsonRequestInit(inOrder ? 'PUT' : 'DELETE', { elementId, blockId, inOrder: true });
  const headers = { ...request.headers, Prefer: 'return=minimal' };
  try {
    await service.requestFoundation('/collection', { ...request, headers });
    return 'saved';
  } catch (error) {
    const status = service.statusOfFailure(error);
    if (status === 401) return 'sign-in';
    return status === 0 || status === 429 || status >= 500 ? 'retry' : 'unavailable';
  }
}

/** The latest report of each line and block. */
const pending = new Map<string, Promise<SyncOutcome>>();

/** Reports of one line follow each other, and each is compared with the project when its turn comes. */
function reportLineOrder(getRoot: GetRoot, change: LineOrderChange): Promise<SyncOutcome> {
  const key = lineKey(change);
  const send = () => sendLineOrderSync(getRoot(), change);
  const report: Promise<SyncOutcome> = Promise.resolve(pending.get(key))
    .then(send)
    .then((outcome) => (outcome === 'retry' && pending.get(key) === report ? send() : outcome));
  pending.set(key, report);
  void report.then(() => pending.get(key) === report && pending.delete(key));
  return report;
}

const say = (text: LocalizedText): void =>
  void showNotice({ id: 'korvo:line', text: textForLocale(text, pageLocale()) });

/**
 * The last known state of lines in the order. What a take-over reports itself isn't reported again as a change of the
 * table.
 */
const known = new Map<string, boolean>();

/** Files a line or block, shows it on the order table, and tells the server. What the server says undoes nothing. */
export async function takeLineIntoOrder(ways: LineTaking, line: LineReference): Promise<void> {
  const { getRoot, goToView } = ways;
  const { elementId, blockId } = line;
  const key = lineKey(line);
  known.set(key, true);
  try {
    let stored: Promise<void> | undefined;
    const taken = changeProject(ways, (root) => addLineToOrder(root, line, pageLocale()), {
      onSaving(promise) {
        stored = promise;
      },
      onRefused: refuse,
    });
    await stored;
    if (!taken) return refuse('foundation-line');
    goToView('order', taken.ref);
  } catch {
    known.delete(key);
    say(LINE_TAKE_FAILED_TEXT);
    return;
  }
  const outcome = await reportLineOrder(getRoot, { elementId, blockId, inOrder: true, boardId: getRoot().id });
  if (outcome !== 'superseded') say(outcome === 'saved' ? LINE_TAKEN_TEXT : LINE_TAKE_UNRECORDED_TEXT);
}

/** Tells the server which lines a change of the project has laid on the order table or taken off it. */
export async function reportOrderChanges(getRoot: GetRoot, before: BoardDocument, after: BoardDocument): Promise<void> {
  const changes = lineOrderChanges(before, after).filter((change) => known.get(lineKey(change)) !== change.inOrder);
  for (const change of changes) known.set(lineKey(change), change.inOrder);
  const outcomes = await Promise.all(changes.map((change) => reportLineOrder(getRoot, change)));
  if (outcomes.some((outcome) => outcome !== 'saved' && outcome !== 'superseded')) say(LINE_TAKE_UNSYNCED_TEXT);
}

/**
 * Takes the line that the address names, if the person has just asked for it on that line's page. Addresses from
 * elsewhere add nothing.
 */
export async function takeLineFromAddress(ways: LineTaking, signal: AbortSignal): Promise<void> {
  // In development React runs effects twice, but the wish can be read only once.
  if (signal.aborted) return;
  const { state, url } = pageHistory.current();
  const address = new URL(url);
  const elementId = address.searchParams.get('foundationSource');
  if (!elementId) return;
  const blockId = address.searchParams.get('foundationBlock') ?? undefined;
  for (const name of ['foundationSource', 'foundationBlock']) address.searchParams.delete(name);
  pageHistory.replace(state, address);
  if (!consumeOrderIntent({ elementId, blockId })) return;
  try {
    const line = await loadLine({ elementId, blockId }, signal);
    if (!signal.aborted) await takeLineIntoOrder(ways, lineReference(line, blockId));
  } catch {
    if (!signal.aborted) say(LINE_TAKE_FAILED_TEXT);
  }
}

/** Throws when the line or its block has gone. */
export async function loadLine({ elementId, blockId }: LinePart, signal?: AbortSignal) {
  if (!isLineId(elementId) || (blockId !== undefined && !isLineId(blockId))) refuse('foundation-reference');
  const { requestFoundation } = await loadLineService();
  const answer = await requestFoundation(`/public/${elementId}`, { signal });
  const line = readPublishedLine((answer as { line?: unknown } | null)?.line);
  if (!line) return refuse('foundation-line');
  const hasBlock = blockId === undefined || line.draft.line.some(({ id }) => id === blockId);
  return line.id === elementId && hasBlock ? line : refuse('foundation-reference');
}
