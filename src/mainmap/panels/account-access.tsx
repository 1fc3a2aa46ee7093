/*
 * Shows the guest texts and two links that lead out of the workspace to pages on the web host.
 */
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { webHostUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';

/** Where one signs in to publish. The workspace itself needs no account. */
export function AccountAccess() {
  const { p, link } = useLocale();
  // Gives the attributes both links share. The path goes through the locale's link before it gets
  // its host. The page opens in a new tab, so the workspace stays as it is, and "noopener" keeps
  // that tab from reaching back through window.opener.
  const page = (path: string) => ({
    href: webHostUrl(link(path)),
    target: '_blank',
    rel: 'noopener noreferrer',
  });
  return (
    <>
      <p>{p(SEARCH_PANEL_TEXTS.guest)}</p>
      <p className="k-small">{p(SEARCH_PANEL_TEXTS.preserved)}</p>
      <div className="vx-account-ways">
        <a className="k-button main" {...page('/konto')}>
          {p(SEARCH_PANEL_TEXTS.account)} <Icon name="open" size={18} />
        </a>
        <a className="k-button quiet" {...page('/beitragen')}>
          <Icon name="plus" size={18} /> Elements <Icon name="open" size={18} />
        </a>
      </div>
      <p className="k-small">{p(SEARCH_PANEL_TEXTS.localOnly)}</p>
    </>
  );
}
