import { matching } from '../../../src/base/checks';
import { refuse } from '../../../src/base/refuse';
import { withNamedFiles } from '../../../src/model/packages/export-package';
import { validateElementPackage } from '../../../src/model/packages/validate-package';
import { checkCredentials, createAccount, openShareAccess, sharerOf } from '../accounts';
import { parseJson, readJson } from '../bodies';
import { changeAsset, publishable } from '../media/publishable';
import { fresh } from '../responses';
import type { Call } from '../rows';
import { approverOf, digestOf, storeWork } from '../works';

export const LARGEST_WORK = 12 * 1024 * 1024;

const VERIFIER = 'x-korvo-share-verifier';
const isDigest = matching(/^[\da-f]{64}$/);

export const shareSession = ({ account }: Call): Response =>
  fresh({ authenticated: account !== undefined, mail: true });

/** Answers with a token for publishing works. Creates the account when `isNew`. */
export const shareSignIn =
  (isNew: boolean) =>
  async ({ request }: Call): Promise<Response> => {
    const { email, password } = await readJson(request);
    if (typeof email !== 'string' || typeof password !== 'string') return refuse('invalid');
    const account = await (isNew ? createAccount : checkCredentials)({ email, password });
    return Response.json({ token: openShareAccess(account) });
  };

/** Whether the person has approved this work. */
export async function shareApproval({ request }: Call): Promise<Response> {
  const { digest } = await readJson(request);
  const verifier = request.headers.get(VERIFIER);
  if (!isDigest(digest) || !isDigest(verifier)) refuse('invalid');
  return Response.json({ approved: approverOf(verifier!, digest as string) !== undefined });
}

/** Stores a work and answers with the path of its page. */
export async function shareWork(call: Call): Promise<Response> {
  const content = new Uint8Array(await call.request.arrayBuffer());
  const digest = digestOf(content);
  const account = accountFor(call, digest) ?? refuse('identity');
  const work = validateElementPackage(parseJson(new TextDecoder().decode(content)));
  const assets = work.assets.map((asset) => changeAsset(asset, publishable));
  return Response.json({ path: `/e/${storeWork(account, digest, withNamedFiles({ ...work, assets }))}` });
}

/** A token, an approval or a session names the account. A bad token isn't replaced by a session. */
function accountFor({ request, account }: Call, digest: string): string | undefined {
  const [, token] = /^Bearer (.+)$/.exec(request.headers.get('authorization') ?? '') ?? [];
  const verifier = request.headers.get(VERIFIER);
  if (token) return sharerOf(token);
  return verifier ? approverOf(verifier, digest) : account?.id;
}
