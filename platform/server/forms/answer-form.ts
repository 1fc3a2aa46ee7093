import { createHash } from 'node:crypto';
import { textForLocale } from '../../../src/base/languages';
import { ownValue } from '../../../src/base/lookup';
import { ModelError, refuse } from '../../../src/base/refuse';
import { isolated } from '../../../src/base/text';
import { serverErrorText } from '../../../src/shell/server/requests';
import { readForm } from '../bodies';
import { selectRow, write } from '../database/database';
import { signInAgain } from '../endpoints/sign-in';
import { logFault } from '../faults';
import { localeOf } from '../page';
import { redirect } from '../responses';
import type { Call, Form } from '../rows';
import { FORM_FIELDS, pageAddress, type ReturnedForm, tooLong } from './form';
import { FORM_TEXTS } from './form-texts';

const DAY = 86_400_000;

/**
 * Accepts a form once: sent again, it gets the same answer. When it isn't accepted, people get back what they have typed,
 * after signing in if they have to.
 */
export async function answerForm(
  { send, words = {}, consent = [], refusals = {} }: Form,
  call: Call,
): Promise<Response> {
  const { request, account, showPage } = call;
  const form = await readForm(request).catch((error) => (account ? Promise.reject(error) : refuse('auth')));
  const password = String(form.get('password') ?? '');
  // It is neither given back nor part of what the server remembers.
  form.delete('password');
  const key = keyOf(form, consent);
  const known = key && answerTo(key);
  if (known) return redirect(known);

  const locale = localeOf(request);
  const returned = returnedForm(call, form, Object.keys(words));
  if (!account || returned.account !== account.id) {
    const notice = account ? FORM_TEXTS.otherAccount : FORM_TEXTS.signedOut;
    return signInAgain(call, { ...returned, notice: textForLocale(notice, locale) });
  }
  for (const [name, most] of Object.entries(words)) {
    const text = String(form.get(name) ?? '');
    if (text.length > most) return showPage({ ...returned, code: 'size', notice: tooLong(text, most, call) });
  }
  try {
    const accept = await send({ ...call, account, form, password });
    return redirect(acceptOnce(key, accept));
  } catch (error) {
    const code = error instanceof ModelError ? error.message : 'fault';
    if (code === 'fault') logFault(error);
    const refusal = ownValue(refusals, code);
    const reason = refusal ? textForLocale(refusal, locale) : serverErrorText(new Error(code), locale);
    const file = error instanceof ModelError && error.file;
    return showPage({ ...returned, code, notice: file ? `${isolated(file)}: ${reason}` : reason });
  }
}

/** Both in one transaction, so that a form which was accepted is known even if the server ends before it answers. */
const acceptOnce = (key: string | undefined, accept: (isChanged: boolean) => string): string =>
  write((run) => {
    // The same form may have been accepted while this one was read.
    const known = key && answerTo(key);
    if (known) return known;
    const address = accept(key !== undefined && isChanged(key));
    if (key) {
      run('DELETE FROM sent_form WHERE expires < ?', Date.now());
      run('INSERT INTO sent_form (key, address, expires) VALUES (?, ?, ?)', key, address, Date.now() + DAY);
    }
    return address;
  });

const answerTo = (key: string): string | undefined =>
  selectRow<{ address: string }>('SELECT address FROM sent_form WHERE key = ?', key)?.address;

/** Whether the form was accepted with something else in it. */
const isChanged = (key: string): boolean =>
  selectRow("SELECT 1 FROM sent_form WHERE key > ?1 AND key < ?1 || '~'", key.replace(/[^.]*$/, '')) !== undefined;

/**
 * Names a form by its id and, after a dot, by all that is in it: people may write something else before they send it again.
 * For files their names and sizes are enough. Pages of older servers have no id.
 */
function keyOf(form: FormData, consent: readonly string[]): string | undefined {
  const id = form.get(FORM_FIELDS.id);
  if (!id) return undefined;
  const fields = [...form]
    .filter(([name]) => !consent.includes(name))
    .map(([name, value]) => (typeof value === 'string' ? [name, value] : [name, value.name, value.size]));
  return [id, fields].map(digestOf).join('.');
}

const digestOf = (value: unknown): string => createHash('sha256').update(JSON.stringify(value)).digest('base64url');

function returnedForm(
  { request, account }: Call,
  form: FormData,
  words: readonly string[],
): Omit<ReturnedForm, 'notice'> {
  const texts = [...form].filter((field): field is [string, string] => typeof field[1] === 'string');
  const fields = Object.fromEntries(texts);
  return {
    page: fields[FORM_FIELDS.page] ?? pageAddress(request),
    account: fields[FORM_FIELDS.account] ?? account?.id ?? '',
    fields,
    words,
    hadFiles: [...form.values()].some((value) => value instanceof File && value.size > 0),
  };
}
