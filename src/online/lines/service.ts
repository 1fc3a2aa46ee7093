import { type CollectionItem, readCollectionItems } from '../../model/lines/published-line';
import { readAnswer } from '../../shell/server/read-limited';
import { limitedSignal } from '../../shell/server/requests';

/** The service answered with an error. */
export class FoundationRequestError extends Error {
  readonly status: number;

  constructor(status: number) {
    super('Foundation API request failed');
    this.status = status;
  }
}

/** Signed out is a state that the screens show, and no failure. */
export const isSignedOutError = (error: unknown): boolean =>
  error instanceof FoundationRequestError && error.status === 401;

/** The status of the answer, or 0 when there was none. From 500 on the server has a fault. */
export const statusOfFailure = (error: unknown): number => (error instanceof FoundationRequestError ? error.status : 0);

const LONGEST_WAIT = 16_000;

/** Sends a request to the service of published lines and returns its answer, unchecked. */
export async function requestFoundation(path: string, { signal, ...options }: RequestInit = {}): Promise<unknown> {
  const response = await fetch(`/api/foundation${path}`, {
    ...options,
    signal: limitedSignal({ signal, longestWait: LONGEST_WAIT }),
    cache: 'no-store',
  });
  if (!response.ok) throw new FoundationRequestError(response.status);
  return response.status === 204 ? undefined : readAnswer(response);
}

export const jsonRequestInit = (method: string, body: object): RequestInit => ({
  method,
  headers: { 'Content-Type': 'application/json' },
  body: JSON.stringify(body),
});

/** The list in an answer. What isn't one counts as empty. */
export const listIn = (answer: unknown, field: string): readonly unknown[] => {
  const list: unknown = (answer as Record<string, unknown> | null)?.[field];
  return Array.isArray(list) ? list : [];
};

export const hasMore = (answer: unknown): boolean => (answer as Record<string, unknown> | null)?.more === true;

/** All that the person has collected, or only what belongs to one line. */
export async function loadCollection(elementId?: string, signal?: AbortSignal): Promise<readonly CollectionItem[]> {
  const items: CollectionItem[] = [];
  for (let offset = 0; ; ) {
    const query = new URLSearchParams();
    if (offset > 0) query.set('offset', String(offset));
    if (elementId) query.set('elementId', elementId);
    const answer = await requestFoundation(`/collection${query.size > 0 ? `?${query}` : ''}`, { signal });
    const page = listIn(answer, 'items');
    items.push(...readCollectionItems(page));
    // Broken entries count as well, since the server counts them.
    offset += page.length;
    if (!hasMore(answer) || page.length === 0) return items;
  }
}
