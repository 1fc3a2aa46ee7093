import { localizedText, textForLocale } from '../../../src/base/languages';
import { YOUR_ELEMENT_LABEL } from '../../../src/content/texts/workspace-labels';
import { sanitizeReturnPath, WORKSPACE_APP_PATH } from '../../../src/online/return-path';
import { uiText } from '../../../src/shell/texts';
import { html, localeOf, page } from '../page';
import type { Call } from '../rows';

const EXPLANATION = localizedText(
  'Dieser Server läuft nur auf deinem Gerät. Eine öffentliche Seite für dein eigenes Element hat er nicht.',
  'This server runs only on your device. It has no public page for your own element.',
  'Ce serveur ne fonctionne que sur ton appareil. Il n’a pas de page publique pour ton propre élément.',
  'يعمل هذا الخادم على جهازك فقط، وليست فيه صفحة عامة لعنصرك.',
  'Bu sunucu yalnızca cihazında çalışır. Kendi öğen için herkese açık bir sayfası yoktur.',
  'Este servidor solo funciona en tu dispositivo. No tiene una página pública para tu propio elemento.',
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
