import { useSyncExternalStore } from 'react';
import { loadSession, readSessionState, type SessionState, subscribeSession } from '../../shell/server/session';
import { usePoll } from '../use-poll';

/** The account session. It is loaded again whenever the person returns to the page: they may have signed in elsewhere. */
export function useSession(): SessionState & { reload(): Promise<void> } {
  const state = useSyncExternalStore(subscribeSession, readSessionState);
  usePoll(loadSession, {});
  return { ...state, reload: loadSession };
}
