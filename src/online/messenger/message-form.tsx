import { type FormEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { generateId } from '../../base/ids';
import { asRecord } from '../../base/json';
import { isConnectionId } from '../../model/lines/line-ids';
import { draftStore } from '../../shell/drafts';
import { useLocale } from '../../shell/language/locale';
import { readStoredJson, removeStored, writeStoredJson } from '../../shell/stored';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { type LineConnection, type LineMessage, sendMessage } from './contacts';
import { MESSENGER_LABELS as LABELS } from './messenger-texts';

const LONGEST_MESSAGE = 4000;

interface MessageFormProps {
  connection: LineConnection;
  /** The messages on show. */
  messages: readonly LineMessage[];
  onError(error: unknown): void;
  onSent(message: LineMessage): void;
}

/**
 * The unsent message. It outlives the thread, which closes by itself when the session ends. Sending the same text again
 * repeats its id, so that a lost answer doesn't double it.
 */
function useDraft(name: string) {
  const key = `korvo_message:${name}`;
  const [draft, setDraft] = useState(() => {
    const { id, text } = asRecord(readStoredJson<unknown>(key, undefined, draftStore));
    return isConnectionId(id) && typeof text === 'string' ? { id, text } : { id: generateId(), text: '' };
  });
  const write = (text: string) => {
    const next = { id: generateId(), text };
    setDraft(next);
    if (text) writeStoredJson(key, next, draftStore);
    else removeStored(key, draftStore);
  };
  return [draft, write] as const;
}

/** Writes to the other side of a conversation. */
export function MessageForm({ connection, messages, onError, onSent }: MessageFormProps) {
  const { p } = useLocale();
  // The two sides may share a device. Neither sees what the other is typing.
  const [draft, setDraft] = useDraft(`${connection.id}:${connection.direction}`);
  const [isBusy, setBusy] = useState(false);
  const field = useRef<HTMLTextAreaElement>(null);
  // Only its answer got lost. Whoever went on writing would send the same words again.
  const hasArrived = !isBusy && messages.some(({ id }) => id === draft.id);
  const clear = useEffectEvent(() => {
    setDraft('');
    onError(undefined);
  });
  useEffect(() => {
    if (hasArrived) clear();
  }, [hasArrived]);

  const send = async () => {
    const body = draft.text.trim();
    if (isBusy || !body) return;
    setBusy(true);
    onError(undefined);
    try {
      const message = await sendMessage(connection.id, draft.id, body);
      setDraft('');
      onSent(message);
    } catch (failure) {
      onError(failure);
    }
    flushSync(() => setBusy(false));
    // At once: without a text, the pressed button is disabled, and would lose the focus to all that surrounds it.
    field.current?.focus();
  };
  return (
    <form
      ref={keepClearOfNotices}
      className="foundation-messenger-compose"
      onSubmit={(event: FormEvent) => {
        event.preventDefault();
        void send();
      }}
    >
      <textarea
        ref={field}
        className="foundation-messenger-input k-input"
        rows={2}
        required
        dir="auto"
        maxLength={LONGEST_MESSAGE}
        aria-label={p(LABELS.message)}
        placeholder={p(LABELS.message)}
        readOnly={isBusy}
        value={draft.text}
        onChange={({ target }) => setDraft(target.value)}
      />
      <button type="submit" className="k-button main" disabled={!draft.text.trim()}>
        {p(LABELS.send)}
      </button>
    </form>
  );
}
