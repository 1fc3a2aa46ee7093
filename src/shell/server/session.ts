import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { type RequestLimits, requestServerJson } from './requests';

export interface AccountSession {
  authenticated: boolean;
  /** Names the account. */
  id?: string;
  /** Missing while the account has no public profile. */
  profile?: { name: string };
  termsAccepted: boolean;
}

export interface SessionState {
  /** The last loaded session; kept when a reload fails. */
  session?: AccountSession;
  /** The error of the last load. */
  error?: unknown;
}

let state: SessionState = {};
let running: Promise<void> | undefined;
const listeners = new Set<() => void>();

/** Returns the same object until the next load has ended. */
export const readSessionState = (): SessionState => state;

export function subscribeSession(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Never rejects. Concurrent calls share one request. */
export function loadSession(): Promise<void> {
  running ??= requestServerJson('/api/korvo/me')
    .then(readSession)
    .then(
      (session) => ({ session }),
      (error: unknown) => ({ session: state.session, error }),
    )
    .then((next) => {
      state = next;
      running = undefined;
      for (const listener of listeners) listener();
    });
  return running;
}

/** Throws "account" if another account than the one on show has signed in since, for example in another window. */
export async function checkAccount(): Promise<void> {
  const shown = state.session?.id;
  await loadSession();
  if (state.error) throw state.error;
  if (shown && state.session?.id !== shown) refuse(state.session?.authenticated ? 'account' : 'auth');
}

/** Sends what somebody has written to others, unless it would go out under the name of another account. */
export async function sendFromAccount(path: string, body?: object, limits?: RequestLimits): Promise<unknown> {
  await checkAccount();
  return requestServerJson(path, 'POST', body, limits);
}

function readSession(answer: unknown): AccountSession {
  if (!isPlainObject(answer) || typeof answer.authenticated !== 'boolean') return refuse('unavailable');
  return answer as unknown as AccountSession;
}
