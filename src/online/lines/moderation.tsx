import { type FormEvent, useEffect, useState } from 'react';
import { type BlockedAuthor, readBlockedAuthors } from '../../model/lines/published-line';
import { useLocale } from '../../shell/language/locale';
import { requestServerJson } from '../../shell/server/requests';
import { checkAccount, loadSession, sendFromAccount } from '../../shell/server/session';
import { Loading } from '../../ui/pieces/loading';
import { MODERATION_TEXTS } from '../community/community-texts';
import { NO_COMPLAINT, ReportFields, useComplaint } from '../community/report-fields';
import { ServerError } from '../community/server-error';
import { useRequest } from '../community/use-request';
import { useSession } from '../community/use-session';
import { MESSENGER_LABELS } from '../messenger/messenger-texts';
import { listIn } from './service';

interface ComplaintProps {
  reference: { elementId: string; blockId?: string };
}

interface LineReportFormProps extends ComplaintProps {
  /** `null` while that isn't known. */
  authenticated: boolean | null;
  /** Leads back to this line or block. */
  signInHref: string;
}

/** Reports a line, or one of its blocks, to the moderation. */
export function LineReportForm({ reference, authenticated, signInHref }: LineReportFormProps) {
  const { t, p } = useLocale();
  const [wasOpened, setOpened] = useState(false);
  return (
    <details className="line-report" onToggle={() => setOpened(true)}>
      <summary>{p(MODERATION_TEXTS.report)}</summary>
      {authenticated === null && <Loading />}
      {authenticated === false && (
        <a className="k-button quiet" href={signInHref}>
          {t('account')}
        </a>
      )}
      {authenticated && wasOpened && <Complaint reference={reference} />}
    </details>
  );
}

function Complaint({ reference }: ComplaintProps) {
  const { session, error } = useSession();
  // Its error outlives the form, since another account may have signed in.
  const sending = useRequest();
  if (!session) return error === undefined ? <Loading /> : <ServerError error={error} />;
  return <ComplaintForm key={session.id} author={session.id} {...{ reference, sending }} />;
}

interface ComplaintFormProps extends ComplaintProps {
  /** The id of the account. What was typed under one isn't shown to another. */
  author?: string;
  sending: ReturnType<typeof useRequest>;
}

function ComplaintForm({ author, reference: { elementId, blockId }, sending }: ComplaintFormProps) {
  const { p } = useLocale();
  const [isSent, setIsSent] = useState(false);
  const [complaint, setComplaint] = useComplaint(`${author}:${elementId}:${blockId ?? ''}`);
  const { isRunning, error, run } = sending;
  const send = (event: FormEvent) => {
    event.preventDefault();
    void run(async () => {
      await sendFromAccount('/api/foundation/reports', { elementId, blockId, ...complaint });
      setComplaint(NO_COMPLAINT);
      setIsSent(true);
    });
  };
  if (isSent) return <p role="status">{p(MODERATION_TEXTS.sent)}</p>;
  return (
    <form onSubmit={send}>
      <ReportFields complaint={complaint} onChange={setComplaint} />
      <button type="submit" className="k-button main" disabled={isRunning}>
        {p(MODERATION_TEXTS.send)}
      </button>
      <ServerError error={error} />
    </form>
  );
}

const blockPath = (elementId: string) => `/api/foundation/blocks/${encodeURIComponent(elementId)}`;

interface BlockAuthorButtonProps {
  /** The line whose author is blocked. */
  elementId: string;
  onBlocked(): void;
}

export function BlockAuthorButton({ elementId, onBlocked }: BlockAuthorButtonProps) {
  const { p } = useLocale();
  const { isRunning, error, run } = useRequest();
  const block = () => {
    if (isRunning || !confirm(`${p(MODERATION_TEXTS.block)}?`)) return;
    void run(async () => {
      await sendFromAccount(blockPath(elementId));
      onBlocked();
    });
  };
  return (
    <>
      <button type="button" disabled={isRunning} onClick={block}>
        {p(MODERATION_TEXTS.block)}
      </button>
      <ServerError error={error} />
    </>
  );
}

/** The authors whom the person has blocked, to undo that. Loaded whenever the list unfolds. */
export function BlockedAuthorsList({ onUnblocked }: { onUnblocked(): void }) {
  const { p } = useLocale();
  const [isOpen, setIsOpen] = useState(false);
  const [authors, setAuthors] = useState<readonly BlockedAuthor[]>();
  const [error, setError] = useState<unknown>();
  const [unblocking, setUnblocking] = useState<string>();

  useEffect(() => {
    if (!isOpen) return;
    // The list belongs to this account.
    void loadSession();
    const life = new AbortController();
    requestServerJson('/api/foundation/blocks', 'GET', undefined, { signal: life.signal }).then(
      (answer) => {
        if (life.signal.aborted) return;
        setAuthors(readBlockedAuthors(listIn(answer, 'blocks')));
        setError(undefined);
      },
      (failure) => {
        if (!life.signal.aborted) setError(failure);
      },
    );
    return () => life.abort();
  }, [isOpen]);

  const unblock = async (elementId: string) => {
    setUnblocking(elementId);
    setError(undefined);
    try {
      await checkAccount();
      await requestServerJson(blockPath(elementId), 'DELETE');
      setAuthors((before) => before?.filter((author) => author.elementId !== elementId));
      onUnblocked();
    } catch (failure) {
      setError(failure);
    }
    setUnblocking(undefined);
  };

  const list =
    authors?.length === 0 ? (
      <p>{p(MODERATION_TEXTS.none)}</p>
    ) : (
      <ul>
        {authors?.map(({ elementId, title }) => (
          <li key={elementId}>
            <bdi>{title || p(MESSENGER_LABELS.peer)}</bdi>{' '}
            <button
              type="button"
              className="k-button quiet"
              disabled={unblocking !== undefined}
              onClick={() => void unblock(elementId)}
            >
              {p(MODERATION_TEXTS.unblock)}
            </button>
          </li>
        ))}
      </ul>
    );
  return (
    <details className="k-fold line-blocked" open={isOpen} onToggle={(event) => setIsOpen(event.currentTarget.open)}>
      <summary>{p(MODERATION_TEXTS.blocked)}</summary>
      <div>
        <ServerError error={error} />
        {error === undefined && !authors && <Loading />}
        {error === undefined && authors && list}
      </div>
    </details>
  );
}
