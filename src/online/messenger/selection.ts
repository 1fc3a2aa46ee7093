import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { isConnectionId, isPeerName } from '../../model/lines/line-ids';
import { pageHistory } from '../../ui/overlay/history';
import type { EntryState } from '../../ui/overlay/trail';

/** Where the messenger is: on a page of the workspace, on its own page, or on that for a person by name. */
type MessengerKind = 'workspace' | 'lines' | 'direct';

const MESSENGER_THREAD_KEY = 'korvoMessengerThread';

const parameterOf = (kind: MessengerKind) => (kind === 'direct' ? 'peer' : 'connection');

/** The thread that an address names. */
export function selectedThreadId(url: string, kind: MessengerKind): string | undefined {
  const id = new URL(url).searchParams.get(parameterOf(kind));
  return (kind === 'direct' ? isPeerName(id) : isConnectionId(id)) ? (id ?? undefined) : undefined;
}

type Step = { how: 'back' } | { how: 'push' | 'replace'; state: EntryState; url: string };

/** The step of the history that opens a thread, turns to another one, or closes it. */
export function messengerHistoryStep(url: string, state: EntryState, kind: MessengerKind, next?: string): Step {
  const current = selectedThreadId(url, kind);
  const wasPushed = current !== undefined && state[MESSENGER_THREAD_KEY] === `${kind}:${current}`;
  if (next === undefined && wasPushed) return { how: 'back' };
  const address = new URL(url);
  if (next === undefined) address.searchParams.delete(parameterOf(kind));
  else address.searchParams.set(parameterOf(kind), next);
  if (next === undefined && kind === 'lines') address.searchParams.set('view', 'lines');
  const how = next !== undefined && current === undefined ? 'push' : 'replace';
  const { [MESSENGER_THREAD_KEY]: _, ...others } = state;
  const isOurs = next !== undefined && (how === 'push' || wasPushed);
  return {
    how,
    state: isOurs ? { ...others, [MESSENGER_THREAD_KEY]: `${kind}:${next}` } : others,
    url: address.href,
  };
}

/** The open thread, which is part of the address. */
export function useMessengerSelection(kind: MessengerKind, initial?: string) {
  const selected = useSyncExternalStore(pageHistory.subscribe, () => selectedThreadId(pageHistory.current().url, kind));
  const select = useMemo(
    () => (next?: string) => {
      const { url, state } = pageHistory.current();
      if (next === selectedThreadId(url, kind)) return;
      const step = messengerHistoryStep(url, state, kind, next);
      if (step.how === 'back') pageHistory.back();
      else pageHistory[step.how](step.state, step.url);
    },
    [kind],
  );
  useEffect(() => {
    if (initial) select(initial);
  }, [initial, select]);
  return [selected, select] as const;
}
