import { type Dispatch, useEffect, useEffectEvent, useReducer, useRef } from 'react';
import { errorCode, refuse } from '../../base/refuse';
import type { ElementPackageFile } from '../../model/packages/package-file';
import {
  type PreparedShare,
  prepareShare,
  publishWork,
  readShareToken,
  requestEditorShare,
  type ShareProof,
  writeShareToken,
} from './protocol';
import { isTemporary, PREPARING, type ShareEvent, type ShareState, shareReducer } from './share-state';

const POLL_INTERVAL = 2500;
const LONGEST_APPROVAL = 600_000;

export interface Share {
  state: ShareState;
  send: Dispatch<ShareEvent>;
  /** Signs in, or creates an account, and publishes. Returns whether the password was right. */
  signIn(email: string, password: string): Promise<boolean>;
  /** Tries once more, with what has allowed publishing before. */
  retry(): void;
}

/** Publishes a work as soon as something allows it. Leaving the dialog ends every request and timer. */
export function useShare(element: ElementPackageFile): Share {
  const [state, dispatch] = useReducer(shareReducer, PREPARING);
  const [attempt, retry] = useReducer((count: number) => count + 1, 0);
  const life = useRef<AbortController>(undefined);
  const { prepared, isWaiting, isRegistering } = state;

  /** Answers that arrive after the dialog has closed are ignored. */
  const sendWhile = (signal: AbortSignal) => (event: ShareEvent) => {
    if (!signal.aborted) dispatch(event);
  };
  const publish = async (work: PreparedShare, proof: ShareProof, signal: AbortSignal) =>
    sendWhile(signal)({ type: 'published', link: await publishWork(work, proof, signal) });

  const start = useEffectEvent(async (signal: AbortSignal) => {
    const send = sendWhile(signal);
    send({ type: 'send' });
    try {
      const work = await prepareShare(element);
      send({ type: 'prepared', prepared: work });
      const { authenticated, mail } = await requestEditorShare('session', signal);
      send({ type: 'session', offersMail: mail === true });
      if (authenticated === true) {
        // A stored token may be somebody else's, and would publish under their name once this person has signed out.
        writeShareToken('');
        await publish(work, undefined, signal);
        return;
      }
      const token = readShareToken();
      if (!token || !(await publishWithStored(token, work, signal))) send({ type: 'choose' });
    } catch (error) {
      send({ type: 'failed', error });
    }
  });
  /** False for a token that has expired, which is forgotten. */
  const publishWithStored = async (token: string, work: PreparedShare, signal: AbortSignal): Promise<boolean> => {
    try {
      await publish(work, { token }, signal);
      return true;
    } catch (error) {
      if (errorCode(error) !== 'identity') throw error;
      writeShareToken('');
      return false;
    }
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt begins anew
  useEffect(() => {
    const opened = new AbortController();
    life.current = opened;
    void start(opened.signal);
    return () => opened.abort();
  }, [attempt]);

  const signIn = async (email: string, password: string): Promise<boolean> => {
    const { signal } = life.current!;
    const send = sendWhile(signal);
    send({ type: 'send' });
    try {
      const operation = isRegistering ? 'register' : 'login';
      const { token } = await requestEditorShare(operation, signal, JSON.stringify({ email, password }));
      if (typeof token !== 'string' || !token) {
        send({ type: 'no-token' });
        return true;
      }
      writeShareToken(token);
      await publish(prepared!, { token }, signal).catch((error) => send({ type: 'failed', error }));
      return true;
    } catch (error) {
      send({ type: 'failed', error });
      return false;
    }
  };

  const awaitApproval = useEffectEvent(async (signal: AbortSignal) => {
    const end = Date.now() + LONGEST_APPROVAL;
    const proof = { verifier: prepared!.verifier };
    const request = JSON.stringify({ digest: prepared!.digest });
    while (!signal.aborted) {
      try {
        if (Date.now() >= end) refuse('identity');
        const { approved } = await requestEditorShare('approval', signal, request, proof);
        if (approved === true) {
          await publish(prepared!, proof, signal).catch((error) => sendWhile(signal)({ type: 'failed', error }));
          return;
        }
      } catch (error) {
        if (!isTemporary(error)) {
          sendWhile(signal)({ type: 'failed', error });
          return;
        }
      }
      await wait(POLL_INTERVAL, signal);
    }
  });
  useEffect(() => {
    if (!isWaiting) return;
    const waiting = new AbortController();
    void awaitApproval(waiting.signal);
    return () => waiting.abort();
  }, [isWaiting]);

  return { state, send: dispatch, signIn, retry };
}

/** Also resolves when the signal aborts. */
const wait = (time: number, signal: AbortSignal): Promise<void> =>
  new Promise((resolve) => {
    const timer = setTimeout(resolve, time);
    signal.addEventListener(
      'abort',
      () => {
        clearTimeout(timer);
        resolve();
      },
      { once: true },
    );
  });
