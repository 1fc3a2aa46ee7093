import { ModelError, refuse } from '../../src/base/refuse';
import { readSitePath } from '../../src/base/web-address';
import { PROJECT_PROFILES } from '../../src/content/projects/profiles';
import { FRONT_PATH } from '../../src/content/settings';
import { localizeLink } from '../../src/shell/language/locale';
import { HOST } from '../address.mjs';
import { accountOf, renewSession } from './accounts';
import { withBody } from './bodies';
import { accountPage, closeAccount, removeOwn, saveProfile, unblockPerson } from './endpoints/account';
import { LARGEST_WORK, shareApproval, shareSession, shareSignIn, shareWork } from './endpoints/editor-share';
import { font } from './endpoints/fonts';
import { changeLineContacts, lineContacts } from './endpoints/line-contacts';
import {
  blockAuthor,
  blockedAuthors,
  changeCollection,
  collection,
  lineFile,
  listLines,
  notifications,
  ownLine,
  publishedLine,
  readNotification,
  reportLine,
  unblockAuthor,
} from './endpoints/lines';
import { me, terms } from './endpoints/me';
import { blockProfile, report } from './endpoints/moderation';
import { ownElementPage } from './endpoints/own-element/own-element';
import { publishSection, removeSection } from './endpoints/own-element/publish-section';
import { LARGEST_POST, listPosts, media, postPage, publishPost } from './endpoints/posts';
import { moderateProfile, profilePage } from './endpoints/profiles';
import { deleteReply, listReplies, writeReply } from './endpoints/replies';
import { search } from './endpoints/search';
import { LONGEST_SIGN_IN, signIn, signInPage, signOut } from './endpoints/sign-in';
import { siteLine, siteLogo } from './endpoints/site-line';
import { SITE_PAGE_ROWS } from './endpoints/site-pages';
import { approvalPage, approveChallenge, workFile, workPage, workPicture } from './endpoints/work-pages';
import { magazinePage, worksPage } from './endpoints/works';
import { logFault } from './faults';
import { answerForm } from './forms/answer-form';
import type { ReturnedForm } from './forms/form';
import { failurePage, localeOf } from './page';
import { failure, redirect } from './responses';
import {
  type Call,
  checkAccess,
  type FormRow,
  findRow,
  forAccount,
  forAccountWithTerms,
  forAnybody,
  forAuthors,
  forForm,
  type Row,
} from './rows';

/**
 * All addresses except files. For a new endpoint, add a file in `endpoints/` and a row here, which says who may call it.
 * `:id` in an address matches any text without a slash.
 */
export const ROWS: Readonly<Record<string, Row | FormRow>> = {
  'GET /api/korvo/me': forAnybody(me),
  'POST /api/korvo/terms': forAccount(terms),
  'GET /api/korvo/elements/:id': forAnybody(listReplies),
  'POST /api/korvo/reply/:target': forAuthors(writeReply),
  'DELETE /api/korvo/reply/:id': forAccount(deleteReply),
  'POST /api/korvo/reports': forAccount(report),
  'POST /api/korvo/blocks/:id': forAccount(blockProfile),
  'GET /api/korvo/site-line': forAnybody(siteLine),
  'GET /api/korvo/site-logo': forAnybody(siteLogo),
  'GET /api/korvo/atlas-elements': forAnybody(listPosts),
  'POST /api/korvo/search': forAnybody(search),
  'POST /api/korvo/posts': forAuthors(publishPost, LARGEST_POST),
  'GET /api/media/:id': forAnybody(media),
  'GET /p/:id': forAnybody(postPage),
  'GET /u/:id': forAnybody(profilePage),
  'POST /u/:id': forForm(moderateProfile),
  'GET /api/editor-share/session': forAnybody(shareSession),
  'POST /api/editor-share/login': forAnybody(shareSignIn(false)),
  'POST /api/editor-share/register': forAnybody(shareSignIn(true)),
  'POST /api/editor-share/approval': forAnybody(shareApproval),
  'POST /api/editor-share/publish': forAnybody(shareWork, LARGEST_WORK),
  'GET /e/anmelden': forAccount(approvalPage),
  'POST /e/anmelden': forForm(approveChallenge),
  'GET /e/:id': forAnybody(workPage),
  'GET /e/:id/datei': forAnybody(workFile),
  'GET /e/:id/bild/:picture': forAnybody(workPicture),
  'GET /api/foundation/public': forAnybody(listLines),
  'GET /api/foundation/public/:id': forAnybody(publishedLine),
  'GET /api/foundation/collection': forAccount(collection),
  'PUT /api/foundation/collection': forAccount(changeCollection(true)),
  'DELETE /api/foundation/collection': forAccount(changeCollection(false)),
  'GET /api/foundation/notifications': forAccount(notifications),
  'POST /api/foundation/notifications': forAccount(readNotification),
  'POST /api/foundation/reports': forAccount(reportLine),
  'GET /api/foundation/blocks': forAccount(blockedAuthors),
  'POST /api/foundation/blocks/:id': forAccount(blockAuthor),
  'DELETE /api/foundation/blocks/:id': forAccount(unblockAuthor),
  'POST /api/foundation/terms': forAccount(terms),
  'GET /api/foundation/me': forAccount(ownLine),
  'GET /api/line-contacts': forAccount(lineContacts),
  'POST /api/line-contacts': forAccountWithTerms(changeLineContacts),
  'GET /media/:id': forAnybody(lineFile),
  'GET /fonts/:name': forAnybody(font),
  'GET /mein-element': forAnybody(ownElementPage),
  'POST /mein-element': forForm(publishSection),
  'POST /mein-element/entfernen': forForm(removeSection),
  'GET /Ruv': forAnybody(worksPage),
  'GET /sittra': forAnybody(magazinePage),
  ...SITE_PAGE_ROWS,
  'GET /konto': forAnybody(accountPage),
  'POST /konto': forForm(saveProfile),
  'POST /konto/entfernen': forForm(removeOwn),
  'POST /konto/freigeben': forForm(unblockPerson),
  'POST /konto/loeschen': forForm(closeAccount),
  'GET /signin-with-chatgpt': forAnybody(signInPage),
  'POST /signin-with-chatgpt': forAnybody(signIn, LONGEST_SIGN_IN),
  'POST /signout': forAnybody(signOut),
};

