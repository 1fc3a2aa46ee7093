import type { ReactNode } from 'react';
import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import { webHostUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { SignInLink } from '../../ui/links/sign-in-link';
import { Loading } from '../../ui/pieces/loading';
import { TermsGate } from './terms-gate';
import type { useSession } from './use-session';

interface WriteGateProps {
  account: ReturnType<typeof useSession>;
  /** The form, for people who may write. */
  children: ReactNode;
}

/** Shows what is still missing before a person may write to others: signing in, a profile, or the terms. */
export function WriteGate({ account, children }: WriteGateProps) {
  const { t, p, link } = useLocale();
  const { session, error, reload } = account;
  if (!session) {
    return error === undefined ? (
      <Loading />
    ) : (
      <button type="button" className="k-button quiet" onClick={() => void reload()}>
        {t('refresh')}
      </button>
    );
  }
  if (!session.authenticated) {
    return (
      <>
        <p className="k-small">{p(PUBLIC_MAP_LABELS.profile)}</p>
        <SignInLink />
      </>
    );
  }
  if (!session.profile) {
    return (
      <a className="k-button main" href={webHostUrl(link('/konto'))} target="_top">
        {p(PUBLIC_MAP_LABELS.profile)}
      </a>
    );
  }
  return session.termsAccepted ? children : <TermsGate onAccepted={reload} />;
}
