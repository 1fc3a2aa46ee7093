import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { localDateOf, timeOf, utcText } from '../../base/dates';
import { ownValue } from '../../base/lookup';
import { momentFormat } from '../../base/moment-format';
import { errorCode, refuse } from '../../base/refuse';
import { blockInputs } from '../../model/blocks/inputs';
import { getBlock } from '../../model/blocks/registry';
import { type BlockStart, noteBlockFailure, runElementBlock } from '../../model/blocks/run-element-block';
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { entryRef, findElement } from '../../model/edit/element-index';
import type { NodePatch } from '../../model/edit/node-patch';
import { followRefs, keepRefs } from '../../model/element/kept-refs';
import { pageLocale } from '../../shell/language/page-locale';
import { hasNativeBridge } from '../../shell/native/bridge';
import { planReminder } from '../../shell/native/reminders';
import { changeProject } from '../change-project';
import type { TilesViewProps } from '../tiles-view-props';
import type { BlockAction } from './function-controls';

/** Without the studio, only blocks run that need nothing but the project. */
type Host = Pick<TilesViewProps, 'getRoot' | 'onDocumentChange'> &
  Partial<Pick<TilesViewProps, 'getBoard' | 'onExport' | 'onShare' | 'onCapture'>>;

export const needsStudio = (type: string): boolean => getBlock(type)?.host !== undefined;

/** Only one block runs at a time, since there is only one camera and one share dialog. */
const running = createStore<{ id?: string }>(() => ({ id: undefined }));

/** Id of the element whose block is running. */
export const useRunningBlock = (): string | undefined => useStore(running, ({ id }) => id);

/**
 * Runs the block of an element after the page has done the block's task, which may take minutes. Errors are stored in
 * the element.
 */
export async function runNodeBlock(
  host: Host,
  nodeId: string,
  action: BlockAction = 'run',
  boardId = host.getBoard?.().id ?? host.getRoot().id,
): Promise<void> {
  const scope = host.getRoot().id;
  const kept = keepRefs(host.getRoot(), { boardId, nodeId });
  const placeNow = () => followRefs(host.getRoot(), kept);
  const find = () => (host.getRoot().id === scope ? findElement(host.getRoot(), placeNow()) : undefined);

  const entry = find();
  const type = entry?.node.operation?.type;
  if (running.getState().id !== undefined || !entry || !type || entry.node.locked) return;
  running.setState({ id: nodeId });
  try {
    const { undoKey, ...prepared } = await prepare(host, type, entry);
    if (find()) {
      const result = runElementBlock(host.getRoot(), placeNow(), { action, ...prepared });
      host.onDocumentChange(result, undefined, undoKey);
    }
  } catch (failure) {
    if (!isCancelled(failure) && find()) {
      changeProject(host, (root) => noteBlockFailure(root, placeNow(), failureCode(failure, type)));
    }
  } finally {
    running.setState({ id: undefined });
  }
}

interface Prepared extends Omit<BlockStart, 'action'> {
  undoKey?: string;
}

async function prepare(host: Host, type: string, entry: BoardTreeEntry): Promise<Prepared> {
  if (type === 'reminder') return { changes: await plan(host.getRoot(), entry) };
  const device = getBlock(type)?.host;
  switch (device) {
    case undefined:
      return {};
    case 'export':
      return { hostResult: await host.onExport?.() };
    case 'share':
      return { hostResult: await host.onShare?.() };
    default:
      // The photo or the recording has just been added, and goes with the block's result when that is taken back.
      return { hostResult: await host.onCapture?.(device), undoKey: 'join' };
  }
}

/** Schedules a reminder at the element's own time, or at one from a connection. */
async function plan(root: BoardDocument, { node, board }: BoardTreeEntry): Promise<NodePatch> {
  if (!hasNativeBridge()) refuse('reminder-android');
  const times = [node.moment, ...blockInputs(board, node.id).map(({ value }) => value)];
  const time = times.map((text) => timeOf(typeof text === 'string' ? text : '')).find((at) => at > Date.now());
  if (time === undefined) return refuse('time-required');

  const changes = { moment: utcText(time), start: localDateOf(time), reminderEnabled: true };
  const when = momentFormat(pageLocale()).format(time);
  const { ok, reason } = await planReminder(
    root,
    entryRef({ node, board }),
    { ...node, ...changes },
    'Korvo Ruv',
    when,
  );
  return ok ? changes : refuse(reason || 'reminder-failed');
}

/** Closing the camera or the share dialog leaves the element unchanged. */
const isCancelled = (failure: unknown): boolean =>
  errorCode(failure) === 'capture-cancelled' || (failure instanceof DOMException && failure.name === 'AbortError');

const DEVICE_FAILURES: Readonly<Record<string, string>> = {
  NotAllowedError: 'capture-permission',
  NotFoundError: 'capture-unavailable',
  NotReadableError: 'capture-unavailable',
  // Safari's name for a missing device. It is no DOMException.
  OverconstrainedError: 'capture-unavailable',
};

/** Converts the platform's errors to our own codes. */
function failureCode(failure: unknown, blockType: string): string {
  if (blockType === 'share' && failure instanceof DOMException) return 'share-unavailable';
  const { name = '' } = Object(failure) as { name?: string };
  return ownValue(DEVICE_FAILURES, name) ?? errorCode(failure);
}
