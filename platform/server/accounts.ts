import { createHash, randomBytes } from 'node:crypto';
import { generateId } from '../../src/base/ids';
import { refuse } from '../../src/base/refuse';
import { TERMS_VERSION } from '../../src/content/settings';
import { selectRow, write } from './database/database';
import { changeIndexed, indexPerson } from './database/search-index';
import type { Run } from './database/statements';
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
      digestOf(token),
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

/** Throws "credentials" or "rate" unless this is the account's password. */
export async function checkPassword({ id }: Account, password: string): Promise<void> {
  await checkCredentials({ email: emailOf(id), password });
}

const emailOf = (id: string): string =>
  (selectRow<{ email: string }>('SELECT email FROM account WHERE id = ?', id) ?? refuse('auth')).email;

/** Deletes the account with everything that belongs to it. */
export const deleteAccount = ({ id }: Account): void =>
  write((run) => {
    run('DELETE FROM sign_in_failure WHERE email = ?', digestOf(emailOf(id)));
    changeIndexed(run, countLetters(id), () => void run('DELETE FROM account WHERE id = ?', id));
  });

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

/** Creates an account and returns its id. With the password of an existing account, that one is meant. */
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
  forgetAttempt(email, countedAt);
  return made === 0 ? checkCredentials(given) : id;
}

const cookieHeader = (token: string, lifetime = SESSION_DAYS * DAY): string =>
  `${COOKIE}=${token}; Path=/; Max-Age=${lifetime / 1000}; HttpOnly; SameSite=Lax`;

/** Signs in, and returns the cookie header. The session that the browser has had until now ends. */
export const openSession = (request: Request, account: string): { 'set-cookie': string } =>
  write((run) => {
    endSession(run, request, account);
    return { 'set-cookie': cookieHeader(storeToken('session', account)) };
  });

/** Nobody who uses the browser next can publish works under its former account. */
function endSession(run: Run, request: Request, next = ''): void {
  const token = digestOf(cookieOf(request, COOKIE) ?? '');
  run(
    'DELETE FROM share_token WHERE account = (SELECT account FROM session WHERE token = ? AND account != ?)',
    token,
    next,
  );
  run('DELETE FROM session WHERE token = ?', token);
}

/**
 * A session ends when it hasn't been used for 30 days. Returns a new cookie once a day, and when the clock was ahead: the
 * browser would otherwise forget the session before the server does.
 */
export function renewSession(request: Request): string | undefined {
  const token = cookieOf(request, COOKIE) ?? '';
  const now = Date.now();
  const [digest, expires] = [digestOf(token), now + SESSION_DAYS * DAY];
  const isDue = selectRow(
    'SELECT 1 FROM session WHERE token = ? AND expires >= ? AND expires NOT BETWEEN ? AND ?',
    digest,
    now,
    expires - DAY,
    expires,
  );
  if (!isDue) return undefined;
  try {
    write((run) => run('UPDATE session SET expires = ? WHERE token = ?', expires, digest));
    return cookieHeader(token);
  } catch (error) {
    // The disk may be full. The session goes on as it was.
    logFault(error);
    return undefined;
  }
}

/** Signs out, and returns the cookie header. */
export function closeSession(request: Request): Record<string, string> {
  try {
    write((run) => endSession(run, request));
  } catch (error) {
    // The disk may be full. The browser forgets the session all the same.
    logFault(error);
  }
  return { 'set-cookie': cookieHeader('', 0) };
}

export function cookieOf(request: Request, name: string): string | undefined {
  const cookies = (request.headers.get('cookie') ?? '').split('; ');
  return cookies.find((cookie) => cookie.startsWith(`${name}=`))?.slice(name.length + 1);
}

const normalizeEmail = (email: string): string => email.trim().toLowerCase();

/** An attempt counts as a failure until it has succeeded, so that parallel attempts can't exceed the limit. */
function countAttempt(address: string): number {
  const [time, email] = [Date.now(), digestOf(address)];
  const failures = write((run) => {
    // Later ones are from a clock that was ahead.
    run('DELETE FROM sign_in_failure WHERE time NOT BETWEEN ? AND ?', time - FAILURES_COUNT_FOR, time);
    const row = selectRow<{ count: number }>('SELECT count(*) AS count FROM sign_in_failure WHERE email = ?', email);
    if (row!.count < MOST_FAILURES) run('INSERT INTO sign_in_failure (email, time) VALUES (?, ?)', email, time);
    return row!.count;
  });
  return failures < MOST_FAILURES ? time : refuse('rate');
}

const forgetAttempt = (email: string, time: number): void =>
  void write((run) => run('DELETE FROM sign_in_failure WHERE email = ? AND time = ?', digestOf(email), time));

/** Makes a token that allows publishing works, and nothing else. */
export const openShareAccess = (account: string): string => storeToken('share_token', account);

/** The id of the account for which the token was made. */
export const sharerOf = (token: string): string | undefined =>
  selectRow<{ account: string }>(
    'SELECT account FROM share_token WHERE token = ? AND expires > ?',
    digestOf(token),
    Date.now(),
  )?.account;

function storeToken(table: 'session' | 'share_token', account: string): string {
  const token = randomBytes(TOKEN_LENGTH).toString('base64url');
  const now = Date.now();
  write((run) => {
    run(`DELETE FROM ${table} WHERE expires < ?`, now);
    const expires = now + SESSION_DAYS * DAY;
    run(`INSERT INTO ${table} (token, account, expires) VALUES (?, ?, ?)`, digestOf(token), account, expires);
  });
  return token;
}

/** Only digests are stored: a stolen database contains no valid session, and none of the addresses that somebody has tried. */
const digestOf = (text: string): string => createHash('sha256').update(text).digest('base64url');
