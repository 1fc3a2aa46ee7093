import { useState } from 'react';
import { REPORT_REASONS } from '../../content/texts/report-reasons';
import { webHostUrl } from '../../shell/assets';
import { useLocale } from '../../shell/locale';
import { requestServerJson } from '../../shell/server';
import type { AccountSession } from '../../shell/session';
import { MODERATION_TEXTS } from './community-texts';
import { ServerError } from './server-error';
import { useRequest } from './use-request';

type Reason = keyof typeof REPORT_REASONS;
const REASONS = Object.keys(REPORT_REASONS) as Reason[];
const LONGEST_DETAILS = 2000;

interface ReportFormProps {
  kind: 'reply' | 'profile';
  /** The id of what is reported. */
  target: string;
  session?: AccountSession;
}

/** A button that unfolds the form for reporting a reply or a profile. */
export function ReportForm({ kind, target, session }: ReportFormProps) {
  const { p, link } = useLocale();
  const [isOpen, setIsOpen] = useState(false);
  const [isSent, setIsSent] = useState(false);
  const [reason, setReason] = useState<Reason>('other');
  const [details, setDetails] = useState('');
  const { isRunning, error, run } = useRequest();
  const send = () =>
    run(async () => {
      await requestServerJson('/api/korvo/reports', 'POST', { kind, target, reason, details });
      setIsSent(true);
    });

  const form = (
    <>
      <label className="k-field">
        <span>{p(MODERATION_TEXTS.reason)}</span>
        <select className="k-input" value={reason} onChange={(event) => setReason(event.target.value as Reason)}>
          {REASONS.map((id) => (
            <option key={id} value={id}>
              {p(REPORT_REASONS[id])}
            </option>
          ))}
        </select>
      </label>
      <label className="k-field">
        <span>{p(MODERATION_TEXTS.details)}</span>
        <textarea
          className="k-input"
          dir="auto"
          rows={3}
          maxLength={LONGEST_DETAILS}
          value={details}
          onChange={(event) => setDetails(event.target.value)}
        />
      </label>
      <button type="button" className="k-button main" disabled={isRunning} onClick={() => void send()}>
        {p(MODERATION_TEXTS.send)}
      </button>
    </>
  );
  const signIn = (
    <a className="k-button" href={webHostUrl(link('/konto'))}>
      {p(MODERATION_TEXTS.report)} · Login
    </a>
  );
  return (
    <>
      <button type="button" className="k-button" aria-expanded={isOpen} onClick={() => setIsOpen(!isOpen)}>
        {p(kind === 'profile' ? MODERATION_TEXTS.profile : MODERATION_TEXTS.report)}
      </button>
      {isOpen && (
        <div className="vx-report">
          {isSent && <p role="status">{p(MODERATION_TEXTS.sent)}</p>}
          {!isSent && (session?.authenticated ? form : signIn)}
          <button type="button" className="k-button" onClick={() => setIsOpen(false)}>
            {p(MODERATION_TEXTS.close)}
          </button>
          <ServerError error={error} />
        </div>
      )}
    </>
  );
}
