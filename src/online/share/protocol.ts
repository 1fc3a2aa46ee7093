import { sha256Hex } from '../../base/files/sha256';
import { isPlainObject, type PlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { readSitePath } from '../../base/web-address';
import type { ElementPackageFile } from '../../model/packages/package-file';
import { readAnswer } from '../../shell/server/read-limited';
import { limitedSignal } from '../../shell/server/requests';
import { shareOrigin } from '../../shell/server/share-origin';
import { pageStore, readStoredText, removeStored, writeStoredText } from '../../shell/stored';

const LARGEST_DOCUMENT = 12 * 1024 * 1024;
/** A work with pictures may take long to send. */
const LONGEST_WAIT = 120_000;

/** A work that is ready to be sent. Made anew for each opening of the dialog. */
export interface PreparedShare {
  data: string;
  /** The SHA-256 digest of the data. */
  digest: string;
  /** A secret that proves an approval. Never stored. */
  verifier: string;
  /** What the person approves: a digest of the secret and the work. */
  challenge: string;
}

/** Throws "size" for works that the server doesn't accept. */
export async function prepareShare(element: ElementPackageFile): Promise<PreparedShare> {
  const data = JSON.stringify(element);
  const bytes = new TextEncoder().encode(data);
  if (bytes.length > LARGEST_DOCUMENT) refuse('size');
  const digest = await sha256Hex(bytes);
  const secret = crypto.getRandomValues(new Uint8Array(32));
  const verifier = Array.from(secret, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return { data, digest, verifier, challenge: await sha256Hex(`${verifier}.${digest}`) };
}

type ShareOperation = 'session' | 'publish' | 'login' | 'register' | 'approval';

/** What allows publishing a work: a token, an approval, or nothing for the session of the browser. */
export type ShareProof = { token: string } | { verifier: string } | undefined;

/** Throws the server's error id, or what the platform throws without a connection. */
export async function requestEditorShare(
  operation: ShareOperation,
  signal: AbortSignal,
  body?: string,
  proof?: ShareProof,
): Promise<PlainObject> {
  const response = await fetch(`${shareOrigin()}/api/editor-share/${operation}`, {
    method: body === undefined ? 'GET' : 'POST',
    credentials: 'same-origin',
    cache: 'no-store',
    signal: limitedSignal({ signal, longestWait: LONGEST_WAIT }),
    headers: { ...(body !== undefined && { 'content-type': 'application/json' }), ...headersOf(proof) },
    body,
  });
  const answer = await readAnswer(response);
  const { error, ...fields } = isPlainObject(answer) ? answer : refuse('unavailable');
  return response.ok ? fields : refuse(typeof error === 'string' ? error : 'unavailable');
}

function headersOf(proof: ShareProof): Record<string, string> {
  if (!proof) return {};
  return 'token' in proof ? { authorization: `Bearer ${proof.token}` } : { 'x-korvo-share-verifier': proof.verifier };
}

/** Publishes the work and returns the address of its page. */
export async function publishWork({ data }: PreparedShare, proof: ShareProof, signal: AbortSignal): Promise<string> {
  const { path } = await requestEditorShare('publish', signal, data, proof);
  // Another host could hide in the path: "@host" behind our origin is another site.
  const page = typeof path === 'string' ? readSitePath(path, shareOrigin()) : undefined;
  return page?.href ?? refuse('unavailable');
}

/** The page on which the signed-in person approves the work. */
export const approvalAddress = ({ challenge }: PreparedShare): string => `${shareOrigin()}/e/anmelden?c=${challenge}`;

/** The digits by which the person recognizes the dialog on that page. */
export const approvalCode = ({ challenge }: PreparedShare): string => challenge.slice(0, 6).toUpperCase();

const TOKEN_KEY = 'korvo_editor_share_session_v1';

/** The token is kept until the tab closes. */
export const readShareToken = (): string => readStoredText(TOKEN_KEY, pageStore) ?? '';

export const writeShareToken = (token: string): void =>
  token ? writeStoredText(TOKEN_KEY, token, pageStore) : removeStored(TOKEN_KEY, pageStore);
