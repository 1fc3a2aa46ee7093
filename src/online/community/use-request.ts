import { useState, useSyncExternalStore } from 'react';
import { errorCode } from '../../base/refuse';
import { type AccountSession, readSessionState, subscribeSession } from '../../shell/server/session';

interface Failure {
  error: unknown;
  /** As it was known then. */
  session?: AccountSession;
}

/**
 * Runs one request at a time and keeps the error of the last failed one. Whoever was asked to sign in, and has, isn't asked
 * any more.
 */
export function useRequest() {
  const [isRunning, setIsRunning] = useState(false);
  const [failure, setFailure] = useState<Failure>();
  const { session } = useSyncExternalStore(subscribeSession, readSessionState);
  const run = async (request: () => Promise<unknown>) => {
    if (isRunning) return;
    setIsRunning(true);
    setFailure(undefined);
    try {
      await request();
    } catch (error) {
      setFailure({ error, session: readSessionState().session });
    }
    setIsRunning(false);
  };
  const hasSignedIn = session?.authenticated && session !== failure?.session;
  const isSettled = hasSignedIn && errorCode(failure?.error) === 'auth';
  return { isRunning, error: isSettled ? undefined : failure?.error, run };
}
