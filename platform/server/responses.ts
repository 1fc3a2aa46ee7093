const STATUS_OF_ERROR: Readonly<Record<string, number>> = {
  invalid: 400,
  auth: 401,
  credentials: 401,
  identity: 401,
  terms: 403,
  profile: 403,
  forbidden: 403,
  notfound: 404,
  picture: 413,
  size: 413,
  rate: 429,
  fault: 500,
};

/** The model has more ids, all for values that it refuses. */
const knownId = (id: string): string => (Object.hasOwn(STATUS_OF_ERROR, id) ? id : 'invalid');

export const statusOf = (id: string): number => STATUS_OF_ERROR[knownId(id)]!;

/** The client shows the message for the id. */
export const failure = (id: string): Response => Response.json({ error: knownId(id) }, { status: statusOf(id) });

/** An answer that browsers don't keep, since it changes or depends on the account. */
export const fresh = (body: unknown): Response => Response.json(body, { headers: { 'cache-control': 'no-store' } });

export function redirect(location: string, headers: Record<string, string> = {}): Response {
  return new Response(null, { status: 303, headers: { ...headers, location } });
}
