import { generateId } from '../../../src/base/ids';
import { type Locale, type LocalizedText, textForLocale } from '../../../src/base/languages';
import { errorCode, refuse } from '../../../src/base/refuse';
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
import { readForm } from '../bodies';
import { write } from '../database/database';
import type { NewFile } from '../line-rows';
import { findLine, publish, removeBlock } from '../lines';
import { type Html, html, localeOf, page } from '../page';
import { publishable, shownTypeOf } from '../pictures/publishable';
import { redirect } from '../responses';
import type { Call } from '../rows';
import { removalForm } from './account';
import { OWN_ELEMENT_TEXTS as TEXTS } from './own-element-texts';

const LARGEST_PUBLICATION = 24 * 1024 * 1024;
/** More is read than accepted, so that the answer to too many photos can show the typed words again. */
export const LARGEST_FORM = 4 * LARGEST_PUBLICATION;

const MOST_BLOCKS = 100;
const LENGTHS = { title: 120, blockTitle: 120, text: 20_000, summary: 500 } as const;
type Field = keyof typeof LENGTHS;
type Typed = Readonly<Partial<Record<Field, string>>>;

/** The page with the person's own line, where strangers sign in first. */
export function ownElementPage({ request, account }: Call): Response {
  const { searchParams, pathname, search } = new URL(request.url);
  const locale = localeOf(request);
  const returnTo = sanitizeReturnPath(searchParams.get('return_to'), locale);
  if (!account) {
    const target = returnTo ?? pathname + search;
    return redirect(`/signin-with-chatgpt?return_to=${encodeURIComponent(target)}`);
  }
  return returnTo ? redirect(returnTo) : ownPage(request, account);
}

/** The section that the form changes, if the address names one. */
const changedBlock = (request: Request, line: PublishedLine | undefined): PublishedBlock | undefined =>
  line?.draft.line.find(({ id }) => id === new URL(request.url).searchParams.get('block'));

function ownPage(request: Request, account: Account, typed: Typed = {}, notice?: LocalizedText, status = 200) {
  const locale = localeOf(request);
  const text = (key: keyof typeof TEXTS) => textForLocale(TEXTS[key], locale);
  const line = findLine(account.id, account.id);
  const changed = changedBlock(request, line);
  const back = sanitizeReturnPath(new URL(request.url).searchParams.get('back_to'), locale) ?? WORKSPACE_APP_PATH;
  const field = (
    name: Field,
    value = typed[name],
    isRequired = false,
  ) => html`<label class="k-field"><span>${text(name)}</span>
<input name="${name}" dir="auto" maxlength="${LENGTHS[name]}" value="${value}" ${isRequired ? { html: 'required' } : undefined}></label>`;
  const fileField = (name: 'cover' | 'files', accept: string) => html`<label class="k-field"><span>${text(name)}</span>
<input type="file" name="${name}" accept="${accept}" ${name === 'files' ? { html: 'multiple' } : undefined}></label>`;

  const content = html`<p>${text('intro')}</p>
${notice && html`<p role="alert"><b>${textForLocale(notice, locale)}</b></p>`}
${notice === TEXTS.newer && changed ? html`<p class="k-card written" dir="auto">${[changed.title, changed.text].filter(Boolean).join('\n')}</p>` : undefined}
<form method="post" action="${formAddress(request)}" enctype="multipart/form-data">
<input type="hidden" name="revision" value="${line?.revision}">
${field('title', typed.title ?? line?.draft.title, true)}
${fileField('cover', 'image/*')}
<h2>${text(changed ? 'changeBlock' : 'block')}</h2>
${field('blockTitle', typed.blockTitle ?? changed?.title)}
<label class="k-field"><span>${text('text')}</span><textarea name="text" rows="6" dir="auto" maxlength="${LENGTHS.text}">${typed.text ?? changed?.text}</textarea></label>
${changed ? undefined : fileField('files', 'image/*,application/pdf')}
${field('summary')}
${account.termsAccepted ? undefined : termsBoxes(locale)}
<button class="k-button main">${text('publish')}</button>
</form>
${
  line &&
  html`<section id="published"><h2>${text('blocks')}</h2>${line.draft.line.map((block) => blockRow(block, request))}
<a class="k-button quiet" href="${localizeLink(lineUrl({ elementId: line.id, from: 'own-element' }), locale)}">${text('open')}</a>
${removalForm({ kind: 'line', id: line.id }, locale)}</section>`
}
<a class="k-button quiet" href="${localizeLink('/konto', locale)}">${uiText('account', locale)}</a>
<a class="k-button" href="${back}">${uiText('back', locale)}</a>`;
  return page(locale, textForLocale(YOUR_ELEMENT_LABEL, locale), content, status);
}

/** Without the "#published" that the browser would keep: the answer's notice stands at the top of the page. */
function formAddress(request: Request): string {
  const { pathname, search } = new URL(request.url);
  return pathname + search;
}

