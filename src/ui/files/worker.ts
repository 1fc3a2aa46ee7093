import { type FileRequest, readFile } from './read-file';

addEventListener('message', async ({ data }: MessageEvent<FileRequest>) => {
  postMessage(await readFile(data).catch(() => undefined));
});
