import { useRef, useState } from 'react';
import { type CollectionItem, type PublishedLine, readCollectionItems } from '../../model/lines/published-line';
import { usePoll } from '../use-poll';
import {
  isSignedOutError,
  jsonRequestInit,
  listIn,
  loadCollection,
  requestFoundation,
  statusOfFailure,
} from './service';

export interface LineCollectionState {
  items: readonly CollectionItem[];
  /** `null` while that isn't known. */
  auth: boolean | null;
  /** See `statusOfFailure`. */
  failure?: number;
  /** Collects a whole line, or gives it up. */
  toggle(line: PublishedLine, remove: boolean): Promise<void>;
  reload(signal?: AbortSignal): Promise<void>;
}

type Shown = Pick<LineCollectionState, 'items' | 'auth' | 'failure'>;

const SIGNED_OUT: Shown = { items: [], auth: false };

/** What the person has collected. With an id only what belongs to that line. */
export function useCollection(elementId?: string): LineCollectionState {
  const [shown, setShown] = useState<Shown>({ items: [], auth: null });
  const isToggling = useRef(false);
  /** Counts loads and changes: only the answer to the last one counts. */
  const generation = useRef(0);

  const reload = async (signal?: AbortSignal): Promise<void> => {
    if (isToggling.current) return;
    const current = ++generation.current;
    const isStale = () => signal?.aborted || current !== generation.current;
    try {
      const items = await loadCollection(elementId, signal);
      if (!isStale()) setShown({ items, auth: true });
    } catch (error) {
      if (!isStale())
        setShown((before) => (isSignedOutError(error) ? SIGNED_OUT : { ...before, failure: statusOfFailure(error) }));
    }
  };

  const toggle = async (line: PublishedLine, remove: boolean): Promise<void> => {
    if (isToggling.current) return;
    isToggling.current = true;
    const current = ++generation.current;
    const isLatest = () => current === generation.current;
    try {
      const change = jsonRequestInit(remove ? 'DELETE' : 'PUT', { elementId: line.id });
      const answer = await requestFoundation('/collection', change);
      const answered = readCollectionItems(listIn(answer, 'items')).find(isWhole(line.id));
      if (isLatest()) {
        setShown(({ items }) => ({ items: withEntry(items, line, remove, answered), auth: true }));
      }
    } catch (error) {
      if (isLatest() && isSignedOutError(error)) setShown(SIGNED_OUT);
      throw error;
    } finally {
      isToggling.current = false;
      if (isLatest()) void reload();
    }
  };

  usePoll(reload, {});
  return { ...shown, toggle, reload };
}

const isWhole =
  (line: string) =>
  ({ elementId, blockId }: CollectionItem): boolean =>
    elementId === line && blockId === null;

function withEntry(
  items: readonly CollectionItem[],
  line: PublishedLine,
  remove: boolean,
  answered: CollectionItem | undefined,
): readonly CollectionItem[] {
  const before = items.find(isWhole(line.id));
  const { inOrder = false, savedAt = new Date().toISOString() } = before ?? {};
  const entry = answered ?? { elementId: line.id, blockId: null, collected: !remove, inOrder, savedAt, line };
  const others = items.filter((item) => item !== before);
  return entry.collected || entry.inOrder ? [entry, ...others] : others;
}
