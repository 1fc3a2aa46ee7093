import { decodeBase64, readDataUrl } from '../../base/files/base64';
import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { SITE_ORIGIN } from '../../content/settings';
import type { EntryMedia, LoadedMedia } from '../../model/catalogue-import/install-entry';
import { sniffMediaType } from '../../model/files/file-signature';
import { BOARD_LIMITS } from '../../model/records/limits';
import { resolveAssetUrl } from '../files/assets';
import { loadOfflinePdf } from '../pdf/offline-pdf';
import { whileHeard } from '../server/fetch-whole';
import { readLimited } from '../server/read-limited';

export const INSTALL_MEDIA_TYPES: readonly string[] = [
  'image/png',
  'image/jpeg',
  'image/webp',
  'image/gif',
  'image/avif',
  'video/mp4',
  'video/webm',
  'video/ogg',
  'application/pdf',
];

/** So many bytes are loaded for one installation. */
const INSTALL_DOWNLOAD_BUDGET = 48 * 1024 * 1024;

const fitsKind = (type: string, kind: EntryMedia['kind']): boolean =>
  INSTALL_MEDIA_TYPES.includes(type) && (kind === 'pdf' ? type === 'application/pdf' : type.startsWith(`${kind}/`));

interface Loaded {
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}

/**
 * Loads the files of an entry one after the other, and checks their type, size and first bytes. Fails with "aborted",
 * "element-media-url", "element-media-type", "element-media-body", "element-media-empty", "element-pack-limit", or the
 * platform's error.
 */
export async function loadEntryMedia(
  wanted: readonly EntryMedia[],
  signal: AbortSignal,
  fetcher: typeof fetch = fetch,
): Promise<LoadedMedia> {
  const media = new Map<string, { mime: string; src: string }>();
  let budget = INSTALL_DOWNLOAD_BUDGET;
  for (const file of wanted) {
    if (signal.aborted) refuse('aborted');
    try {
      const { type, bytes } = await load(file, Math.min(budget, BOARD_LIMITS.file), signal, fetcher);
      if (bytes.length === 0) refuse('element-media-empty');
      if (!sniffMediaType(bytes, type)) refuse('element-media-type');
      budget -= bytes.length;
      media.set(file.address, { mime: type, src: await readDataUrl(new Blob([bytes]), type) });
    } catch (error) {
      if (signal.aborted) refuse('aborted');
      if (!file.isOptional) throw error;
    }
  }
  return media;
}

async function load({ address, kind }: EntryMedia, most: number, signal: AbortSignal, fetcher: typeof fetch) {
  const url = new URL(address);
  if (url.origin !== SITE_ORIGIN) return download(address, kind, most, signal, fetcher);
  const path = url.pathname + url.search;
  const source = resolveAssetUrl(path);
  const packagedPdf = kind === 'pdf' ? await loadOfflinePdf(source) : undefined;
  if (packagedPdf) return readPackaged(packagedPdf, kind, most);
  if (!source.startsWith('data:')) return download(source, kind, most, signal, fetcher);
  if (source !== ownValue(window.__PLEXA_PUBLIC_MEDIA__ ?? {}, path)) refuse('element-media-url');
  return readPackaged(source, kind, most);
}

function readPackaged(source: string, kind: EntryMedia['kind'], most: number): Loaded {
  const [head = '', type = ''] = /^data:([^;,]{1,100});base64,/.exec(source) ?? [];
  const length = source.length - head.length;
  if (!fitsKind(type, kind) || length % 4 !== 0) refuse('element-media-type');
  const padding = /=*$/.exec(source.slice(-2))![0].length;
  if ((length / 4) * 3 - padding > most) refuse('element-pack-limit');
  return { type, bytes: decodeBase64(source.slice(head.length)) };
}

function download(
  address: string,
  kind: EntryMedia['kind'],
  most: number,
  signal: AbortSignal,
  fetcher: typeof fetch,
): Promise<Loaded> {
  return whileHeard(async (silence, listen) => {
    const response = await fetcher(address, {
      signal: AbortSignal.any([signal, silence]),
      credentials: 'omit',
      referrerPolicy: 'no-referrer',
      redirect: 'error',
      headers: { accept: kind === 'pdf' ? 'application/pdf' : `${kind}/*` },
    });
    const type = response.headers.get('content-type')?.split(';')[0]?.trim().toLowerCase() ?? '';
    if (!response.ok || !fitsKind(type, kind)) refuse('element-media-type');
    if (Number(response.headers.get('content-length')) > most) refuse('element-pack-limit');
    if (!response.body) return refuse('element-media-body');
    return { type, bytes: await readLimited(response.body, most, 'element-pack-limit', listen) };
  });
}
