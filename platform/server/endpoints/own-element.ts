import { localizedText, textForLocale } from '../../../src/base/languages';
import { YOUR_ELEMENT_LABEL } from '../../../src/content/texts/workspace-labels';
import { sanitizeReturnPath, WORKSPACE_APP_PATH } from '../../../src/online/return-path';
import { uiText } from '../../../src/shell/texts';
import { html, localeOf, page } from '../page';
import type { Call } from '../rows';

const EXPLANATION = localizedText(
  'Dieser Server läuft nur auf deinem Gerät. Veröffentlichen kann er nichts.',
  'This server runs only on your device. It can’t publish anything.',
  'Ce serveur ne fonctionne que sur ton appareil. Il ne peut rien publier.',
  'يعمل هذا الخادم على جهازك فقط، ولا يمكنه نشر أي شيء.',
  'Bu sunucu yalnızca cihazında çalışır. Hiçbir şey yayımlayamaz.',
  'Este servidor solo funciona en tu dispositivo. No puede publicar nada.',
);

/** Links back to the previous page, if that is one of ours. */
export function ownElementPage({ request }: Call): Response {
  const locale = localeOf(request);
  const back = sanitizeReturnPath(new URL(request.url).searchParams.get('back_to'), locale) ?? WORKSPACE_APP_PATH;
  const content = html`<p>${textForLocale(EXPLANATION, locale)}</p>
<a class="k-button main" href="${back}">${uiText('back', locale)}</a>`;
  return page(locale, textForLocale(YOUR_ELEMENT_LABEL, locale), content);
}

/** There is no published element on this server. */
export const ownElement = (): Response => Response.json({}, { headers: { 'cache-control': 'no-store' } });
