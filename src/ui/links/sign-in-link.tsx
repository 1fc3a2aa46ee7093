import { webHostUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';

/** Links to the server's login page, which leads back to the account. */
export function SignInLink() {
  const { t, link } = useLocale();
  return (
    <a
      className="button k-button main"
      target="_top"
      href={webHostUrl(`/signin-with-chatgpt?return_to=${encodeURIComponent(link('/konto'))}`)}
    >
      {t('signin')}
    </a>
  );
}
