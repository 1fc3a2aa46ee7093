import { ownValue } from '../../src/base/lookup';

const STATUS_OF_ERROR: Readonly<Record<string, number>> = {
  invalid: 400,
  auth: 401,
  credentials: 401,
  identity: 401,
  terms: 403,
  forbidden: 403,
  notfound: 404,
  size: 413,
  rate: 429,
  fault: 500,
};

/** The model has more ids, all for values that it refuses. */
export const statusOf = (id: string): number => ownValue(STATUS_OF_ERROR, id) ?? 400;

/** The client shows the message for the id. */
export const failure = (id: string): Response => Response.json({ error: id }, { status: statusOf(id) });

/** An answer that browsers don't keep, since it changes or depends on the account. */
export const fresh = (body: unknown): Response => Response.json(body, { headers: { 'cache-control': 'no-store' } });

export function redirect(location: string, headers: Record<string, string> = {}): Response {
  return new Response(null, { status: 303, headers: { ...headers, location } });
}
