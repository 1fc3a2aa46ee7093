import { useLocale } from '../../shell/language/locale';
import { darkPaper } from '../../ui/dark-paper';
import { Icon } from '../../ui/icons/icon';
import { PageTitle } from '../page-title';
import { sanitizeReturnPath, WORKSPACE_APP_PATH } from '../return-path';
import { LineMessenger } from './line-messenger';
import { MESSENGER_LABELS as LABELS } from './messenger-texts';

/** The messenger as a page of its own, with the way back to where the person came from. */
export function MessengerPage() {
  const { locale, t, p } = useLocale();
  const returnTo = sanitizeReturnPath(new URLSearchParams(location.search).get('return_to'), locale);
  return (
    <main className="k foundation-messenger-page" data-plane="order" {...darkPaper('order')}>
      <PageTitle name={p(LABELS.messenger)} />
      <a className="k-button back" href={returnTo ?? `${WORKSPACE_APP_PATH}?lang=${locale}`}>
        <Icon name="return" />
        {t('back')}
      </a>
      <LineMessenger sourceReturnTo={returnTo} />
    </main>
  );
}
