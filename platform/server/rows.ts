import type { LocalizedText } from '../../src/base/languages';
import { ownValue } from '../../src/base/lookup';
import { refuse } from '../../src/base/refuse';
import type { Account } from './accounts';
import { USUAL_LIMIT } from './bodies';
import type { ReturnedForm } from './forms/form';

/** The argument of an endpoint. */
export interface Call<Who = Account | undefined> {
  request: Request;
  /** The values of `:id` parts in the address. */
  params: Readonly<Record<string, string>>;
  account: Who;
  /** A form of the page that was not accepted, with what was typed into it. */
  returned?: ReturnedForm;
  /** Answers a form with the page from which it came. A cookie names the session that has just been opened. */
  showPage(returned: ReturnedForm, cookie?: string): Promise<Response>;
}

type Endpoint<Who> = (call: Call<Who>) => Response | Promise<Response>;

export type Access = 'anybody' | 'account' | 'terms' | 'profile and terms';

/** An endpoint with the checks that the server makes before calling it. */
export interface Row {
  access: Access;
  /** The largest request body, in bytes. */
  limit: number;
  answer: Endpoint<Account | undefined>;
}

/**
 * `isChanged`: the form was accepted before, with something else in it. Its person has not heard of that, since the answer
 * got lost.
 */
type Accept = (isChanged: boolean) => string;

/** A form of the server's own pages, which needs an account. `answerForm` sees to it that each is accepted once. */
export interface Form {
  /**
   * Reads the form, which may take a while. What it returns runs in one transaction, writes what the form asks for, and
   * returns the address of the page that shows it.
   */
  send(call: FormCall): Accept | Promise<Accept>;
  /** The fields into which people write, each with its most letters. */
  words?: Readonly<Record<string, number>>;
  /** Boxes that are only shown until they have been ticked once. */
  consent?: readonly string[];
  /** The sentences for refusals that only this form has. */
  refusals?: Readonly<Record<string, LocalizedText>>;
  /** The largest request body, in bytes. */
  limit?: number;
}

type FormCall = Call<Account> & { form: FormData; password: string };

export interface FormRow {
  form: Form;
  limit: number;
}

export const forForm = (form: Form): FormRow => ({ form, limit: form.limit ?? USUAL_LIMIT });

export const forAnybody = (answer: Endpoint<Account | undefined>, limit = USUAL_LIMIT): Row => ({
  access: 'anybody',
  limit,
  answer,
});

const forAccounts =
  (access: Exclude<Access, 'anybody'>) =>
  (answer: Endpoint<Account>, limit = USUAL_LIMIT): Row => ({
    access,
    limit,
    answer: ({ account, ...call }) => answer({ ...call, account: account ?? refuse('auth') }),
  });

export const forAccount = forAccounts('account');
export const forAccountWithTerms = forAccounts('terms');
export const forAuthors = forAccounts('profile and terms');

interface FoundRow<Found> {
  row: Found;
  params: Readonly<Record<string, string>>;
}

/** Finds the row for an address. An exact match takes precedence over `:id` parts. */
export function findRow<Found>(
  rows: Readonly<Record<string, Found>>,
  method: string,
  path: string,
): FoundRow<Found> | undefined {
  const exact = ownValue(rows, `${method} ${path}`);
  if (exact) return { row: exact, params: {} };
  const parts = `${method} ${path}`.split('/');
  for (const [name, row] of Object.entries(rows)) {
    const wanted = name.split('/');
    if (wanted.length !== parts.length) continue;
    const params: Record<string, string> = {};
    const fits = wanted.every((part, index) => {
      const given = parts[index]!;
      if (!part.startsWith(':') || !given) return part === given;
      params[part.slice(1)] = decodePart(given);
      return true;
    });
    if (fits) return { row, params };
  }
  return undefined;
}

function decodePart(part: string): string {
  try {
    const text = decodeURIComponent(part);
    return /\p{Cc}/u.test(text) ? refuse('invalid') : text;
  } catch {
    return refuse('invalid');
  }
}

/** Throws "auth", "terms" or "forbidden" if the account may not call the row. */
export function checkAccess(access: Access, account: Account | undefined): void {
  if (access === 'anybody') return;
  if (!account) refuse('auth');
  if (access !== 'account' && !account.termsAccepted) refuse('terms');
  if (access === 'profile and terms' && !account.profile) refuse('forbidden');
}
