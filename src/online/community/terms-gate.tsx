import { useState } from 'react';
import { TERMS_VERSION } from '../../content/settings';
import { webHostUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { requestServerJson } from '../../shell/server/requests';
import { CheckField } from '../../ui/fields/check-field';
import { MODERATION_TEXTS } from './community-texts';
import { ServerError } from './server-error';
import { useRequest } from './use-request';

interface TermsGateProps {
  /** Without it the page is loaded again. */
  onAccepted?: () => unknown;
  endpoint?: string;
}

/** Asks for the terms and the minimum age, before a person writes to others for the first time. */
export function TermsGate({ onAccepted, endpoint = '/api/korvo/terms' }: TermsGateProps) {
  const { p, link } = useLocale();
  const [accepts, setAccepts] = useState(false);
  const [isOldEnough, setIsOldEnough] = useState(false);
  const { isRunning, error, run } = useRequest();
  const page = (path: string) => ({ href: webHostUrl(link(path)), target: '_blank', rel: 'noopener noreferrer' });
  const accept = () =>
    run(async () => {
      await requestServerJson(endpoint, 'POST', { accept: accepts, age16: isOldEnough, version: TERMS_VERSION });
      if (onAccepted) await onAccepted();
      else location.reload();
    });
  return (
    <section className="vx-terms">
      <h3 className="k-h4">{p(MODERATION_TEXTS.before)}</h3>
      <p className="k-small">
        <a {...page('/regeln')}>{p(MODERATION_TEXTS.rules)}</a>
        {' · '}
        <a {...page('/datenschutz')}>{p(MODERATION_TEXTS.title)}</a>
      </p>
      <CheckField label={p(MODERATION_TEXTS.accept)} checked={accepts} onChange={setAccepts} />
      <CheckField label={p(MODERATION_TEXTS.age)} checked={isOldEnough} onChange={setIsOldEnough} />
      <button
        type="button"
        className="k-button main"
        disabled={!accepts || !isOldEnough || isRunning}
        onClick={() => void accept()}
      >
        {p(MODERATION_TEXTS.acceptButton)}
      </button>
      <ServerError error={error} />
    </section>
  );
}
