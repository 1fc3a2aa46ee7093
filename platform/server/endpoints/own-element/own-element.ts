import { type LocalizedText, textForLocale } from '../../../../src/base/languages';
import { YOUR_ELEMENT_LABEL } from '../../../../src/content/texts/sharing/account-labels';
import { WORDS } from '../../../../src/content/texts/words';
import { isPicture, lineCoverAsset, lineUrl, resolveMaterials } from '../../../../src/model/lines/line-reference';
import type { LinePublication, PublishedBlock, PublishedLine } from '../../../../src/model/lines/published-line';
import { MODERATION_TEXTS } from '../../../../src/online/community/community-texts';
import { LINE_READER_LABELS } from '../../../../src/online/lines/reader-texts';
import { sanitizeReturnPath, WORKSPACE_APP_PATH } from '../../../../src/online/return-path';
import { localizeLink } from '../../../../src/shell/language/locale';
import { uiText } from '../../../../src/shell/language/texts';
import type { Account } from '../../accounts';
import { askingForm, fieldText, formOf, pageAddress, writtenField } from '../../forms/form';
import { findLine } from '../../lines';
import { backLink, type Html, html, icon, localeOf, page } from '../../page';
import { redirect } from '../../responses';
import type { Call } from '../../rows';
import { removalForm } from '../account';
import { fileField } from './file-field';
import { OWN_ELEMENT_TEXTS as TEXTS } from './own-element-texts';
import { LENGTHS } from './publish-section';

/** The page with the person's own line, where strangers sign in first. */
export function ownElementPage(call: Call): Response {
  const { request, account } = call;
  const { searchParams, pathname, search } = new URL(request.url);
  const returnTo = sanitizeReturnPath(searchParams.get('return_to'), localeOf(request));
  if (!account) {
    const target = returnTo ?? pathname + search;
    return redirect(`/signin-with-chatgpt?return_to=${encodeURIComponent(target)}`);
  }
  return returnTo ? redirect(returnTo) : ownPage({ ...call, account });
}

/** What `block` in the address says instead of the id of a section. */
const [NEW, HEAD] = ['new', 'head'];

function ownPage(call: Call<Account>): Response {
  const line = findLine(call.account.id, call.account.id);
  if (!line) return page(call, textOf(call, YOUR_ELEMENT_LABEL), html`${wayBack(call)}${firstForm(call)}`);
  const asked = new URL(call.request.url).searchParams.get('block');
  if (asked === HEAD) return page(call, textOf(call, TEXTS.head), html`${wayToLine(call)}${headForm(call, line)}`);
  const section = line.draft.line.find(({ id }) => id === asked);
  // The words for a section that has gone meanwhile can become a new one.
  const hasWords = Object.keys(LENGTHS).some((name) => call.returned?.fields[name] !== undefined);
  if (section || asked === NEW || hasWords) {
    const title = textOf(call, section ? TEXTS.changeBlock : TEXTS.block);
    return page(call, title, html`${wayToLine(call)}${sectionForm(call, line, section)}`);
  }
  return page(call, textOf(call, YOUR_ELEMENT_LABEL), html`${wayBack(call)}${publishedLine(call, line)}`);
}

const textOf = ({ request }: Pick<Call, 'request'>, text: LocalizedText) => textForLocale(text, localeOf(request));

/** To where the person has come from. */
const wayBack = (call: Call): Html => {
  const locale = localeOf(call.request);
  const from = sanitizeReturnPath(new URL(call.request.url).searchParams.get('back_to'), locale);
  return backLink(call, from ?? localizeLink(WORKSPACE_APP_PATH, locale));
};

/** From a form to the line. */
const wayToLine = (call: Call): Html => backLink(call, addressFor(call));

/** The address of a form of this page, or without its name that of the page. */
function addressFor({ request }: Call, block?: string): string {
  const { pathname, searchParams } = new URL(pageAddress(request), request.url);
  searchParams.delete('block');
  if (block) searchParams.set('block', block);
  return searchParams.size > 0 ? `${pathname}?${searchParams}` : pathname;
}

