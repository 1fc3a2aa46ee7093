import { useLocale } from '../../shell/language/locale';
import { serverErrorText } from '../../shell/server/requests';

/** Says why a request failed; without an error it shows nothing. */
export function ServerError({ error }: { error: unknown }) {
  const { locale } = useLocale();
  if (error === undefined) return null;
  return (
    <p className="error" role="alert">
      {serverErrorText(error, locale)}
    </p>
  );
}
