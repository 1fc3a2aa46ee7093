import { isPdfAddress } from '../../base/web-address';

const ENDINGS = {
  image: /\.(png|gif|jpe?g|webp|avif)($|[?#])/i,
  video: /\.(mp4|webm|mov|m4v)($|[?#])/i,
  audio: /\.(mp3|m4a|ogg|wav|flac)($|[?#])/i,
};

/** Wikis have a page about each picture and film, which ends like its file. They name it in their own language. */
export const isPageOfFile = (address: string): boolean => /\/wiki\/[^/:]+(:|%3a)[^/]+$/i.test(address);

/** What a web address leads to, judged by its ending; nothing for pages. */
export function mediumAt(address: string): 'pdf' | keyof typeof ENDINGS | undefined {
  if (isPageOfFile(address)) return undefined;
  if (isPdfAddress(address)) return 'pdf';
  return (['image', 'video', 'audio'] as const).find((kind) => ENDINGS[kind].test(address));
}