const accountLink = (call: Call): Html => {
  const locale = localeOf(call.request);
  return html`<a class="k-button" href="${localizeLink('/konto', locale)}">${uiText('account', locale)}</a>`;
};

const titleField = (call: Call, stored?: string) =>
  writtenField(call, { name: 'title', label: WORDS.title, most: LENGTHS.title, stored, isRequired: true, next: true });

const textField = (call: Call, stored?: string) =>
  writtenField(call, { name: 'text', label: WORDS.text, most: LENGTHS.text, stored, rows: 8 });

const headingField = (call: Call, stored?: string) =>
  writtenField(call, { name: 'blockTitle', label: TEXTS.blockTitle, most: LENGTHS.blockTitle, stored, next: true });

const newsField = (call: Call) =>
  writtenField(call, {
    name: 'summary',
    label: TEXTS.summary,
    most: LENGTHS.summary,
    hint: TEXTS.summaryHint,
    next: true,
  });

/** Another window may have begun or removed the line meanwhile. What was typed into other fields stays then, too. */
const isTyped = ({ returned }: Call, name: keyof typeof LENGTHS): boolean => Boolean(returned?.fields[name]);

/** A first publication is a picture, a title and a text. */
function firstForm(call: Call<Account>): Html {
  const fields = html`${fileField(call, 'cover')}${titleField(call)}
${isTyped(call, 'blockTitle') ? headingField(call) : undefined}${textField(call)}${fileField(call, 'files')}
${isTyped(call, 'summary') ? newsField(call) : undefined}`;
  return html`<p>${textOf(call, TEXTS.intro)}</p>${formFor(call, fields)}${accountLink(call)}`;
}

const headForm = (call: Call<Account>, line: PublishedLine): Html =>
  html`${newerWords(call, line.draft.title)}
${formFor(call, html`${fileField(call, 'cover', lineCoverAsset(line)?.url)}${titleField(call, line.draft.title)}`, line)}`;

function sectionForm(call: Call<Account>, line: PublishedLine, section?: PublishedBlock): Html {
  const { title, text } = section ?? {};
  const fields = html`${isTyped(call, 'title') ? titleField(call) : undefined}
${section ? picturesOf(line, section) : undefined}${headingField(call, title)}${textField(call, text)}
${section ? undefined : fileField(call, 'files')}${newsField(call)}`;
  const published = section ? [title, text].filter(Boolean).join('\n') : line.draft.title;
  return html`${newerWords(call, published)}${formFor(call, fields, line, section)}`;
}

const hasSeenNewer = ({ returned }: Call) => ['newer', 'gone', 'arrived'].includes(returned?.code ?? '');

/** What another window has published since the form was opened. */
const newerWords = (call: Call, words: string): Html | undefined =>
  call.returned?.code === 'newer' ? html`<p class="k-card written" dir="auto">${words}</p>` : undefined;

function formFor(call: Call<Account>, fields: Html, line?: PublishedLine, section?: PublishedBlock): Html {
  // Whoever has been told what another window has done may replace it.
  const noted = (name: string, now?: string) => (hasSeenNewer(call) ? now : fieldText(call, name, now));
  const { termsAccepted } = call.account;
  return formOf(
    call,
    // Browsers send a form by its first button when somebody presses the Enter key in a field, unless it is disabled.
    html`<button disabled hidden></button>
<input type="hidden" name="revision" value="${noted('revision', line && String(line.revision))}">
<input type="hidden" name="block" value="${noted('block', section?.id)}">
${fields}${termsAccepted ? undefined : termsBoxes(call)}
<button class="k-button main">${textOf(call, TEXTS.publish)}</button>`,
  );
}

const termsBoxes = (
  call: Call,
): Html => html`<label><input type="checkbox" name="accept" value="1" required> ${textOf(call, MODERATION_TEXTS.accept)}</label>
<label><input type="checkbox" name="age16" value="1" required> ${textOf(call, MODERATION_TEXTS.age)}</label>
<a href="${localizeLink('/regeln', localeOf(call.request))}">${textOf(call, TEXTS.rules)}</a>`;

