import { type FormEvent, useState } from 'react';
import { webHostUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { type AccountSession, sendFromAccount } from '../../shell/server/session';
import { MODERATION_TEXTS } from './community-texts';
import { NO_COMPLAINT, ReportFields, useComplaint } from './report-fields';
import { ServerError } from './server-error';
import { useRequest } from './use-request';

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
  const [complaint, setComplaint] = useComplaint(`${session?.id}:${target}`);
  const { isRunning, error, run } = useRequest();
  const send = (event: FormEvent) => {
    event.preventDefault();
    void run(async () => {
      await sendFromAccount('/api/korvo/reports', { kind, target, ...complaint });
      setComplaint(NO_COMPLAINT);
      setIsSent(true);
    });
  };

  const form = (
    <form onSubmit={send}>
      <ReportFields complaint={complaint} onChange={setComplaint} />
      <button type="submit" className="k-button main" disabled={isRunning}>
        {p(MODERATION_TEXTS.send)}
      </button>
    </form>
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