const termsBoxes = (
  locale: Locale,
): Html => html`<label><input type="checkbox" name="accept" value="1" required> ${textForLocale(TEXTS.accept, locale)}</label>
<label><input type="checkbox" name="age16" value="1" required> ${textForLocale(TEXTS.age16, locale)}</label>
<a href="${localizeLink('/regeln', locale)}">${textForLocale(TEXTS.rules, locale)}</a>`;

function blockRow({ id, title, text }: PublishedBlock, request: Request): Html {
  const locale = localeOf(request);
  const address = new URL(request.url);
  address.searchParams.set('block', id);
  return html`<form method="post" action="${formAddress(request)}" class="k-card" enctype="multipart/form-data">
<b dir="auto">${title || cutText(text ?? '', 80) || textForLocale(TEXTS.untitled, locale)}</b>
<a class="k-button quiet" href="${address.search}">${textForLocale(WORDS.edit, locale)}</a>
<input type="hidden" name="remove" value="${id}">
<button class="k-button quiet">${textForLocale(TEXTS.remove, locale)}</button></form>`;
}

/** The form of the page: removes a section, or publishes what was typed. A refusal keeps the typed words, and a removal those of the section. */
export async function changeOwnElement({ request, account }: Call<Account>): Promise<Response> {
  const form = await readForm(request);
  const removed = form.get('remove');
  const next = signInLink(new URL(request.url).searchParams.get('back_to') ?? '', localeOf(request), 'back');
  if (typeof removed === 'string') {
    const block = findLine(account.id, account.id)?.draft.line.find(({ id }) => id === removed);
    write((run) => removeBlock(run, account.id, removed));
    if (block?.title || block?.text) {
      return ownPage(request, account, { blockTitle: block.title, text: block.text }, TEXTS.removed);
    }
  } else {
    const typed = readTyped(form);
    const fault = await publishForm(account, typed, form, request).catch(fileFaultOf);
    if (fault) return ownPage(request, account, typed, fault, 400);
    // Shows that it has worked: the new section stands there.
    return redirect(`${next}#published`);
  }
  return redirect(next);
}

function readTyped(form: FormData): Record<Field, string> {
  const read = (name: Field) => cutText(String(form.get(name) ?? '').trim(), LENGTHS[name]);
  const fields = Object.keys(LENGTHS) as Field[];
  return Object.fromEntries(fields.map((name) => [name, read(name)])) as Record<Field, string>;
}

/** Publishes the next state of the person's line. Returns a message when something about the form is wrong. */
async function publishForm(
  account: Account,
  { title, blockTitle, text, summary }: Record<Field, string>,
  form: FormData,
  request: Request,
): Promise<LocalizedText | undefined> {
  if (!isVisible(title)) return TEXTS.noTitle;
  const agrees = account.termsAccepted || (form.has('accept') && form.has('age16'));
  if (!agrees) return TEXTS.noConsent;

  const given = [...form.values()].filter((value) => value instanceof File);
  if (given.reduce((sum, { size }) => sum + size, 0) > LARGEST_PUBLICATION) return TEXTS.size;

  const cover = await readFile(form.get('cover'));
  if (cover && !cover.type.startsWith('image/')) return TEXTS.type;
  const files = (await Promise.all(form.getAll('files').map(readFile))).filter((file) => file !== undefined);
  // Only now, since another window may have changed the line while the files were read.
  const line = findLine(account.id, account.id);
  const changed = changedBlock(request, line);
  const hasBlock = changed !== undefined || blockTitle !== '' || text !== '' || files.length > 0;
  if (hasBlock && !changed && line && line.draft.line.length >= MOST_BLOCKS) return TEXTS.full;
  if (line && replacesNewer(line, Number(form.get('revision') ?? line.revision), title, changed)) return TEXTS.newer;

  const isSeries = files.length > 1 && files.every(({ type }) => type.startsWith('image/'));
  // Only pictures are centred.
  const look = { kind: isSeries ? 'series' : 'text', ...((blockTitle || text) && { align: 'left' }) };
  const block = hasBlock ? { ...look, ...changed, title: blockTitle, text } : undefined;
  if (!account.termsAccepted) acceptTerms(account);
  write((run) => publish(run, account.id, { title, cover, block, files, summary }));
  return undefined;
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
  const type = shownTypeOf(content) ?? (isPdf(content) ? 'application/pdf' : refuse('type'));
  return { id: generateId(), name: cleanLabel(given.name.replace(/\.[^.]*$/, '')), type, content };
}

/** The message for a refused file. */
function fileFaultOf(error: unknown): LocalizedText {
  const id = errorCode(error);
  if (id === 'type' || id === 'picture') return TEXTS[id];
  throw error;
}

function isPdf(content: Uint8Array): boolean {
  try {
    checkFileSignature('application/pdf', content);
    return true;
  } catch {
    return false;
  }
}
