import { generateId } from '../../src/base/ids';

export interface Account {
  /** Missing while the account has no public profile. */
  profile?: { name: string };
  termsAccepted: boolean;
}

const COOKIE = 'korvo_session';

/** Sessions in memory, until the server ends. */
const accounts = new Map<string, Account>();

export function accountOf(request: Request): Account | undefined {
  return accounts.get(cookieOf(request, COOKIE) ?? '');
}

/** Opens a session and returns its cookie header. */
export function openSession(): Record<string, string> {
  const id = generateId();
  accounts.set(id, { termsAccepted: false });
  return { 'set-cookie': `${COOKIE}=${id}; Path=/; HttpOnly; SameSite=Lax` };
}

export function closeSession(request: Request): Record<string, string> {
  accounts.delete(cookieOf(request, COOKIE) ?? '');
  return { 'set-cookie': `${COOKIE}=; Path=/; Max-Age=0` };
}

export function cookieOf(request: Request, name: string): string | undefined {
  const cookies = (request.headers.get('cookie') ?? '').split('; ');
  return cookies.find((cookie) => cookie.startsWith(`${name}=`))?.slice(name.length + 1);
}
