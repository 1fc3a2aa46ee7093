import { generateId } from '../../../src/base/ids';
import { type Locale, textForLocale } from '../../../src/base/languages';
import { refuse } from '../../../src/base/refuse';
import { cutText, isVisible } from '../../../src/base/text';
import { WORDS } from '../../../src/content/texts/words';
import { YOUR_ELEMENT_LABEL } from '../../../src/content/texts/workspace-labels';
import { cleanLabel } from '../../../src/model/edit/naming';
import { checkFileSignature } from '../../../src/model/files/file-signature';
import { lineUrl } from '../../../src/model/lines/line-reference';
import type { PublishedBlock, PublishedLine } from '../../../src/model/lines/published-line';
import { sanitizeReturnPath, signInLink, WORKSPACE_APP_PATH } from '../../../src/online/return-path';
import { localizeLink } from '../../../src/shell/language/locale';
import { uiText } from '../../../src/shell/language/texts';
import { type Account, acceptTerms } from '../accounts';
import { write } from '../database/database';
import { askingForm, FORM_FIELDS, fieldText, formOf, pageAddress, withDone } from '../forms/form';
import type { NewFile } from '../line-rows';
import { findLine, publish, removeBlock } from '../lines';
import { type Html, html, localeOf, page } from '../page';
import { isHeic, publishable, shownTypeOf } from '../pictures/publishable';
import { redirect } from '../responses';
import type { Call, Form } from '../rows';
import { removalForm } from './account';
import { OWN_ELEMENT_TEXTS as TEXTS } from './own-element-texts';

const LARGEST_PUBLICATION = 24 * 1024 * 1024;
const MOST_BLOCKS = 100;
const LENGTHS = { title: 120, blockTitle: 120, text: 20_000, summary: 500 } as const;
type Field = keyof typeof LENGTHS;
const FIELDS = Object.keys(LENGTHS) as Field[];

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

/** The section that the form changes, if the address names one. */
const changedBlock = (request: Request, line: PublishedLine | undefined): PublishedBlock | undefined =>
  line?.draft.line.find(({ id }) => id === new URL(request.url).searchParams.get('block'));

function ownPage(call: Call<Account>): Response {
  const { request, account, returned } = call;
  const locale = localeOf(request);
  const text = (key: keyof typeof TEXTS) => textForLocale(TEXTS[key], locale);
  const line = findLine(account.id, account.id);
  const changed = changedBlock(request, line);
  const back = sanitizeReturnPath(new URL(request.url).searchParams.get('back_to'), locale) ?? WORKSPACE_APP_PATH;
  const field = (
    name: Field,
    stored?: string,
    isRequired = false,
  ) => html`<label class="k-field"><span>${text(name)}</span>
<input name="${name}" dir="auto" maxlength="${LENGTHS[name]}" value="${fieldText(call, name, stored)}" ${isRequired ? { html: 'required' } : undefined}></label>`;
  const fileField = (
    name: 'cover' | 'files',
    accept: string,
  ) => html`<label class="k-field slot"><span>${text(name)}</span>
<input type="file" name="${name}" accept="${accept}" ${name === 'files' ? { html: 'multiple' } : undefined}></label>`;
  // A first publication is a picture, a title and a text. The other fields are hidden instead of left out, since the
  // browser keeps what was typed by the order of the fields.
  const later = (content: Html) => html`<div class="later" ${line ? undefined : { html: 'hidden' }}>${content}</div>`;
  // Whoever has seen what another window has published may replace it.
  const isSeen = returned?.code === 'newer';
  const revision = isSeen ? line?.revision : fieldText(call, 'revision', line && String(line.revision));

  const content = html`<a class="k-button way-back" href="${back}">${uiText('back', locale)}</a>
<p>${text('intro')}</p>
${isSeen && changed ? html`<p class="k-card written" dir="auto">${[changed.title, changed.text].filter(Boolean).join('\n')}</p>` : undefined}
${formOf(
  call,
  html`<input type="hidden" name="revision" value="${revision}">
${line?.draft.coverId ? html`<img class="cover" src="/media/${line.draft.coverId}" alt="">` : undefined}
${fileField('cover', 'image/*')}
${field('title', line?.draft.title, true)}
${later(html`<h2>${text(changed ? 'changeBlock' : 'block')}</h2>${field('blockTitle', changed?.title)}`)}
<label class="k-field"><span>${text('text')}</span><textarea name="text" rows="6" dir="auto" maxlength="${LENGTHS.text}">${fieldText(call, 'text', changed?.text)}</textarea></label>
${changed ? undefined : fileField('files', 'image/*,application/pdf')}
${later(field('summary'))}
${account.termsAccepted ? undefined : termsBoxes(locale)}
<button class="k-button main">${text('publish')}</button>`,
)}
${
  line &&
  html`<section id="published"><h2>${text('blocks')}</h2>${line.draft.line.map((block) => blockRow(block, call))}
<a class="k-button quiet" href="${localizeLink(lineUrl({ elementId: line.id, from: 'own-element' }), locale)}">${text('open')}</a>
${removalForm({ kind: 'line', id: line.id }, call)}</section>`
}
<a class="k-button" href="${localizeLink('/konto', locale)}">${uiText('account', locale)}</a>`;
  return page(call, textForLocale(YOUR_ELEMENT_LABEL, locale), content);
}

