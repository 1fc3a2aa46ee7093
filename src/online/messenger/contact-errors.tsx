import type { LocalizedText } from '../../base/languages';
import { errorCode } from '../../base/refuse';
import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import { useLocale } from '../../shell/language/locale';
import { ServerError } from '../community/server-error';
import { TermsGate } from '../community/terms-gate';
import { signInLink } from '../return-path';
import { MESSENGER_LABELS as LABELS } from './messenger-texts';

/** Leads to the sign-in, and from there back to `returnTo`. */
export function ContactSignInGate({ returnTo }: { returnTo: string }) {
  const { locale, t, p } = useLocale();
  return (
    <div className="foundation-messenger-signin">
      <p>{p(LABELS.gate)}</p>
      <a className="k-button main" href={signInLink(returnTo, locale)}>
        {t('signin')}
      </a>
    </div>
  );
}

/** Leads to the account for a name, and from there back to `returnTo`. */
function ContactProfileGate({ returnTo }: { returnTo: string }) {
  const { t, p, link } = useLocale();
  return (
    <div className="foundation-messenger-signin">
      <p>{p(PUBLIC_MAP_LABELS.profile)}</p>
      <a className="k-button main" href={link(`/konto?back_to=${encodeURIComponent(returnTo)}`)}>
        {t('createProfile')}
      </a>
    </div>
  );
}

interface ContactErrorViewProps {
  error: unknown;
  onTermsAccepted(): void;
  /** Where people come back to when they have given themselves a name. */
  returnTo?: string;
  /** Says what no longer exists. */
  gone?: LocalizedText;
}

/** What keeps people from writing to each other until they have done something about it. */
export const asksFirst = (error: unknown): boolean => ['terms', 'profile'].includes(errorCode(error));

/** Says what went wrong. Open terms are asked for in place, and a missing name in the account. */
export function ContactErrorView({ error, onTermsAccepted, returnTo, gone }: ContactErrorViewProps) {
  const { p } = useLocale();
  if (error === undefined) return null;
  if (errorCode(error) === 'terms') return <TermsGate endpoint="/api/foundation/terms" onAccepted={onTermsAccepted} />;
  if (errorCode(error) === 'profile') {
    return <ContactProfileGate returnTo={returnTo ?? location.pathname + location.search} />;
  }
  return (
    <div className="foundation-messenger-error">
      {gone && errorCode(error) === 'notfound' ? (
        <p className="error" role="alert">
          {p(gone)}
        </p>
      ) : (
        <ServerError error={error} />
      )}
    </div>
  );
}
