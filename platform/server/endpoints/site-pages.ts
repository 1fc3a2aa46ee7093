import { type LocalizedText, localizedText, textForLocale } from '../../../src/base/languages';
import { ARTICLE_LABELS } from '../../../src/content/articles/article-labels';
import { KNOWLEDGE_TEXTS } from '../../../src/content/articles/foundations-article';
import { WORKS_INTRO } from '../../../src/content/articles/reading-works';
import { SYSTEM_TOOL_TEXTS, SYSTEMS_INTRO } from '../../../src/content/articles/system-tools';
import { WEBSITE_ARTICLE_TEXTS } from '../../../src/content/articles/website-article';
import { ENTRY_ENTER_LABEL, ENTRY_FOOTER_LINKS } from '../../../src/content/texts/entry-page-labels';
import { localizeLink } from '../../../src/shell/locale';
import { html, localeOf, page } from '../page';
import { type Call, forAnybody, type Row } from '../rows';
import { ACCESSIBILITY_TEXTS, ANDROID_TEXT, DOCUMENTATION_TEXTS, NOTICE_TEXTS, PRIVACY_TEXTS } from './site-texts';

interface SitePage {
  title: LocalizedText;
  texts: readonly LocalizedText[];
}

const everywhere = (title: string) => localizedText(title, title, title, title, title, title);
const [notice, privacy, accessibility] = ENTRY_FOOTER_LINKS;

/** The public pages to which the app links. */
const PAGES: Readonly<Record<string, SitePage>> = {
  '/impressum': { title: notice.label, texts: NOTICE_TEXTS },
  '/datenschutz': { title: privacy.label, texts: PRIVACY_TEXTS },
  '/barrierefreiheit': { title: accessibility.label, texts: ACCESSIBILITY_TEXTS },
  '/ruv/grundlagen': {
    title: everywhere('Ruv'),
    texts: [KNOWLEDGE_TEXTS.lead, KNOWLEDGE_TEXTS.storyBody, KNOWLEDGE_TEXTS.metaBody],
  },
  '/systems': {
    title: everywhere('Korvo Systems'),
    texts: [SYSTEMS_INTRO, ...SYSTEM_TOOL_TEXTS.map(({ body }) => body)],
  },
  '/bib': { title: everywhere('Zov'), texts: [WORKS_INTRO] },
  '/website': {
    title: everywhere('Korvo Mirel'),
    texts: [WEBSITE_ARTICLE_TEXTS.heroLead, WEBSITE_ARTICLE_TEXTS.principleBody],
  },
  '/docs': { title: ARTICLE_LABELS.documentation, texts: DOCUMENTATION_TEXTS },
};

const sitePage =
  ({ title, texts }: SitePage) =>
  ({ request }: Call): Response => {
    const locale = localeOf(request);
    const content = html`${texts.map((text) => html`<p>${textForLocale(text, locale)}</p>`)}
<a class="k-button main" href="${localizeLink('/', locale)}">${textForLocale(ENTRY_ENTER_LABEL, locale)}</a>`;
    return page(locale, textForLocale(title, locale), content);
  };

/** A file that says why there is no package: the app offers the address as a download. */
function androidPackage({ request }: Call): Response {
  return new Response(`${textForLocale(ANDROID_TEXT, localeOf(request))}\n`, {
    headers: {
      'content-type': 'text/plain; charset=utf-8',
      'content-disposition': 'attachment; filename="korvo-ruv-android.txt"',
    },
  });
}

export const SITE_PAGE_ROWS: Readonly<Record<string, Row>> = {
  ...Object.fromEntries(Object.entries(PAGES).map(([path, content]) => [`GET ${path}`, forAnybody(sitePage(content))])),
  'GET /downloads/android': forAnybody(androidPackage),
};
