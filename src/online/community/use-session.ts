import { useEffect, useSyncExternalStore } from 'react';
import { loadSession, readSessionState, type SessionState, subscribeSession } from '../../shell/session';

/** The account session. It is loaded again whenever the person returns to the page: they may have signed in elsewhere. */
export function useSession(): SessionState & { reload(): Promise<void> } {
  const state = useSyncExternalStore(subscribeSession, readSessionState);
  useEffect(() => {
    const { signal, abort } = createLife();
    const reload = () => void (document.hidden || loadSession());
    void loadSession();
    window.addEventListener('focus', reload, { signal });
    window.addEventListener('online', reload, { signal });
    document.addEventListener('visibilitychange', reload, { signal });
    return abort;
  }, []);
  return { ...state, reload: loadSession };
}

function createLife() {
  const life = new AbortController();
  return { signal: life.signal, abort: () => life.abort() };
}