/** The built page that shows an address, for addresses that aren't files. `src/web-entry.tsx` knows them, too. */
export function builtPageOf({ pathname, searchParams }: URL): string | undefined {
  if (pathname === FRONT_PATH) return '/';
  const [, slug] = /^\/projekte\/([^/]+)$/.exec(pathname) ?? [];
  const isOfSite =
    PROJECT_PROFILES.some((project) => project.slug === slug) ||
    /^\/lines\/[^/]+$/.test(pathname) ||
    pathname === '/messenger' ||
    pathname === '/plexa/app' ||
    (pathname === '/' && searchParams.get('view') === 'web');
  return isOfSite ? '/web.html' : undefined;
}

/** Answers nothing for what may be a file. */
export async function answer(request: Request): Promise<Response | undefined> {
  const { pathname, search, searchParams, port, hostname } = new URL(request.url);
  // The browser keeps projects by host: under its other name the same app would look empty.
  if (hostname === 'localhost') return redirect(`http://${HOST}:${port}${pathname}${search}`);
  // The page would be served there, too, but not find its scripts.
  if (/^\/{2,}$/.test(pathname)) return redirect(`/${search}`);
  // An old address of the front page, to which projects still link.
  if (pathname === '/' && searchParams.get('view') === 'intro') {
    return redirect(localizeLink(FRONT_PATH, localeOf(request)));
  }
  const isForScripts = pathname.startsWith('/api/');
  try {
    const found = findRow(ROWS, request.method, pathname);
    if (found) return await answerRow(found.row, found.params, request);
    return isForScripts ? failure('notfound') : undefined;
  } catch (error) {
    if (!(error instanceof ModelError)) logFault(error);
    // Only intended refusals have a message for the user.
    const id = error instanceof ModelError ? error.message : 'fault';
    return isForScripts ? failure(id) : failurePage(request, id);
  }
}

export { missingPage } from './page';

async function answerRow(
  row: Row | FormRow,
  params: Call['params'],
  request: Request,
  returned?: ReturnedForm,
): Promise<Response> {
  const sender = request.headers.get('origin');
  if (request.method !== 'GET' && sender && sender !== new URL(request.url).origin) refuse('forbidden');
  const account = accountOf(request);
  if ('access' in row) checkAccess(row.access, account);
  const showPage: Call['showPage'] = (form, cookie) => answerWithPage(request, form, cookie);
  const call = { request: await withBody(request, row.limit), params, account, returned, showPage };
  const response = await ('access' in row ? row.answer(call) : answerForm(row.form, call));
  const cookie = account && renewSession(request);
  if (cookie && !response.headers.has('set-cookie')) response.headers.set('set-cookie', cookie);
  return response;
}

/** The page from which a form came, with what was typed into it. */
async function answerWithPage(request: Request, returned: ReturnedForm, cookie?: string): Promise<Response> {
  const { origin } = new URL(request.url);
  const wanted = readSitePath(returned.page, origin);
  const address = wanted && findRow(ROWS, 'GET', wanted.pathname) ? wanted : new URL('/konto', origin);
  const found = findRow(ROWS, 'GET', address.pathname)!;
  const headers = new Headers(request.headers);
  if (cookie) headers.set('cookie', [cookie, headers.get('cookie')].filter(Boolean).join('; '));
  return answerRow(found.row, found.params, new Request(address, { headers }), returned);
}
