import { type FileRequest, readFile } from './read-file';

/** The data arrives in pieces, followed by the request. */
const pieces: string[] = [];

addEventListener('message', async ({ data }: MessageEvent<string | Omit<FileRequest, 'source'>>) => {
  if (typeof data === 'string') pieces.push(data);
  else postMessage(await readFile({ ...data, source: pieces.join('') }).catch(() => undefined));
});
