import { createHash, randomBytes } from 'node:crypto';
import { generateId } from '../../src/base/ids';
import { refuse } from '../../src/base/refuse';
import { TERMS_VERSION } from '../../src/content/settings';
import { selectRow, write } from './database/database';
import { changeIndexed, indexPerson } from './database/search-index';
import { logFault } from './faults';
import { hashPassword, isPassword, isUsablePassword, NOBODYS_PASSWORD } from './passwords';

export interface Account {
  /** The public id. The e-mail address never leaves the database. */
  id: string;
  /** Missing while the account has no public profile. */
  profile?: { name: string };
  termsAccepted: boolean;
}

const COOKIE = 'korvo_session';
const DAY = 86_400_000;
const SESSION_DAYS = 30;

const MOST_FAILURES = 10;
const FAILURES_COUNT_FOR = 600_000;

const LONGEST_EMAIL = 254;
const TOKEN_LENGTH = 32;

export function accountOf(request: Request): Account | undefined {
  const token = cookieOf(request, COOKIE);
  const row =
    token &&
    selectRow<{ id: string; name: string | null; terms: string | null }>(
      'SELECT id, name, terms FROM account JOIN session ON account = id WHERE token = ? AND expires > ?',
      hashToken(token),
      Date.now(),
    );
  if (!row) return undefined;
  const { id, name, terms } = row;
  return { id, termsAccepted: terms === TERMS_VERSION, ...(name !== null && { profile: { name } }) };
}

export const saveProfileName = (account: Account, name: string): void =>
  write((run) => {
    run('UPDATE account SET name = ? WHERE id = ?', name, account.id);
    changeIndexed(run, countLetters(account.id), () => indexPerson(run, account.id, name));
  });

export const acceptTerms = (account: Account): void =>
  void write((run) => run('UPDATE account SET terms = ? WHERE id = ?', TERMS_VERSION, account.id));

/** Deletes the account with everything that belongs to it. Throws "credentials" or "rate". */
export async function deleteAccount({ id }: Account, password: string): Promise<void> {
  const { email } = selectRow<{ email: string }>('SELECT email FROM account WHERE id = ?', id) ?? refuse('auth');
  await checkCredentials({ email, password });
  write((run) => changeIndexed(run, countLetters(id), () => void run('DELETE FROM account WHERE id = ?', id)));
}

const countLetters = (account: string): number =>
  selectRow<{ count: number }>('SELECT coalesce(sum(length(entry)), 0) AS count FROM post WHERE author = ?', account)!
    .count;

interface Credentials {
  email: string;
  password: string;
}

/** Returns the account's id. Throws "credentials" or "rate". */
export async function checkCredentials(given: Credentials): Promise<string> {
  const email = normalizeEmail(given.email);
  const countedAt = countAttempt(email);
  const account = selectRow<{ id: string; password: string }>(
    'SELECT id, password FROM account WHERE email = ?',
    email,
  );
  // Unknown addresses take as long as known ones, so that the response time reveals nothing.
  const isRight = await isPassword(given.password, account?.password ?? NOBODYS_PASSWORD);
  if (!account || !isRight) return refuse('credentials');
  forgetAttempt(email, countedAt);
  return account.id;
}

/** Creates an account and returns its id. For an existing e-mail address it throws "credentials", as for a wrong password. */
export async function createAccount(given: Credentials): Promise<string> {
  const email = normalizeEmail(given.email);
  if (!/^[^\s@]+@[^\s@]+$/.test(email) || email.length > LONGEST_EMAIL) refuse('invalid');
  if (!isUsablePassword(given.password)) refuse('invalid');
  const countedAt = countAttempt(email);
  const password = await hashPassword(given.password);
  const id = generateId();
  const made = write((run) =>
    run('INSERT INTO account (id, email, password) VALUES (?, ?, ?) ON CONFLICT DO NOTHING', id, email, password),
  );
  if (made === 0) refuse('credentials');
  forgetAttempt(email, countedAt);
  return id;
}

/** Signs in, and returns the cookie header. */
export function openSession(account: string): Record<string, string> {
  const token = storeToken('session', account);
  const lifetime = (SESSION_DAYS * DAY) / 1000;
  return { 'set-cookie': `${COOKIE}=${token}; Path=/; Max-Age=${lifetime}; HttpOnly; SameSite=Lax` };
}

/** Signs out. Nobody who uses the browser next can publish works under this account. */
export function closeSession(request: Request): Record<string, string> {
  const token = hashToken(cookieOf(request, COOKIE) ?? '');
  try {
    write((run) => {
      run('DELETE FROM share_token WHERE account = (SELECT account FROM session WHERE token = ?)', token);
      run('DELETE FROM session WHERE token = ?', token);
    });
  } catch (error) {
    // The disk may be full. The browser forgets the session all the same.
    logFault(error);
  }
  return { 'set-cookie': `${COOKIE}=; Path=/; Max-Age=0` };
}

export function cookieOf(request: Request, name: string): string | undefined {
  const cookies = (request.headers.get('cookie') ?? '').split('; ');
  return cookies.find((cookie) => cookie.startsWith(`${name}=`))?.slice(name.length + 1);
}

const normalizeEmail = (email: string): string => email.trim().toLowerCase();

/** An attempt counts as a failure until it has succeeded, so that parallel attempts can't exceed the limit. */
function countAttempt(email: string): number {
  const time = Date.now();
  const failures = write((run) => {
    run('DELETE FROM sign_in_failure WHERE time < ?', time - FAILURES_COUNT_FOR);
    const row = selectRow<{ count: number }>('SELECT count(*) AS count FROM sign_in_failure WHERE email = ?', email);
    if (row!.count < MOST_FAILURES) run('INSERT INTO sign_in_failure (email, time) VALUES (?, ?)', email, time);
    return row!.count;
  });
  return failures < MOST_FAILURES ? time : refuse('rate');
}

const forgetAttempt = (email: string, time: number): void =>
  void write((run) => run('DELETE FROM sign_in_failure WHERE email = ? AND time = ?', email, time));

/** Makes a token that allows publishing works, and nothing else. */
export const openShareAccess = (account: string): string => storeToken('share_token', account);

/** The id of the account for which the token was made. */
export const sharerOf = (token: string): string | undefined =>
  selectRow<{ account: string }>(
    'SELECT account FROM share_token WHERE token = ? AND expires > ?',
    hashToken(token),
    Date.now(),
  )?.account;

function storeToken(table: 'session' | 'share_token', account: string): string {
  const token = randomBytes(TOKEN_LENGTH).toString('base64url');
  const now = Date.now();
  write((run) => {
    run(`DELETE FROM ${table} WHERE expires < ?`, now);
    const expires = now + SESSION_DAYS * DAY;
    run(`INSERT INTO ${table} (token, account, expires) VALUES (?, ?, ?)`, hashToken(token), account, expires);
  });
  return token;
}

/** Only hashes are stored: a stolen database contains no valid session. */
const hashToken = (token: string): string => createHash('sha256').update(token).digest('base64url');
