import { type FormEvent, type MouseEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { directionOf } from '../../base/languages';
import { refuse } from '../../base/refuse';
import { SHARE_DIALOG_TEXTS } from '../../content/texts/sharing/share-dialog-texts';
import { shownTitle } from '../../model/board/shown-title';
import { cleanLabel } from '../../model/edit/naming';
import { partHeading } from '../../model/editor/part-heading';
import type { ElementPackageFile, ElementPackageItem } from '../../model/packages/package-file';
import { partsBesideLine } from '../../model/packages/shown-line';
import { useLocale } from '../../shell/language/locale';
import { hasNativeBridge } from '../../shell/native/bridge';
import { openWebsiteNatively } from '../../shell/native/device';
import { hasKeyboard } from '../../ui/focus-ring';
import { Icon, IconButton } from '../../ui/icons/icon';
import { Modal } from '../../ui/overlay/modal';
import './share.css';
import { approvalAddress, approvalCode, type PreparedShare } from './protocol';
import { type Share, useShare } from './use-share';

const OUTSIDE = { target: '_blank', rel: 'noopener noreferrer' };

interface EditorShareDialogProps {
  element: ElementPackageFile;
  /** The e-mail address that was typed last. */
  email: string;
  onEmail(email: string): void;
  onClose(): void;
}

/**
 * Publishes a work and shows its link. Who isn't signed in can do so here, or approve it in the browser. Parts that aren't on
 * the page are shown first: nobody would look for them in what they publish.
 */
export function EditorShareDialog({ element, email, onEmail, onClose }: EditorShareDialogProps) {
  const { p, locale } = useLocale();
  const unseen = partsBesideLine(element);
  const [isAgreed, setIsAgreed] = useState(unseen.length === 0);
  const title = element.items.find(({ id }) => id === element.root)?.title;
  return (
    <Modal
      open
      onClose={onClose}
      className="k-dialog korvo-editor-share"
      labelledBy="editor-share-title"
      dir={directionOf(locale)}
      data-editor-share-dialog
    >
      <h2 id="editor-share-title" className="k-h">
        <bdi>{title || p(SHARE_DIALOG_TEXTS.action)}</bdi>
      </h2>
      <p>{p(SHARE_DIALOG_TEXTS.whatGoesAlong)}</p>
      {isAgreed ? (
        <Sharing {...{ element, email, onEmail }} />
      ) : (
        <div className="step">
          <UnseenParts parts={unseen} />
          <button type="button" className="k-button main" onClick={() => setIsAgreed(true)}>
            {p(SHARE_DIALOG_TEXTS.action)}
          </button>
        </div>
      )}
      <IconButton name="close" label={p(SHARE_DIALOG_TEXTS.close)} onClick={onClose} />
    </Modal>
  );
}

function UnseenParts({ parts }: { parts: readonly ElementPackageItem[] }) {
  const { p, locale } = useLocale();
  return (
    <div className="unseen">
      <p>{p(SHARE_DIALOG_TEXTS.notOnPage)}</p>
      <ul>
        {parts.map(({ id, title, body }) => (
          <li key={id}>
            <bdi>{partHeading(title, body) || cleanLabel(body) || shownTitle(title, locale)}</bdi>
          </li>
        ))}
      </ul>
    </div>
  );
}

function Sharing({ element, email, onEmail }: Omit<EditorShareDialogProps, 'onClose'>) {
  const { p } = useLocale();
  const share = useShare(element);
  // Kept here, since the form isn't shown while a request runs.
  const [password, setPassword] = useState('');
  const { isBusy, isWaiting, prepared, offersMail, message, link } = share.state;
  // Whoever is signed in already only has to press again.
  const isUnanswered = message === 'unavailable' || message === 'fault';
  // It isn't needed any more, and not for whoever uses the browser next.
  const forgetEmail = useEffectEvent(() => onEmail(''));
  useEffect(() => {
    if (link) forgetEmail();
  }, [link]);
  return (
    <>
      {message && <p role="status">{p(SHARE_DIALOG_TEXTS[message])}</p>}
      {isBusy && <div className="k-loading" role="progressbar" aria-label={p(SHARE_DIALOG_TEXTS.action)} />}
      {link && <PublicLink link={link} />}
      {!link && !isBusy && prepared && (
        <>
          {isUnanswered && (
            <button type="button" className="k-button main" onClick={share.retry}>
              {p(SHARE_DIALOG_TEXTS.action)}
            </button>
          )}
          {offersMail && !isWaiting && !isUnanswered && (
            <SignInForm {...{ share, email, onEmail, password }} onPassword={setPassword} />
          )}
          {isWaiting && (
            <p className="waiting" role="status">
              {p(SHARE_DIALOG_TEXTS.waiting)}
              <span className="k-hidden"> · </span>
              <b>{approvalCode(prepared)}</b>
            </p>
          )}
          <ApprovalLink share={share} prepared={prepared} />
        </>
      )}
    </>
  );
}

function PublicLink({ link }: { link: string }) {
  const { p } = useLocale();
  const field = useRef<HTMLInputElement>(null);
  const [isCopied, setIsCopied] = useState(false);
  const main = useRef<HTMLButtonElement>(null);
  useEffect(() => main.current?.focus(), []);
  const copy = () =>
    Promise.resolve()
      .then(() => navigator.clipboard.writeText(link))
      .then(
        () => setIsCopied(true),
        // Without access to the clipboard the person copies the selected text.
        () => field.current?.select(),
      );
  return (
    <div className="step">
      <a className="way" href={link} {...OUTSIDE}>
        {p(SHARE_DIALOG_TEXTS.link)}
        <Icon name="open" />
      </a>
      <input
        ref={field}
        className="k-input"
        readOnly
        dir="ltr"
        aria-label={p(SHARE_DIALOG_TEXTS.link)}
        value={link}
        onFocus={(event) => event.target.select()}
      />
      <button ref={main} type="button" className="k-button main" onClick={() => void copy()}>
        <Icon name="duplicate" />
        {p(isCopied ? SHARE_DIALOG_TEXTS.copied : SHARE_DIALOG_TEXTS.copy)}
      </button>
      <p className="k-small">{p(SHARE_DIALOG_TEXTS.version)}</p>
    </div>
  );
}

interface SignInFormProps extends Pick<EditorShareDialogProps, 'email' | 'onEmail'> {
  share: Share;
  password: string;
  onPassword(password: string): void;
}

function SignInForm({ share, email, onEmail, password, onPassword }: SignInFormProps) {
  const { state, send, signIn } = share;
  const { p } = useLocale();
  const { isRegistering } = state;
  const form = useRef<HTMLFormElement>(null);
  // The form appears after each request, when the focus has no place. On a phone this would open the keyboard.
  useEffect(() => {
    if (!hasKeyboard()) return;
    const fields = [...form.current!.querySelectorAll('input')];
    (fields.find(({ value }) => !value) ?? fields.at(-1))?.focus();
  }, []);
  const submit = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    // A password manager may have filled the fields without an event.
    const written = new FormData(event.currentTarget);
    void signIn(String(written.get('email')), String(written.get('password'))).then(
      (isRight) => isRight && onPassword(''),
    );
  };
  return (
    <form ref={form} onSubmit={submit}>
      <label className="k-field">
        <span>{p(SHARE_DIALOG_TEXTS.email)}</span>
        <input
          className="k-input"
          type="email"
          name="email"
          dir="ltr"
          required
          autoComplete="username"
          value={email}
          onChange={(event) => onEmail(event.target.value)}
        />
      </label>
      <label className="k-field">
        <span>{p(SHARE_DIALOG_TEXTS.password)}</span>
        <input
          className="k-input"
          type="password"
          name="password"
          dir="ltr"
          required
          minLength={isRegistering ? 10 : undefined}
          autoComplete={isRegistering ? 'new-password' : 'current-password'}
          value={password}
          onChange={(event) => onPassword(event.target.value)}
        />
      </label>
      <div className="pair">
        <button
          type="button"
          className="k-button quiet"
          onClick={() => send({ type: 'register', isRegistering: !isRegistering })}
        >
          {p(isRegistering ? SHARE_DIALOG_TEXTS.haveAccount : SHARE_DIALOG_TEXTS.register)}
        </button>
        <button type="submit" className="k-button main">
          {p(isRegistering ? SHARE_DIALOG_TEXTS.register : SHARE_DIALOG_TEXTS.signIn)}
        </button>
      </div>
    </form>
  );
}

function ApprovalLink({ share: { send }, prepared }: { share: Share; prepared: PreparedShare }) {
  const { p } = useLocale();
  const address = approvalAddress(prepared);
  const follow = (event: MouseEvent) => {
    send({ type: 'wait' });
    if (!hasNativeBridge()) return;
    // The app's web view has no session of the site.
    event.preventDefault();
    openWebsiteNatively(address)
      .then((isOpen) => isOpen || refuse('unavailable'))
      .catch((error) => send({ type: 'failed', error }));
  };
  return (
    <a className="way" href={address} {...OUTSIDE} onClick={follow}>
      {p(SHARE_DIALOG_TEXTS.approve)}
      <Icon name="open" />
    </a>
  );
}
