import { ownValue } from '../../src/base/lookup';
import { HOST } from '../address.mjs';
import { accountPage, saveProfile } from './endpoints/account';
import { me } from './endpoints/me';
import { ownElement, ownElementPage } from './endpoints/own-element';
import { signIn, signInPage, signOut } from './endpoints/sign-in';
import { magazinePage, worksPage } from './endpoints/works';
import { failure, redirect } from './responses';

type Endpoint = (request: Request) => Response | Promise<Response>;

/** All addresses except files. For a new endpoint, add a file in `endpoints/` and a row here. */
const ENDPOINTS: Readonly<Record<string, Endpoint>> = {
  'GET /api/korvo/me': me,
  'GET /api/foundation/me': ownElement,
  'GET /mein-element': ownElementPage,
  'GET /Ruv': worksPage,
  'GET /sittra': magazinePage,
  'GET /konto': accountPage,
  'POST /konto': saveProfile,
  'GET /signin-with-chatgpt': signInPage,
  'POST /signin-with-chatgpt': signIn,
  'POST /signout': signOut,
  // The page uses relative paths, so it can't be served from a subfolder.
  'GET /plexa/app': (request) => redirect(`/${new URL(request.url).search}`),
};

/** Returns nothing for addresses that may be files. */
export async function answer(request: Request): Promise<Response | undefined> {
  const { pathname, search, origin, port, hostname } = new URL(request.url);
  // Browsers store projects by host: under its other name the same app would look empty.
  if (hostname === 'localhost') return redirect(`http://${HOST}:${port}${pathname}${search}`);
  const endpoint = ownValue(ENDPOINTS, `${request.method} ${pathname}`);
  if (!endpoint) return pathname.startsWith('/api/') ? failure('notfound', 404) : undefined;
  const sender = request.headers.get('origin');
  if (request.method !== 'GET' && sender && sender !== origin) return failure('forbidden', 403);
  return endpoint(request);
}