const termsBoxes = (
  locale: Locale,
): Html => html`<label><input type="checkbox" name="accept" value="1" required> ${textForLocale(TEXTS.accept, locale)}</label>
<label><input type="checkbox" name="age16" value="1" required> ${textForLocale(TEXTS.age16, locale)}</label>
<a href="${localizeLink('/regeln', locale)}">${textForLocale(TEXTS.rules, locale)}</a>`;

const REMOVAL = '/mein-element/entfernen';

function blockRow({ id, title, text }: PublishedBlock, call: Call): Html {
  const locale = localeOf(call.request);
  const change = new URL(pageAddress(call.request), call.request.url);
  change.searchParams.set('block', id);
  const removal = html`<input type="hidden" name="remove" value="${id}">`;
  return html`<div class="k-card">
<b dir="auto">${title || cutText(text ?? '', 80) || textForLocale(TEXTS.untitled, locale)}</b>
<a class="k-button quiet" href="${change.pathname + change.search}">${textForLocale(WORDS.edit, locale)}</a>
${askingForm(call, removal, { action: localizeLink(REMOVAL, locale), label: WORDS.remove, question: TEXTS.removeHint })}</div>`;
}

/** Where a form of the page leads: to the same page for a new section. */
const nextPage = (page: string, locale: Locale): string =>
  signInLink(new URLSearchParams(page.split('?')[1]).get('back_to') ?? '', locale, 'back');

export const removeSection: Form = {
  send({ form, account, request }) {
    const page = String(form.get(FORM_FIELDS.page) ?? '');
    const section = form.get('remove');
    if (typeof section !== 'string') return refuse('invalid');
    return () => {
      write((run) => removeBlock(run, account.id, section));
      return withDone(nextPage(page, localeOf(request)), 'removed');
    };
  },
};

/** Publishes the next state of the person's line. */
export const publishSection: Form = {
  words: FIELDS,
  consent: ['accept', 'age16'],
  refusals: TEXTS,
  // More is read than accepted, so that the answer to too many photos can show the typed words again.
  limit: 4 * LARGEST_PUBLICATION,
  async send({ form, account, request }) {
    const { title, blockTitle, text, summary } = readTyped(form);
    if (!isVisible(title)) refuse('noTitle');
    if (!account.termsAccepted && !(form.has('accept') && form.has('age16'))) refuse('noConsent');
    const given = [...form.values()].filter((value) => value instanceof File);
    if (given.reduce((sum, { size }) => sum + size, 0) > LARGEST_PUBLICATION) refuse('size');
    const cover = await readFile(form.get('cover'));
    if (cover && !cover.type.startsWith('image/')) refuse('type');
    const files = (await Promise.all(form.getAll('files').map(readFile))).filter((file) => file !== undefined);

    return () => {
      const line = findLine(account.id, account.id);
      const changed = changedBlock(request, line);
      const hasBlock = changed !== undefined || blockTitle !== '' || text !== '' || files.length > 0;
      if (hasBlock && !changed && line && line.draft.line.length >= MOST_BLOCKS) refuse('full');
      if (line && replacesNewer(line, Number(form.get('revision') ?? line.revision), title, changed)) refuse('newer');

      const isSeries = files.length > 1 && files.every(({ type }) => type.startsWith('image/'));
      // Only pictures are centred.
      const look = { kind: isSeries ? 'series' : 'text', ...((blockTitle || text) && { align: 'left' }) };
      const block = hasBlock ? { ...look, ...changed, title: blockTitle, text } : undefined;
      if (!account.termsAccepted) acceptTerms(account);
      write((run) => publish(run, account.id, { title, cover, block, files, summary }));
      // Shows that it has worked: the new section stands there.
      return `${nextPage(request.url, localeOf(request))}#published`;
    };
  },
};

function readTyped(form: FormData): Record<Field, string> {
  const read = (name: Field) => cutText(String(form.get(name) ?? '').trim(), LENGTHS[name]);
  return Object.fromEntries(FIELDS.map((name) => [name, read(name)])) as Record<Field, string>;
}

/** Whether a form replaces what another window has published since the form was opened. */
function replacesNewer({ draft, timeline = [] }: PublishedLine, opened: number, title: string, block?: PublishedBlock) {
  const newer = timeline.filter(({ revision }) => revision > opened);
  const isNewerBlock = block && newer.some(({ blockIds }) => blockIds.includes(block.id));
  return isNewerBlock || (newer.length > 0 && title !== draft.title);
}

/** A picture or a PDF by its first bytes. An empty field of a form holds an empty file. */
async function readFile(given: FormDataEntryValue | null): Promise<NewFile | undefined> {
  if (!(given instanceof File) || given.size === 0) return undefined;
  const content = publishable(new Uint8Array(await given.arrayBuffer()));
  const type = shownTypeOf(content) ?? (isPdf(content) ? 'application/pdf' : refuse(isHeic(content) ? 'heic' : 'type'));
  return { id: generateId(), name: cleanLabel(given.name.replace(/\.[^.]*$/, '')), type, content };
}

function isPdf(content: Uint8Array): boolean {
  try {
    checkFileSignature('application/pdf', content);
    return true;
  } catch {
    return false;
  }
}
