import { readLimited } from './read-limited';

/** In milliseconds. */
const LONGEST_SILENCE = 30_000;

/**
 * Runs a download, and aborts it when nothing has arrived for half a minute: browsers wait for several. `listen` is called
 * for each piece that arrives.
 */
export async function whileHeard<T>(download: (signal: AbortSignal, listen: () => void) => Promise<T>): Promise<T> {
  const silence = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const listen = () => {
    clearTimeout(timer);
    timer = setTimeout(() => silence.abort(), LONGEST_SILENCE);
  };
  listen();
  try {
    return await download(silence.signal, listen);
  } finally {
    clearTimeout(timer);
  }
}

/**
 * Loads a file for which somebody waits. Fails with the platform's error, also when the server falls silent, or with
 * "limit" when the file has more bytes than allowed.
 */
export const fetchWhole = (address: string, request?: RequestInit, most = Infinity) =>
  whileHeard(async (signal, listen) => {
    const response = await fetch(address, { ...request, signal });
    const bytes = response.body ? await readLimited(response.body, most, 'limit', listen) : new Uint8Array();
    return { response, bytes };
  });
