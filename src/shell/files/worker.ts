import { type FileRequest, readFile } from './read-file';

/** The source comes in pieces, the wish after the last of them. */
const pieces: string[] = [];

addEventListener('message', async ({ data }: MessageEvent<string | Omit<FileRequest, 'source'>>) => {
  if (typeof data === 'string') pieces.push(data);
  else postMessage(await readFile({ ...data, source: pieces.join('') }).catch(() => undefined));
});
