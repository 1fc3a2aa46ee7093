import { type FormEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { generateId } from '../../base/ids';
import { errorCode } from '../../base/refuse';
import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import { publicEntryLink } from '../../model/public-map/entry-link';
import { useLocale } from '../../shell/language/locale';
import { requestServerJson } from '../../shell/server/requests';
import { sendFromAccount } from '../../shell/server/session';
import { useKeptState } from '../../ui/fields/use-kept-state';
import { SafeLink } from '../../ui/links/safe-link';
import { Fold } from '../../ui/pieces/fold';
import { Loading } from '../../ui/pieces/loading';
import { useKeptFocus } from '../../ui/use-kept-focus';
import { BlockUserButton } from './block-user-button';
import './community.css';
import { COMMENT, COMMENT_SENT, MODERATION_TEXTS, OLDER_COMMENTS } from './community-texts';
import { ReportForm } from './report-form';
import { ServerError } from './server-error';
import { type ElementReply, pathId, useReplies } from './use-replies';
import { useRequest } from './use-request';
import { useSession } from './use-session';
import { WriteGate } from './write-gate';

const LONGEST_REPLY = 3000;

interface ElementProps {
  element: CatalogueEntry;
}

/** The replies on a public element, loaded whenever the fold is opened. */
export function ElementComments({ element }: ElementProps) {
  const { p } = useLocale();
  const title = p(PUBLIC_MAP_LABELS.comments);
  return (
    <Fold className="vx-public-comments" title={title}>
      {location.protocol === 'file:' ? (
        <SafeLink href={publicEntryLink(element)}>
          {title} <span data-turn>↗</span>
        </SafeLink>
      ) : (
        <ElementReplies element={element} />
      )}
    </Fold>
  );
}

export function ElementReplies({ element }: ElementProps) {
  const { t, p } = useLocale();
  const place = useRef<HTMLDivElement>(null);
  useKeptFocus(place);
  const account = useSession();
  const { replies, more, isLoading, error, load, loadOlder } = useReplies(element.id);
  const { session } = account;
  const writing = useRequest();
  /** Whose comment has just arrived. */
  const [arrived, setArrived] = useState<{ author?: string }>();
  const reload = () => {
    // It may have gone with this change.
    setArrived(undefined);
    return load();
  };
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for one form
    <div ref={place} role="group" aria-label={p(PUBLIC_MAP_LABELS.comments)} tabIndex={-1}>
      {isLoading && <Loading />}
      {error !== undefined && (
        <>
          <ServerError error={error} />
          <button type="button" className="k-button quiet" onClick={() => void load()}>
            {t('refresh')}
          </button>
        </>
      )}
      {/* A reply that failed says it below, beside its button. */}
      {error === undefined && writing.error === undefined && <ServerError error={account.error} />}
      {replies.map((reply) => (
        <Reply key={reply.id} reply={reply} account={account} onChanged={reload} />
      ))}
      {more && (
        <button type="button" className="k-button quiet" disabled={isLoading} onClick={() => void loadOlder()}>
          {p(OLDER_COMMENTS)}
        </button>
      )}
      {/* Without the form, since another account may have to sign in or to make a profile first. */}
      {!(session?.profile && session.termsAccepted) && <ServerError error={writing.error} />}
      <WriteGate account={account}>
        <ReplyForm
          key={session?.id}
          author={session?.id}
          elementId={element.id}
          replies={replies}
          writing={writing}
          hasArrived={arrived !== undefined && arrived.author === session?.id}
          onArrived={setArrived}
          onSent={load}
        />
      </WriteGate>
    </div>
  );
}

interface ReplyProps {
  reply: ElementReply;
  account: ReturnType<typeof useSession>;
  /** After it was deleted, or its author blocked. */
  onChanged(): Promise<unknown>;
}

function Reply({ reply, account: { session }, onChanged }: ReplyProps) {
  const { p, t } = useLocale();
  const { error, run } = useRequest();
  /** The reply as it was when deleting it failed: the error goes when the list is loaded again. */
  const [tried, setTried] = useState<ElementReply>();
  const { id, name, body, is_owner: isOwn, public_id: author } = reply;
  const remove = () => {
    if (!confirm(p(MODERATION_TEXTS.deleteConfirm))) return;
    setTried(reply);
    void run(async () => {
      await requestServerJson(`/api/korvo/reply/${pathId(id)}`, 'DELETE').catch((failure) => {
        // It has gone already, in another window or when the answer got lost.
        if (errorCode(failure) !== 'notfound') throw failure;
      });
      await onChanged();
    });
  };
  return (
    <article className="vx-reply">
      <b dir="auto">{name}</b>
      <p dir="auto">{body}</p>
      <div className="tools">
        {isOwn ? (
          <button type="button" className="k-button" onClick={remove}>
            {t('delete')}
          </button>
        ) : (
          <>
            <ReportForm key={session?.id} kind="reply" target={id} session={session} />
            {session?.profile && <BlockUserButton profileId={author} session={session} onChange={onChanged} />}
          </>
        )}
      </div>
      {tried === reply && <ServerError error={error} />}
    </article>
  );
}

interface ReplyFormProps {
  /** The id of the account. What was typed under one isn't shown to another. */
  author?: string;
  elementId: string;
  /** The replies on show. */
  replies: readonly ElementReply[];
  writing: ReturnType<typeof useRequest>;
  /** The comment that was sent last, which still stands above. */
  hasArrived: boolean;
  onArrived(arrived: { author?: string } | undefined): void;
  onSent(): Promise<unknown>;
}

/** Its failures stand in it, since the list above may be long. */
function ReplyForm({ author, elementId, replies, writing, hasArrived, onArrived, onSent }: ReplyFormProps) {
  const { p } = useLocale();
  const { isRunning, error, run } = writing;
  const [draft, setDraft] = useKeptState(`reply:${author}:${elementId}`, '');
  /** Sending the same words again repeats their id, so that a lost answer doesn't double them. */
  const [id, setId] = useKeptState(`reply-id:${author}:${elementId}`, '');
  const write = (text: string) => {
    setDraft(text);
    setId(text && generateId());
  };
  // Only its answer got lost. Whoever went on writing would send the same words again.
  const isThere = !isRunning && replies.some((reply) => reply.id === id);
  const clear = useEffectEvent(() => write(''));
  useEffect(() => {
    if (isThere) clear();
  }, [isThere]);
  const send = async () => {
    await sendFromAccount(`/api/korvo/reply/element:${pathId(elementId)}`, { body: draft, ...(id && { id }) });
    write('');
    onArrived({ author });
    await onSent();
  };
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (!draft.trim()) return;
    onArrived(undefined);
    void run(send);
  };
  return (
    <form onSubmit={submit}>
      <label className="k-field">
        <span>{p(PUBLIC_MAP_LABELS.comments)}</span>
        <textarea
          className="k-input"
          dir="auto"
          rows={3}
          required
          // What is typed while the reply is being sent would be cleared with it.
          readOnly={isRunning}
          maxLength={LONGEST_REPLY}
          value={draft}
          onChange={(event) => write(event.target.value)}
        />
      </label>
      <ServerError error={error} />
      {/* The newest reply may stand far above. */}
      <p className={hasArrived ? 'k-small' : 'k-hidden'} role="status">
        {hasArrived && p(COMMENT_SENT)}
      </p>
      <button type="submit" className="k-button main" disabled={isRunning}>
        {p(COMMENT)}
      </button>
    </form>
  );
}
