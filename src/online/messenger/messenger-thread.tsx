import { type Dispatch, type SetStateAction, useEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { errorCode } from '../../base/refuse';
import { lineUrl } from '../../model/lines/line-reference';
import { useLocale } from '../../shell/language/locale';
import { usesKeys } from '../../ui/focus-ring';
import { Icon } from '../../ui/icons/icon';
import { focusThrough } from '../../ui/overlay/focus-through';
import { useKeptFocus } from '../../ui/use-kept-focus';
import { MODERATION_TEXTS } from '../community/community-texts';
import { usePoll } from '../use-poll';
import { asksFirst, ContactErrorView } from './contact-errors';
import {
  answerContact,
  connectionStatusLabel,
  type LineConnection,
  type LineMessage,
  loadThread,
  mergeMessages,
  messageCursor,
  peerDisplayName,
} from './contacts';
import { MessageForm } from './message-form';
import { MessageList } from './message-list';
import { MessengerPeer } from './messenger-peer';
import { MESSENGER_LABELS as LABELS } from './messenger-texts';

interface MessengerThreadProps {
  connection: LineConnection;
  /** The last error and its setter. It outlives the thread, which ends when another account has signed in here. */
  failure: readonly [error: unknown, setError: Dispatch<SetStateAction<unknown>>];
  /** Gets the changed connection, `null` when it is gone, and nothing after a message was sent. */
  onChange(connection?: LineConnection | null): void;
}

const EVERY = 12_000;
/** Failures that a later successful request clears. */
const PASSING = ['auth', 'notfound', 'unavailable', 'fault'];

interface Messages {
  latest: readonly LineMessage[];
  older: readonly LineMessage[];
  /** Whether there are messages before the oldest one. */
  more: boolean;
}

const NO_MESSAGES: Messages = { latest: [], older: [], more: false };

/** One conversation. */
export function MessengerThread({ connection, failure: [error, setError], onChange }: MessengerThreadProps) {
  const { id, status, direction, source } = connection;
  const { p, link } = useLocale();
  const [messages, setMessages] = useState(NO_MESSAGES);
  const [isLoaded, setLoaded] = useState(false);
  const [isGone, setGone] = useState(false);
  const [isLoadingOlder, setLoadingOlder] = useState(false);
  const known = useRef(NO_MESSAGES);
  known.current = messages;
  const isShown = useShown();
  const place = useRef<HTMLElement>(null);
  useKeptFocus(place);
  const name = peerDisplayName(connection) ?? p(LABELS.peer);
  const fail = (failure: unknown) => {
    setError(failure);
    const code = errorCode(failure);
    if (code === 'notfound' || code === 'auth') {
      setMessages(NO_MESSAGES);
      setLoaded(false);
      setGone(true);
    }
    // The list leads to the sign-in, and from there back to this thread.
    if (code === 'auth') onChange();
  };

  const load = async (signal: AbortSignal) => {
    try {
      const page = await loadNew(id, known.current.latest, signal);
      if (signal.aborted) return;
      setMessages((before) => {
        const latest = mergeMessages(before.latest, page.messages);
        // A poll that brings nothing changes nothing.
        const isSame =
          latest.length === before.latest.length && latest.every((one, at) => one.id === before.latest[at]?.id);
        return isSame ? before : { ...before, latest, more: before.latest.length > 0 ? before.more : page.more };
      });
      setLoaded(true);
      setGone(false);
      setError((before: unknown) => (PASSING.includes(errorCode(before)) ? undefined : before));
    } catch (failure) {
      if (!signal.aborted) fail(failure);
    }
  };
  usePoll(load, { every: EVERY, enabled: status === 'accepted' });

  const all = mergeMessages(messages.older, messages.latest);
  const loadOlder = async () => {
    const [oldest] = all;
    if (!oldest || isLoadingOlder) return;
    setLoadingOlder(true);
    try {
      const page = await loadThread(id, messageCursor(oldest));
      if (isShown.current) {
        setMessages((before) => ({ ...before, older: [...page.messages, ...before.older], more: page.more }));
      }
    } catch (failure) {
      setError(failure);
    }
    setLoadingOlder(false);
  };

  const answered = (changed: LineConnection | null) => {
    flushSync(() => onChange(changed));
    // It takes the place of the pressed button. On phones it would open the keyboard.
    const field = place.current?.querySelector('textarea');
    if (field && usesKeys()) focusThrough(place.current, field);
  };
  const canWrite = status === 'accepted' && !isGone;
  return (
    <section ref={place} className="foundation-messenger-thread" aria-label={name} tabIndex={-1}>
      {!isGone && (
        <>
          <div className="peer">
            <MessengerPeer connection={connection} />
            <Block id={id} onError={fail} onAnswer={onChange} />
          </div>
          <div className="about k-small">
            <p className="foundation-messenger-state" role="status" data-status={status}>
              {status === 'accepted' && <Icon name="check" />}
              {p(LABELS[connectionStatusLabel(connection)])}
            </p>
            {!source.isRemoved && (
              <a
                className="foundation-messenger-context"
                href={link(lineUrl({ elementId: source.elementId, blockId: source.blockId }))}
              >
                {p(source.blockId ? LABELS.originalBlock : LABELS.originalLine)}
              </a>
            )}
          </div>
        </>
      )}
      <ContactErrorView gone={LABELS.gone} error={error} onTermsAccepted={() => setError(undefined)} />
      {status !== 'accepted' && direction === 'incoming' && !asksFirst(error) && (
        <Answer id={id} isDeclined={status === 'declined'} onError={fail} onAnswer={answered} />
      )}
      {canWrite && (
        <>
          <p className="foundation-messenger-private k-small">
            <Icon name="lock" />
            {p(LABELS.private)}
          </p>
          {messages.more && (
            <button type="button" className="k-chip older" disabled={isLoadingOlder} onClick={() => void loadOlder()}>
              {p(LABELS.older)}
            </button>
          )}
          {all.length > 0 || !isLoaded ? <MessageList messages={all} /> : <p className="first">{p(LABELS.first)}</p>}
          {!asksFirst(error) && (
            <MessageForm
              connection={connection}
              messages={all}
              onError={fail}
              onSent={(message) => {
                setMessages((before) => ({ ...before, latest: mergeMessages(before.latest, [message]) }));
                if (isShown.current) onChange();
              }}
            />
          )}
        </>
      )}
    </section>
  );
}

/** The newest messages. When more came than one page holds, those between are loaded as well. */
async function loadNew(id: string, known: readonly LineMessage[], signal: AbortSignal) {
  const ids = new Set(known.map((message) => message.id));
  let { messages, more } = await loadThread(id, undefined, signal);
  while (more && known.length > 0 && !messages.some((message) => ids.has(message.id))) {
    const before = await loadThread(id, messageCursor(messages[0]!), signal);
    if (before.messages.length === 0) break;
    messages = [...before.messages, ...messages];
    more = before.more;
  }
  return { messages, more };
}

function useShown() {
  const isShown = useRef(true);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return isShown;
}

interface AnswerProps {
  id: string;
  onError(error: unknown): void;
  onAnswer(connection: LineConnection | null): void;
}

/** A request that was declined by mistake can still be accepted. */
function Answer({ id, isDeclined, onError, onAnswer }: AnswerProps & { isDeclined: boolean }) {
  const { p } = useLocale();
  const [isBusy, setBusy] = useState(false);
  const isShown = useShown();
  const answer = async (action: 'accept' | 'decline') => {
    setBusy(true);
    onError(undefined);
    try {
      const changed = await answerContact(action, id);
      if (isShown.current) onAnswer(changed);
    } catch (failure) {
      onError(failure);
    }
    setBusy(false);
  };
  return (
    <div className="foundation-messenger-actions">
      <button type="button" className="k-button main" disabled={isBusy} onClick={() => void answer('accept')}>
        {p(LABELS.accept)}
      </button>
      {!isDeclined && (
        <button type="button" className="k-button quiet" disabled={isBusy} onClick={() => void answer('decline')}>
          {p(LABELS.decline)}
        </button>
      )}
    </div>
  );
}

/** The other side may have no line, so it can be blocked here as well. */
function Block({ id, onError, onAnswer }: AnswerProps) {
  const { p } = useLocale();
  const [isBusy, setBusy] = useState(false);
  const block = async () => {
    if (!confirm(p(MODERATION_TEXTS.blockConfirm))) return;
    setBusy(true);
    onError(undefined);
    try {
      onAnswer(await answerContact('block', id));
    } catch (failure) {
      onError(failure);
      setBusy(false);
    }
  };
  return (
    <button type="button" className="k-chip" disabled={isBusy} onClick={() => void block()}>
      {p(MODERATION_TEXTS.block)}
    </button>
  );
}
