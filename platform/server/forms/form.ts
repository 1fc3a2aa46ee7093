import { generateId } from '../../../src/base/ids';
import { asRecord } from '../../../src/base/json';
import { type LocalizedText, textForLocale } from '../../../src/base/languages';
import { ownValue } from '../../../src/base/lookup';
import { fillText } from '../../../src/base/text';
import { type Html, html, localeOf } from '../page';
import type { Call } from '../rows';
import { DONE, type DONE_TEXTS, FORM_TEXTS } from './form-texts';

/** What was typed into a form that the server has not accepted. Its page shows it again. */
export interface ReturnedForm {
  /** The address of the page. */
  page: string;
  /** The account under which the page was opened. */
  account: string;
  fields: Readonly<Record<string, string>>;
  /** The names of the fields into which people write. */
  words: readonly string[];
  /** No page can give back the files that were chosen. */
  hadFiles: boolean;
  /** Why it was not accepted, as a sentence and as a code. */
  notice: string;
  code?: string;
}

/** A form that has waited in the browser of its person. */
export function readReturned(value: unknown): ReturnedForm {
  const { page, account, fields, words, hadFiles, notice } = asRecord(value);
  const texts = Object.entries(asRecord(fields)).map(([name, text]): [string, string] => [name, String(text)]);
  return {
    page: String(page),
    account: String(account),
    fields: Object.fromEntries(texts),
    words: Array.isArray(words) ? words.map(String) : [],
    hadFiles: hadFiles === true,
    notice: String(notice),
  };
}

/** The hidden fields that every form has. */
export const FORM_FIELDS = { id: 'form-id', account: 'form-account', page: 'form-page' } as const;

/**
 * A form of the server's own pages. It is accepted once, and only from the account under which it was opened.
 * `action` is for forms that another address than that of their page answers.
 */
export function formOf({ request, account, returned }: Call, content: Html, action?: string): Html {
  const page = pageAddress(request);
  // Some browsers would fill in the id of an earlier visit.
  return html`<form method="post" action="${action ?? page}" enctype="multipart/form-data" ${returned && { html: 'data-returned' }}>
<input type="hidden" name="${FORM_FIELDS.id}" value="${generateId()}" autocomplete="off">
<input type="hidden" name="${FORM_FIELDS.account}" value="${account?.id}" autocomplete="off">
<input type="hidden" name="${FORM_FIELDS.page}" value="${page}" autocomplete="off">
${content}</form>`;
}

interface Question {
  action?: string;
  label: LocalizedText;
  question: LocalizedText;
  button?: LocalizedText;
}

/**
 * A form for what can't be undone. It unfolds below the button that opens it, so that a second tap doesn't reach it.
 */
export function askingForm(call: Call, fields: Html, { action, label, question, button = label }: Question): Html {
  const text = (words: LocalizedText) => textForLocale(words, localeOf(call.request));
  const form = html`<p>${text(question)}</p>${fields}<button class="k-button quiet">${text(button)}</button>`;
  return html`<details class="k-fold"><summary>${text(label)}</summary>${formOf(call, form, action)}</details>`;
}

interface FieldProps {
  name: string;
  label: LocalizedText;
  /** The most letters. The server refuses more, instead of cutting them off. */
  most: number;
  /** What is in it when the page opens. */
  stored?: string;
  hint?: LocalizedText;
  isRequired?: boolean;
  /** For a text of several lines. */
  rows?: number;
  autocomplete?: string;
  /** In a longer form the Enter key leads to the next field. Without scripts it does nothing there. */
  next?: boolean;
}

/** A field into which people write. */
export function writtenField(
  call: Call,
  { name, label, most, stored, hint, isRequired, rows, ...props }: FieldProps,
): Html {
  const text = (words: LocalizedText) => textForLocale(words, localeOf(call.request));
  const value = fieldText(call, name, stored);
  const required = isRequired ? { html: 'required' } : undefined;
  const autocomplete = props.autocomplete ? html`autocomplete="${props.autocomplete}"` : undefined;
  const enter = props.next ? { html: 'enterkeyhint="next"' } : undefined;
  const field = rows
    ? html`<textarea name="${name}" style="--rows: ${rows}" dir="auto" data-most="${most}" ${required}>${value}</textarea>`
    : html`<input name="${name}" dir="auto" data-most="${most}" value="${value}" ${required} ${autocomplete} ${enter}>`;
  const fault =
    value && value.length > most ? html`<small role="alert">${tooLong(value, most, call)}</small>` : undefined;
  return html`<label class="k-field" ${fault && { html: 'data-wrong' }}><span>${text(label)}</span>${field}${hint && html`<small>${text(hint)}</small>`}${fault}</label>`;
}

/** Says by how much a text is too long. */
export function tooLong(text: string, most: number, { request }: Pick<Call, 'request'>): string {
  const locale = localeOf(request);
  const count = (text.length - most).toLocaleString(locale);
  return fillText(textForLocale(FORM_TEXTS.long, locale), { count });
}

/** The address of a page, without what it said when it was opened. */
export function pageAddress(request: Request): string {
  const { pathname, searchParams, search } = new URL(request.url);
  if (!searchParams.has(DONE)) return pathname + search;
  searchParams.delete(DONE);
  return searchParams.size > 0 ? `${pathname}?${searchParams}` : pathname;
}

/** The address of a page that says what a form has done. */
export const withDone = (address: string, done: keyof typeof DONE_TEXTS): string =>
  `${address}${address.includes('?') ? '&' : '?'}${DONE}=${done}`;

/** The text of a field: what was typed, else what is stored. */
export const fieldText = ({ returned }: Call, name: string, stored?: string): string | undefined =>
  ownValue(returned?.fields ?? {}, name) ?? stored;
