import { refuse } from '../../base/refuse';
import { decodeText } from '../../model/files/read-text-parts';
import { LONGEST_PAGE, readWebsiteMetadata, type WebsiteReading } from '../../model/public-map/website-reading';
import { hasNativeBridge } from '../native/bridge';
import { requestDevice } from '../native/request-device';
import { readLimited } from '../server/read-limited';

/**
 * Reads a web page. Only the app can load pages of other sites; in a browser the page's policy refuses. Fails with
 * "source", "limit" or "aborted", or with the platform's error. PDFs are described without being loaded.
 */
export async function fetchWebsiteReading(address: string, signal: AbortSignal): Promise<WebsiteReading> {
  const known = readWebsiteMetadata(address);
  if (known.parts[0]?.kind === 'pdf') return known;
  const html = hasNativeBridge() ? await askDevice(known.url, signal) : await fetchPage(known.url, signal);
  return readWebsiteMetadata(known.url, html);
}

async function askDevice(url: string, signal: AbortSignal): Promise<string> {
  // The device goes on loading for longer than anybody wants to wait.
  const { ok, data } = await Promise.race([requestDevice('device-source', { url }), whenAborted(signal)]);
  return ok && typeof data === 'string' ? data : refuse('source');
}

function whenAborted(signal: AbortSignal): Promise<never> {
  return new Promise((_, reject) => {
    const stop = () => reject(new Error('aborted'));
    if (signal.aborted) stop();
    else signal.addEventListener('abort', stop, { once: true });
  });
}

async function fetchPage(url: string, signal: AbortSignal): Promise<string> {
  const response = await fetch(url, {
    signal,
    credentials: 'omit',
    referrerPolicy: 'no-referrer',
    redirect: 'error',
    headers: { accept: 'text/html' },
  });
  const isPage = response.ok && response.headers.get('content-type')?.includes('text/html');
  if (!isPage || !response.body) return refuse('source');
  return decodeText(await readLimited(response.body, LONGEST_PAGE));
}
