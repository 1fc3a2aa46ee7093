import { type LocalizedText, sameText, textForLocale } from '../../../src/base/languages';
import { refuse } from '../../../src/base/refuse';
import { readLink } from '../../../src/base/web-address';
import { ARTICLE_LABELS } from '../../../src/content/articles/article-labels';
import { KNOWLEDGE_TEXTS } from '../../../src/content/articles/foundations-article';
import { WORKS_INTRO } from '../../../src/content/articles/reading-works';
import { SYSTEM_TOOL_TEXTS, SYSTEMS_INTRO } from '../../../src/content/articles/system-tools';
import { WEBSITE_ARTICLE_TEXTS } from '../../../src/content/articles/website-article';
import { METAMODEL_CONCEPTS } from '../../../src/content/concepts/metamodel-concepts';
import { SITE_ORIGIN } from '../../../src/content/settings';
import { ENTRY_ENTER_LABEL, ENTRY_FOOTER_LINKS } from '../../../src/content/texts/sharing/entry-page-labels';
import { WORDS } from '../../../src/content/texts/words';
import { findPublicEntry } from '../../../src/model/public-map/public-tree';
import { localizeLink } from '../../../src/shell/language/locale';
import { LICENCES_FILE } from '../../build/licences';
import { html, localeOf, page, workspaceLink } from '../page';
import { type Call, forAnybody, type Row } from '../rows';
import {
  ACCESSIBILITY_TEXTS,
  ANDROID_TEXT,
  CONTRIBUTE_TEXTS,
  CONTRIBUTE_TITLE,
  DOCUMENTATION_TEXTS,
  LICENCES_LABEL,
  METAMODEL_TITLE,
  NOTICE_TEXTS,
  PRIVACY_TEXTS,
  RULES_TEXTS,
  RULES_TITLE,
} from './site-texts';

interface SitePage {
  title: LocalizedText;
  texts: readonly LocalizedText[];
  /** A file of the built app. */
  file?: { name: string; label: LocalizedText };
}

const FOUNDATIONS: SitePage = {
  title: sameText('Ruv'),
  texts: [KNOWLEDGE_TEXTS.lead, KNOWLEDGE_TEXTS.storyBody, KNOWLEDGE_TEXTS.metaBody],
};

const [notice, privacy, accessibility] = ENTRY_FOOTER_LINKS;

/** The public pages to which the app links. */
const PAGES: Readonly<Record<string, SitePage>> = {
  '/impressum': {
    title: notice.label,
    texts: NOTICE_TEXTS,
    file: { name: LICENCES_FILE, label: LICENCES_LABEL },
  },
  '/datenschutz': { title: privacy.label, texts: PRIVACY_TEXTS },
  '/barrierefreiheit': { title: accessibility.label, texts: ACCESSIBILITY_TEXTS },
  '/regeln': { title: RULES_TITLE, texts: RULES_TEXTS },
  '/beitragen': { title: CONTRIBUTE_TITLE, texts: CONTRIBUTE_TEXTS },
  '/ruv/grundlagen': FOUNDATIONS,
  '/entdecken/grundlagen': FOUNDATIONS,
  '/systems': {
    title: sameText('Korvo Systems'),
    texts: [SYSTEMS_INTRO, ...SYSTEM_TOOL_TEXTS.map(({ body }) => body)],
  },
  '/bib': { title: sameText('Zov'), texts: [WORKS_INTRO] },
  '/website': {
    title: sameText('Korvo Mirel'),
    texts: [WEBSITE_ARTICLE_TEXTS.heroLead, WEBSITE_ARTICLE_TEXTS.principleBody],
  },
  '/docs': { title: ARTICLE_LABELS.documentation, texts: DOCUMENTATION_TEXTS },
};

const sitePage =
  ({ title, texts, file }: SitePage) =>
  ({ request }: Call): Response => {
    const locale = localeOf(request);
    const content = html`${texts.map((text) => html`<p>${textForLocale(text, locale)}</p>`)}
${file && html`<p><a href="/${file.name}">${textForLocale(file.label, locale)}</a></p>`}
<a class="k-button main" href="${localizeLink('/', locale)}">${textForLocale(ENTRY_ENTER_LABEL, locale)}</a>`;
    return page({ request }, textForLocale(title, locale), content);
  };

/** The concepts to which elements can be bound. Each has an anchor, to which the app links. */
function metamodelPage({ request }: Call): Response {
  const locale = localeOf(request);
  const concepts = METAMODEL_CONCEPTS.map(
    ({ title, definition, source }) => html`<section id="${new URL(source).hash.slice(1)}">
<h2>${textForLocale(title, locale)}</h2><p>${textForLocale(definition, locale)}</p></section>`,
  );
  return page({ request }, textForLocale(METAMODEL_TITLE, locale), html`${workspaceLink(locale)}${concepts}`);
}

/** The page of a public entry, or with `item` that of an entry within it. */
function elementPage({ request, params }: Call): Response {
  const locale = localeOf(request);
  const item = new URL(request.url).searchParams.get('item');
  const { title, body, source, image, url } = findPublicEntry(item ?? params.id!) ?? refuse('notfound');
  const address = url && readLink(url, SITE_ORIGIN)?.href.replace(SITE_ORIGIN, '');
  const content = html`${workspaceLink(locale)}${image?.startsWith('/') ? html`<img class="cover" src="${image}" alt="">` : undefined}
<p class="written" lang="de" dir="auto">${body}</p>
<p class="k-small" lang="de" dir="auto">${source}</p>
${address ? html`<a class="k-button main" href="${localizeLink(address, locale)}">${textForLocale(WORDS.open, locale)}</a>` : undefined}`;
  return page({ request }, title, content);
}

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
  'GET /entdecken/metamodell': forAnybody(metamodelPage),
  'GET /elements/:id': forAnybody(elementPage),
  'GET /downloads/android': forAnybody(androidPackage),
};