/** What is published, as its readers see it, with the ways to change it. */
function publishedLine(call: Call<Account>, line: PublishedLine): Html {
  const { id, draft, timeline = [] } = line;
  const cover = lineCoverAsset(line);
  const [newest] = timeline;
  const isNew = ({ id }: PublishedBlock) => newest?.blockIds.includes(id);
  const sections = draft.line.map((section) => sectionRow(call, line, section, isNew(section)));
  const told = timeline.filter(({ summary }) => summary);
  const news = told.map((one) => newsRow(call, one, one === newest && !draft.line.some(isNew)));
  const address = localizeLink(lineUrl({ elementId: id, from: 'own-element' }), localeOf(call.request));
  // A new title or cover has no row.
  const hasRow = draft.line.some(isNew) || newest?.summary;
  return html`<div class="own-line" ${hasRow ? undefined : { html: 'id="published"' }}><div>
${cover && html`<img class="cover" src="${cover.url}" alt="">`}
<h2><bdi>${draft.title}</bdi></h2>
<nav><a class="k-button quiet" href="${address}">${textOf(call, TEXTS.open)}</a>
<a class="k-button quiet" href="${addressFor(call, HEAD)}">${textOf(call, WORDS.edit)}</a></nav>
<a class="k-button main" href="${addressFor(call, NEW)}">${textOf(call, TEXTS.block)}</a></div>
<section><h2>${textOf(call, TEXTS.blocks)}</h2>
${sections.length > 0 ? html`<ol class="sections">${sections}</ol>` : html`<p class="k-small">${textOf(call, TEXTS.noBlocks)}</p>`}
${news.length > 0 ? html`<h2>${textOf(call, LINE_READER_LABELS.notifications)}</h2><ol class="sections">${news}</ol>` : undefined}
${removalForm({ kind: 'line', id }, call)}</section></div>
${accountLink(call)}`;
}

const row = (content: Html, isNewest = false): Html =>
  html`<li class="k-card" ${isNewest ? { html: 'id="published"' } : undefined}>${content}</li>`;

function sectionRow(call: Call, line: PublishedLine, section: PublishedBlock, isNewest?: boolean): Html {
  const { id, title, text } = section;
  const removal = removalOf(call, 'remove', id, TEXTS.removeHint);
  return row(
    html`${title && html`<h3 dir="auto">${title}</h3>`}${text && html`<p class="written" dir="auto">${text.replace(/\n{2,}/g, '\n')}</p>`}
${picturesOf(line, section)}
<div class="tools"><a class="k-button" href="${addressFor(call, id)}">${textOf(call, WORDS.edit)}</a>${removal}</div>`,
    isNewest,
  );
}

/** What those were told who have collected the line. */
const newsRow = (call: Call, { id, summary }: LinePublication, isNewest: boolean): Html =>
  row(
    html`<p class="written" dir="auto">${summary}</p>
<div class="tools">${removalOf(call, 'news', id, TEXTS.removeNewsHint)}</div>`,
    isNewest,
  );

const removalOf = (call: Call, name: 'remove' | 'news', id: string, question: LocalizedText): Html =>
  askingForm(call, html`<input type="hidden" name="${name}" value="${id}">`, {
    action: localizeLink('/mein-element/entfernen', localeOf(call.request)),
    label: WORDS.remove,
    question,
  });

/** The pictures of a section, and its PDFs by the names that readers see. */
function picturesOf(line: PublishedLine, { materialIds }: PublishedBlock): Html {
  const materials = resolveMaterials(line).filter(({ id }) => materialIds.includes(id));
  const pictures = materials.filter(({ asset }) => isPicture(asset));
  const files = materials.filter(({ asset }) => !isPicture(asset));
  const shown = pictures.map(({ asset }) => html`<img src="${asset.url}" alt="" loading="lazy">`);
  return html`${shown.length > 0 ? html`<div class="pictures">${shown}</div>` : undefined}
${files.map(({ title }) => html`<p class="file">${icon('book')}<bdi>${title}</bdi></p>`)}`;
}
