import type { CSSProperties } from 'react';
import { isHexColor } from '../../base/checks';
import { isDarkPaper } from '../../base/colours';
import { PAPER_KEY } from '../../content/settings';
import { useLocale } from '../../shell/language/locale';
import { readStoredText } from '../../shell/stored';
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
    <main className="k foundation-messenger-page" data-plane="order" {...darkPaper()}>
      <PageTitle name={p(LABELS.messenger)} />
      <a className="k-button back" href={returnTo ?? `${WORKSPACE_APP_PATH}?lang=${locale}`}>
        <Icon name="return" />
        {t('back')}
      </a>
      <LineMessenger sourceReturnTo={returnTo} />
    </main>
  );
}

/** For people whose workspace is dark. */
function darkPaper() {
  const paper = readStoredText(PAPER_KEY);
  if (!paper || !isHexColor(paper) || !isDarkPaper(paper)) return {};
  return { 'data-tone': 'dark', style: { '--kfw-order-paper': paper } as CSSProperties };
}
