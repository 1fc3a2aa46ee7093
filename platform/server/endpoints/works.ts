import { textForLocale } from '../../../src/base/languages';
import { MAGAZINE_PDF_PATH } from '../../../src/content/library/magazine';
import { LIBRARY_PACKETS } from '../../../src/content/library/packets';
import { ATLAS_VOLUMES } from '../../../src/content/library/volumes';
import { volumeDescription } from '../../../src/model/catalogue/library';
import { PACKET_LABELS } from '../../../src/readers/packet/packet-labels';
import { html, localeOf, page } from '../page';
import type { Call } from '../rows';

const PICTURE_SERIES_PDF = '/korvo/bib-bildserie/Korvo-Ruv-Zov-Bildserie.pdf';

/** The page of the works, to whose picture series the app links. */
export function worksPage({ request }: Call): Response {
  const locale = localeOf(request);
  const { title, purpose, cover } = LIBRARY_PACKETS.find(({ id }) => id === 'ruv')!;
  const label = textForLocale(PACKET_LABELS.series, locale);
  const content = html`<img class="book" src="${cover}" alt=""><p>${textForLocale(purpose, locale)}</p>
<section id="bildserie"><h2>${label}</h2>
<a class="k-button main" href="${PICTURE_SERIES_PDF}">${textForLocale(PACKET_LABELS.open, locale)}</a></section>`;
  return page({ request }, title, content);
}

export function magazinePage({ request }: Call): Response {
  const locale = localeOf(request);
  const issue = ATLAS_VOLUMES.find(({ url }) => url === MAGAZINE_PDF_PATH)!;
  const content = html`<img class="book" src="${issue.cover}" alt=""><p>${volumeDescription(issue, locale)}</p>
<a class="k-button main" href="${issue.url}">${textForLocale(PACKET_LABELS.open, locale)}</a>`;
  return page({ request }, issue.title, content);
}
