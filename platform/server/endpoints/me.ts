import { refuse } from '../../../src/base/refuse';
import { TERMS_VERSION } from '../../../src/content/settings';
import type { AccountSession } from '../../../src/shell/server/session';
import { type Account, acceptTerms } from '../accounts';
import { readJson } from '../bodies';
import { fresh } from '../responses';
import type { Call } from '../rows';

export function me({ account }: Call): Response {
  const { id, profile, termsAccepted = false } = account ?? {};
  const session: AccountSession = { authenticated: account !== undefined, id, profile, termsAccepted };
  return fresh(session);
}

/** Counts only for the current terms, and for whoever is old enough. */
export async function terms({ request, account }: Call<Account>): Promise<Response> {
  const { accept, age16, version } = await readJson(request);
  if (accept !== true || age16 !== true || version !== TERMS_VERSION) refuse('invalid');
  acceptTerms(account);
  return Response.json({});
}
