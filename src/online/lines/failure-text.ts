import { SERVER_FAULT } from '../../content/texts/sharing/server-answers';
import type { LocaleAccess } from '../../shell/language/locale';
import { serverErrorText } from '../../shell/server/requests';

/** Says why the service of lines has failed; for `status` see `statusOfFailure`. */
export function failureText({ t, p, locale }: LocaleAccess, status: number): string {
  if (status === 401) return serverErrorText(new Error('auth'), locale);
  if (status === 404) return t('notFound');
  return status >= 500 ? p(SERVER_FAULT) : t('error');
}
