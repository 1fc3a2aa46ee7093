import { type Dispatch, type ReactNode, type SetStateAction, useEffect, useRef, useState } from 'react';
import { errorCode } from '../../base/refuse';
import { firstCharacter } from '../../base/text';
import { LandscapePicture } from '../../shell/landscape-picture';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { CoveringScreen } from '../../ui/overlay/covering-screen';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { Empty } from '../../ui/pieces/empty';
import { Loading } from '../../ui/pieces/loading';
import { useSession } from '../community/use-session';
import { usePoll } from '../use-poll';
import { ContactErrorView, ContactSignInGate } from './contact-errors';
import {
  connectionStatusLabel,
  type LineConnection,
  loadConnections,
  loadThread,
  messengerUrl,
  peerDisplayName,
} from './contacts';
import './messenger.css';
import { MESSENGER_LABELS as LABELS } from './messenger-texts';
import { MessengerThread } from './messenger-thread';
import { useMessengerSelection } from './selection';

interface LineMessengerProps {
  initialConnection?: string;
  /** The address of the messenger's page in the workspace. Without it the messenger is a page of its own. */
  workspaceHref?: string;
  /** Where its own page leads back to. */
  sourceReturnTo?: string;
}

const EVERY = 15_000;
const SOURCE = 'korvo:foundation-messenger';

interface ConnectionPage {
  connections: readonly LineConnection[];
  next?: string;
}

/** The person's contacts, and their conversation with one of them. All begins anew when another account signs in. */
export function LineMessenger({ initialConnection, ...props }: LineMessengerProps) {
  const kind = props.workspaceHref ? 'workspace' : 'lines';
  const selection = useMessengerSelection(kind, initialConnection);
  const failure = useState<unknown>();
  return <Messenger key={useAccountNumber()} {...props} {...{ kind, selection, failure }} />;
}

/** Counts the accounts that have been signed in one after another. The first may become known after its contacts. */
function useAccountNumber(): number {
  const id = useSession().session?.id;
  const [known, setKnown] = useState({ id, number: 0 });
  if (id !== undefined && id !== known.id) {
    setKnown({ id, number: known.id === undefined ? known.number : known.number + 1 });
  }
  return known.number;
}

interface MessengerProps extends Omit<LineMessengerProps, 'initialConnection'> {
  kind: 'workspace' | 'lines';
  selection: ReturnType<typeof useMessengerSelection>;
  /** The last error of a conversation, and its setter. */
  failure: readonly [error: unknown, setError: Dispatch<SetStateAction<unknown>>];
}

function Messenger({ kind, selection: [selected, select], failure, workspaceHref, sourceReturnTo }: MessengerProps) {
  const { p } = useLocale();
  const [cursor, setCursor] = useState<string>();
  const [attempt, setAttempt] = useState(0);
  const { page, setPage, error } = useConnections(cursor, attempt);
  const listed = page?.connections.find(({ id }) => id === selected);
  const single = useSingleConnection(page && !listed ? selected : undefined, attempt);
  const connection = selected === undefined ? undefined : (listed ?? single.connection);
  const refresh = () => setAttempt((count) => count + 1);
  const [unsent, setFailure] = failure;
  const opener = useRef<string>(undefined);
  const place = useRef<HTMLElement>(null);

  useEffect(() => {
    if (!opener.current) return;
    if (selected !== undefined) {
      // On its own page the thread has replaced the list. In the workspace the screen above the list takes the focus.
      if (kind === 'lines') place.current?.querySelector<HTMLElement>('.foundation-messenger-thread')?.focus();
      return;
    }
    const row = place.current?.querySelector<HTMLElement>(`[data-connection="${CSS.escape(opener.current)}"]`);
    row?.focus();
    opener.current = undefined;
  }, [selected, kind]);

  const onChange = (changed?: LineConnection | null) => {
    if (changed === null) {
      setPage((before) => before && { ...before, connections: before.connections.filter(({ id }) => id !== selected) });
      select();
    } else if (changed) {
      setPage(
        (before) =>
          before && {
            ...before,
            connections: before.connections.map((one) => (one.id === changed.id ? changed : one)),
          },
      );
      single.setConnection(changed);
    }
    refresh();
  };
  const turnTo = (next?: string) => {
    setPage(undefined);
    setCursor(next);
  };

  const signInPath = workspaceHref
    ? workspaceHref + (selected ? `&connection=${encodeURIComponent(selected)}` : '')
    : messengerUrl('lines', { connection: selected, returnTo: sourceReturnTo });

  const content = (): ReactNode => {
    if (errorCode(error) === 'auth') return <ContactSignInGate returnTo={signInPath} />;
    // A conversation that another account can't read can't say either why nothing was sent. Other failures may be over: a
    // contact whose blocking got no answer is gone.
    const reason = errorCode(unsent) === 'account' ? unsent : single.error;
    const trouble = error ?? (single.error === undefined ? undefined : reason);
    return (
      <>
        <ContactErrorView gone={LABELS.gone} error={trouble} onTermsAccepted={refresh} />
        {!page && trouble === undefined && <Loading />}
        {page && <Connections page={page} isNewest={cursor === undefined} onOpen={open} />}
        <div className="foundation-messenger-actions">
          {page?.next && (
            <button type="button" className="k-button quiet" onClick={() => turnTo(page.next)}>
              {p(LABELS.olderContacts)}
            </button>
          )}
          {cursor && (
            <button type="button" className="k-button quiet" onClick={() => turnTo()}>
              {p(LABELS.latestContacts)}
            </button>
          )}
        </div>
      </>
    );
  };
  const open = (id: string) => {
    opener.current = id;
    setFailure(undefined);
    select(id);
  };

  const thread = connection && (
    <>
      <header className="foundation-messenger-heading k-beside-clock">
        <button type="button" className="k-button" onClick={() => select()}>
          <Icon name="return" />
          {p(LABELS.chats)}
        </button>
      </header>
      <MessengerThread key={connection.id + connection.direction} {...{ connection, failure, onChange }} />
    </>
  );
  return (
    <section ref={place} className="foundation-messenger">
      <h2 className={kind === 'lines' && !thread ? 'k-h' : 'k-hidden'}>{p(LABELS.messenger)}</h2>
      {(kind === 'workspace' || !thread) && content()}
      {thread && kind === 'workspace' && (
        <CoveringScreen
          plane="order"
          className="foundation-messenger-screen"
          label={peerDisplayName(connection) ?? p(LABELS.peer)}
          source={SOURCE}
          onClose={() => select()}
        >
          <div className="k-ground">
            <LandscapePicture plane="order" />
          </div>
          <div className="foundation-messenger">{thread}</div>
        </CoveringScreen>
      )}
      {thread && kind === 'lines' && <InPage onClose={() => select()}>{thread}</InPage>}
    </section>
  );
}

