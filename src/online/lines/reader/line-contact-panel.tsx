/*
 * Lets a person ask the author of a line, or of one of its blocks, for contact. The trigger opens
 * a view that loads how things stand and then offers to ask or shows the existing connection. When
 * a sign-in has to come first, the return address carries `contact=1`; on the way back the panel
 * finds that mark, removes it and opens itself. Each panel answers only to the address of its own
 * line and block.
 */
import { useEffect, useRef, useState } from 'react';
import { errorCode } from '../../../base/refuse';
import { lineUrl } from '../../../model/lines/line-reference';
import { useLocale } from '../../../shell/language/locale';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { pageHistory } from '../../../ui/overlay/history';
import { Loading } from '../../../ui/pieces/loading';
import { useKeptFocus } from '../../../ui/use-kept-focus';
import { useSession } from '../../community/use-session';
import { asksFirst, ContactErrorView, ContactSignInGate } from '../../messenger/contact-errors';
import {
  askForContact,
  connectionStatusLabel,
  type LineContactState,
  loadContact,
  messengerUrl,
  peerDisplayName,
} from '../../messenger/contacts';
import { MESSENGER_LABELS as LABELS } from '../../messenger/messenger-texts';
import { sanitizeReturnPath } from '../../return-path';
import { useFocusAfter, useReaderLayer } from './reader-layers';

interface LineContactPanelProps {
  elementId: string;
  blockId?: string;
  /** The address that leads back to this line in its reader. */
  returnTo: string;
}

/** Asks the author of a line for contact. */
export function LineContactPanel({ elementId, blockId, returnTo }: LineContactPanelProps) {
  const { p } = useLocale();
  const isBlock = blockId !== undefined;
  const { isOpen, show, hide } = useReaderLayer(contactLayerOf(blockId));
  const trigger = useFocusAfter<HTMLButtonElement>(isOpen);

  // Held in a ref so that the effect below calls the function of the first render, once the
  // trigger is mounted.
  const reopen = useRef(() => {
    if (!asksForContact(elementId, blockId)) return;
    const { state, url } = pageHistory.current();
    const address = new URL(url);
    // Without this, loading the page again would open the panel once more. The history entry keeps
    // its state; only its address changes.
    address.searchParams.delete('contact');
    pageHistory.replace(state, address.href);
    show();
    trigger.current?.focus();
  });
  useEffect(() => reopen.current(), []);

  return (
    <div className="foundation-line-contact">
      <button
        ref={trigger}
        type="button"
        className={`foundation-contact-trigger ${isBlock ? 'k-chip' : 'k-button quiet'}`}
        aria-expanded={isOpen}
        onClick={isOpen ? hide : show}
      >
        {isBlock && <MotifIcon name="message" />}
        {p(isOpen ? LABELS.close : LABELS.contact)}
      </button>
      {isOpen && <Content {...{ elementId, blockId, returnTo }} />}
    </div>
  );
}

/** The key of the panel's view. */
export const contactLayerOf = (blockId: string | undefined): string =>
  blockId === undefined ? 'contact/line' : `contact/block/${blockId}`;

/** Whether the person comes back from the sign-in to this very panel. */
export function asksForContact(elementId: string, blockId: string | undefined): boolean {
  const { pathname, searchParams } = new URL(pageHistory.current().url);
  const isHere = pathname === `/lines/${encodeURIComponent(elementId)}`;
  // All parts must fit. `?contact=1&block=b2` opens the panel of block `b2` alone. Without
  // `block`, null turns into undefined, which matches the panel of the whole line.
  return isHere && searchParams.get('contact') === '1' && (searchParams.get('block') ?? undefined) === blockId;
}

/**
 * Mounted only while the panel is open, so each opening asks for the state anew, and closing
 * aborts a request that is still running.
 */
function Content({ elementId, blockId, returnTo }: LineContactPanelProps) {
  const { p, link } = useLocale();
  const [state, setState] = useState<LineContactState>();
  const [error, setError] = useState<unknown>();
  const [isBusy, setBusy] = useState(false);
  // Raised to run the loading effect again when nothing else has changed.
  const [attempt, setAttempt] = useState(0);
  const place = useRef<HTMLDivElement>(null);
  useKeptFocus(place);
  // The id changes when somebody signs in or switches accounts, which makes the effect below ask
  // again for that account.
  const account = useSession().session?.id;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt or account asks again
  useEffect(() => {
    const life = new AbortController();
    loadContact(elementId, blockId, life.signal).then(
      (answer) => {
        // A late answer belongs to a former line, block or account and must not replace the
        // present state.
        if (life.signal.aborted) return;
        setState(answer);
        // The person has signed in elsewhere.
        setError((before: unknown) => (errorCode(before) === 'auth' ? undefined : before));
      },
      (failure: unknown) => !life.signal.aborted && setError(failure),
    );
    return () => life.abort();
  }, [elementId, blockId, attempt, account]);

  const ask = async () => {
    // Disables the button during the request, so a second click can't ask twice.
    setBusy(true);
    setError(undefined);
    try {
      setState(await askForContact(elementId, blockId));
    } catch (failure) {
      // `state` keeps its former value, so the button can be used for another try, unless the
      // error calls for a sign-in or another step first.
      setError(failure);
    }
    setBusy(false);
  };
  // Falls back to the line's own address when `returnTo` yields no path.
  const path = sanitizeReturnPath(returnTo) ?? lineUrl({ elementId, blockId });
  const { connection } = state ?? {};
  const isSignedOut = errorCode(error) === 'auth';
  const name = connection && peerDisplayName(connection);
  return (
    // biome-ignore lint/a11y/useSemanticElements: no fields of a form
    <div ref={place} className="foundation-contact-panel" role="group" aria-label={p(LABELS.contact)} tabIndex={-1}>
      {isSignedOut ? (
        <ContactSignInGate returnTo={withContact(path)} />
      ) : (
        <ContactErrorView
          error={error}
          returnTo={withContact(path)}
          onTermsAccepted={() => {
            setError(undefined);
            // When even the first request was refused, there is nothing to show yet.
            if (!state) setAttempt(attempt + 1);
          }}
        />
      )}
      {!state && error === undefined && <Loading />}
      {state?.own && <p>{p(LABELS.yours)}</p>}
      {state && !state.own && !connection && !isSignedOut && !asksFirst(error) && (
        <>
          <p>{p(LABELS.context)}</p>
          <button type="button" className="k-button main" disabled={isBusy} onClick={() => void ask()}>
            {p(LABELS.confirm)}
          </button>
        </>
      )}
      {connection && (
        <div className="foundation-contact-result">
          <p role="status">{p(LABELS[connectionStatusLabel(connection)])}</p>
          {name && (
            <p>
              <bdi>{name}</bdi>
            </p>
          )}
          {connection.status !== 'declined' && (
            <a
              className="k-button quiet"
              href={link(messengerUrl('lines', { connection: connection.id, returnTo: path }))}
            >
              {p(LABELS.inbox)}
            </a>
          )}
        </div>
      )}
    </div>
  );
}

/**
 * Marks a return address for `asksForContact`: `/lines/a?block=b` becomes
 * `/lines/a?block=b&contact=1`. `set` keeps a single mark if there is one already. The origin only
 * serves to parse a relative path; it is left out of the result, as is a hash.
 */
function withContact(path: string): string {
  const url = new URL(path, location.origin);
  url.searchParams.set('contact', '1');
  return url.pathname + url.search;
}
