import { refuse } from '../../base/refuse';
import type { FileRequest } from './read-file';

/** A worker that hasn't answered by then, in ms, may never do so. On a slow phone it takes seconds. */
const PATIENCE = 10_000;

/**
 * Reads a file in a worker, so that the page isn't blocked. Each call starts its own worker, whose memory is freed when
 * it ends. Fails with "media".
 */
export async function readInWorker(request: FileRequest): Promise<Blob> {
  const worker = startWorker();
  let silence: ReturnType<typeof setTimeout> | undefined;
  const file = await new Promise<Blob | undefined>((resolve) => {
    // Nearly every browser starts the worker, so the first screen doesn't wait for this.
    const readHere = () =>
      resolve(import('./read-file').then(({ readFile }) => readFile(request)).catch(() => undefined));
    if (!worker) return readHere();
    worker.onmessage = ({ data }) => resolve(data);
    // In pages opened from a file, the worker's failure to load is only reported now.
    worker.onerror = readHere;
    silence = setTimeout(readHere, PATIENCE);
    send(worker, request);
  });
  clearTimeout(silence);
  worker?.terminate();
  return file ?? refuse('media');
}

/** Sending a whole photo at once would block the page for several frames. */
const PIECE = 2 ** 18;

async function send(worker: Worker, { source, ...wish }: FileRequest): Promise<void> {
  for (let from = 0; from < source.length; from += PIECE) {
    worker.postMessage(source.slice(from, from + PIECE));
    await new Promise((resolve) => setTimeout(resolve));
  }
  worker.postMessage(wish);
}

function startWorker(): Worker | undefined {
  try {
    return new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
  } catch {
    return undefined;
  }
}
