import { useRef, useState } from 'react';
import { type LineNotification, readNotifications } from '../../model/lines/published-line';
import { usePoll } from '../use-poll';
import { isSignedOutError, jsonRequestInit, listIn, requestFoundation } from './service';

export interface LineNotificationsState {
  items: readonly LineNotification[];
  read(notification: LineNotification): Promise<void>;
  error: boolean;
  load(signal?: AbortSignal): Promise<void>;
  loaded: boolean;
}

const EVERY_MINUTE = 60_000;
/** After a failure the same notification isn't marked again for so long. */
const BLOCKED_TIME = 10_000;

/** What is new in the lines that the person has collected. */
export function useNotifications(enabled: boolean): LineNotificationsState {
  const [items, setItems] = useState<readonly LineNotification[]>([]);
  const [error, setError] = useState(false);
  const [loaded, setLoaded] = useState(false);
  const generation = useRef(0);
  /** When each was read here. A server may still report it as unread. */
  const readTimes = useRef(new Map<string, string>());
  const running = useRef(new Set<string>());
  const blocked = useRef(new Map<string, number>());

  const load = async (signal?: AbortSignal): Promise<void> => {
    const current = ++generation.current;
    const isStale = () => signal?.aborted || current !== generation.current;
    try {
      const answer = await requestFoundation('/notifications', { signal });
      if (isStale()) return;
      const answered = readNotifications(listIn(answer, 'items'));
      setItems(answered.map((item) => ({ ...item, readAt: item.readAt ?? readTimes.current.get(item.id) ?? null })));
      setError(false);
      setLoaded(true);
    } catch (failure) {
      if (!isStale()) setError(!isSignedOutError(failure));
    }
  };

  const read = async ({ id, readAt }: LineNotification): Promise<void> => {
    const isBlocked = (blocked.current.get(id) ?? 0) > Date.now();
    if (readAt || readTimes.current.has(id) || running.current.has(id) || isBlocked) return;
    running.current.add(id);
    try {
      await requestFoundation('/notifications', jsonRequestInit('POST', { id }));
      const now = new Date().toISOString();
      readTimes.current.set(id, now);
      blocked.current.delete(id);
      setItems((before) => before.map((item) => (item.id === id ? { ...item, readAt: now } : item)));
    } catch {
      blocked.current.set(id, Date.now() + BLOCKED_TIME);
      setError(true);
    } finally {
      running.current.delete(id);
    }
  };

  usePoll(load, { every: EVERY_MINUTE, enabled });
  return { items: enabled ? items : [], read, error, load, loaded: enabled && loaded };
}
