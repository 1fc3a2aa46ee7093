import { webHostUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { type AccountSession, sendFromAccount } from '../../shell/server/session';
import { MODERATION_TEXTS } from './community-texts';
import { ServerError } from './server-error';
import { useRequest } from './use-request';

interface BlockUserButtonProps {
  profileId: string;
  session?: AccountSession;
  /** Called once the person is blocked. */
  onChange?: () => unknown;
}

/** Hides this account and another one from each other. */
export function BlockUserButton({ profileId, session, onChange }: BlockUserButtonProps) {
  const { p, link } = useLocale();
  const { isRunning, error, run } = useRequest();
  const block = () => {
    if (!session?.authenticated) {
      location.assign(webHostUrl(link('/konto')));
      return;
    }
    if (!confirm(p(MODERATION_TEXTS.blockConfirm))) return;
    void run(async () => {
      await sendFromAccount(`/api/korvo/blocks/${encodeURIComponent(profileId)}`);
      await onChange?.();
    });
  };
  return (
    <>
      <button type="button" className="k-button" disabled={isRunning} onClick={block}>
        {p(MODERATION_TEXTS.block)}
      </button>
      <ServerError error={error} />
    </>
  );
}