/** On the messenger's own page the thread takes the place of the list. */
function InPage({ onClose, children }: { onClose(): void; children: ReactNode }) {
  useOverlay({ open: true, onClose, source: SOURCE, history: false });
  return children;
}

interface ConnectionsProps {
  page: ConnectionPage;
  isNewest: boolean;
  onOpen(id: string): void;
}

function Connections({ page: { connections }, isNewest, onOpen }: ConnectionsProps) {
  const { p } = useLocale();
  if (connections.length === 0) return isNewest ? <Empty motif="message">{p(LABELS.empty)}</Empty> : null;
  const waits = ({ status, direction }: LineConnection) => status === 'pending' && direction === 'incoming';
  const ordered = [...connections.filter(waits), ...connections.filter((connection) => !waits(connection))];
  return (
    <ul className="foundation-messenger-connections k-list">
      {ordered.map((connection) => {
        const name = peerDisplayName(connection) ?? p(LABELS.peer);
        return (
          <li key={connection.id}>
            <button
              type="button"
              className={`k-row${waits(connection) ? ' waits' : ''}`}
              data-connection={connection.id}
              onClick={() => onOpen(connection.id)}
            >
              <span className="initial" aria-hidden="true">
                {firstCharacter(name.replace(/^Beispiel · /, ''))}
              </span>
              <span>
                <b>
                  <bdi>{name}</bdi>
                </b>
                <span className="k-small">{p(LABELS[connectionStatusLabel(connection)])}</span>
              </span>
              <Icon name="forward" />
            </button>
          </li>
        );
      })}
    </ul>
  );
}

/** A page of the contacts. Signed out, it asks again only when the person does something. */
function useConnections(cursor: string | undefined, attempt: number) {
  const [page, setPage] = useState<ConnectionPage>();
  const [error, setError] = useState<unknown>();
  const [signedOutAt, setSignedOutAt] = useState<string>();
  const request = `${cursor ?? ''}|${attempt}`;
  const load = async (signal: AbortSignal) => {
    try {
      const next = await loadConnections(cursor, signal);
      if (signal.aborted) return;
      setPage((before) => (JSON.stringify(before) === JSON.stringify(next) ? before : next));
      setError(undefined);
    } catch (failure) {
      if (signal.aborted) return;
      if (errorCode(failure) === 'auth') {
        setPage(undefined);
        setSignedOutAt(request);
      }
      setError(failure);
    }
  };
  usePoll(load, { every: EVERY, enabled: signedOutAt !== request, key: request });
  return { page, setPage, error };
}

/** A connection that isn't on the page of contacts. */
function useSingleConnection(id: string | undefined, attempt: number) {
  const [found, setFound] = useState<{ id: string; connection?: LineConnection; error?: unknown }>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt asks again
  useEffect(() => {
    if (!id) return;
    const life = new AbortController();
    loadThread(id, undefined, life.signal).then(
      ({ connection }) => !life.signal.aborted && setFound({ id, connection: connection ?? undefined }),
      (error: unknown) => !life.signal.aborted && setFound({ id, error }),
    );
    return () => life.abort();
  }, [id, attempt]);
  return {
    connection: found?.id === id ? found?.connection : undefined,
    error: found?.id === id && id !== undefined ? found?.error : undefined,
    setConnection: (connection: LineConnection) => setFound({ id: connection.id, connection }),
  };
}
