import type { AccountSession } from '../../../src/shell/session';
import { accountOf } from '../accounts';

export function me(request: Request): Response {
  const account = accountOf(request);
  const session: AccountSession = { termsAccepted: false, ...account, authenticated: account !== undefined };
  return Response.json(session, { headers: { 'cache-control': 'no-store' } });
}
