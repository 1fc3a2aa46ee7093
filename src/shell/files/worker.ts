import { keptCopy } from './kept-copies';
import { type FileRequest, readFile } from './read-file';

/** The data arrives in pieces, followed by the request. */
const pieces: string[] = [];

addEventListener('message', async ({ data }: MessageEvent<string | Omit<FileRequest, 'source'>>) => {
  if (typeof data === 'string') pieces.push(data);
  else postMessage(await answer({ ...data, source: pieces.join('') }).catch(() => undefined));
});

function answer(request: FileRequest): Promise<Blob> {
  const { source, longestSide, isKept } = request;
  const read = () => readFile(request);
  return isKept && longestSide ? keptCopy(source, longestSide, read) : read();
}
