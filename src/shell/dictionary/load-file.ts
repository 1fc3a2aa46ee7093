import { gunzipSync, inflateSync } from 'fflate';
import { sha256Hex } from '../../base/files/sha256';
import { ANDROID_ASSET_ORIGIN } from '../../content/settings';
import { fetchWhole } from '../server/fetch-whole';
import { DICTIONARY_FOLDER, type DictionaryIndex } from './data-set';

/** The address of the data set's folder. */
export const DICTIONARY_BASE: string = baseAddress();

const INDEX = 'index.json';
const MOST_FILES = 12;
const PART_NAME = /^Plexa-[\d.]+-ui-[0-9a-f]{12}\.part-\d{2}$/;

let dictionaryIndexLoad: Promise<DictionaryIndex> | undefined;
let currentDictionaryIndex: DictionaryIndex | undefined;
/** Loads by file name, oldest first. */
const dictionaryFileCache = new Map<string, Promise<unknown>>();
/** Files whose copy in the browser's cache didn't match the index. */
const badCopies = new Set<string>();

function baseAddress(): string {
  if (globalThis.location?.host === new URL(ANDROID_ASSET_ORIGIN).host) return `/assets/${DICTIONARY_FOLDER}`;
  return `${globalThis.window?.__KORVO_DESKTOP__ ? './' : '/'}${DICTIONARY_FOLDER}`;
}

/** All callers share one load; after a failure the next call loads again. */
export function loadDictionaryIndex(): Promise<DictionaryIndex> {
  if (dictionaryIndexLoad) return dictionaryIndexLoad;
  const load: Promise<DictionaryIndex> = loadDictionaryFile<DictionaryIndex>(INDEX).then(
    (index) => {
      if (dictionaryIndexLoad === load) currentDictionaryIndex = index;
      return index;
    },
    (error) => {
      if (dictionaryIndexLoad === load) dictionaryIndexLoad = undefined;
      throw error;
    },
  );
  dictionaryIndexLoad = load;
  return load;
}

/** The parsed content of a file of the data set. The last files stay in memory. */
export function loadDictionaryFile<T>(name: string): Promise<T> {
  const known = dictionaryFileCache.get(name);
  if (known) return known as Promise<T>;
  const index = currentDictionaryIndex;
  const load: Promise<unknown> = readFile(name, index).catch((error) => {
    if (dictionaryFileCache.get(name) === load) dictionaryFileCache.delete(name);
    // The index may be older than the file. A newer one that was loaded meanwhile stays.
    if (name !== INDEX && index && index === currentDictionaryIndex) forgetIndex();
    throw error;
  });
  dictionaryFileCache.set(name, load);
  if (dictionaryFileCache.size > MOST_FILES) dictionaryFileCache.delete(dictionaryFileCache.keys().next().value!);
  return load as Promise<T>;
}

function forgetIndex(): void {
  currentDictionaryIndex = undefined;
  dictionaryIndexLoad = undefined;
  dictionaryFileCache.delete(INDEX);
}

async function readFile(name: string, index: DictionaryIndex | undefined): Promise<unknown> {
  const bytes = await fetchFile(name, index);
  await checkIntegrity(name, bytes, index);
  const isGzip = bytes[0] === 0x1f && bytes[1] === 0x8b;
  return JSON.parse(new TextDecoder().decode(isGzip ? await gunzip(bytes) : bytes));
}

async function fetchFile(name: string, index: DictionaryIndex | undefined): Promise<Uint8Array<ArrayBuffer>> {
  const native = globalThis.window?.__PLEXA_DICTIONARY_LOADER__;
  if (native) return native(name);
  if (index?.packed && Object.hasOwn(index.packed.entries, name)) return readPackedEntry(name);
  const { response, bytes } = await fetchWhole(DICTIONARY_BASE + name, {
    cache: name === INDEX ? 'no-cache' : cacheMode(name),
  });
  if (!response.ok) throw new Error('dictra-unavailable');
  return bytes;
}

const cacheMode = (name: string): RequestCache => (badCopies.has(name) ? 'reload' : 'default');

async function checkIntegrity(name: string, bytes: Uint8Array<ArrayBuffer>, index: DictionaryIndex | undefined) {
  const listed = index?.files && Object.hasOwn(index.files, name) ? index.files[name] : undefined;
  // Browsers only offer digests on secure pages.
  if (!listed || !globalThis.crypto?.subtle) return;
  if (bytes.length !== listed.bytes || (await sha256Hex(bytes)) !== listed.sha256) {
    badCopies.add(name);
    throw new Error('dictra-integrity');
  }
  badCopies.delete(name);
}

async function gunzip(bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array<ArrayBuffer>> {
  if (typeof DecompressionStream === 'undefined') return gunzipSync(bytes);
  const stream = new Blob([bytes]).stream().pipeThrough(new DecompressionStream('gzip'));
  return new Uint8Array(await new Response(stream).arrayBuffer());
}

/** Reads a file that lies in the release's large files, which may be cut anywhere. */
export async function readPackedEntry(name: string): Promise<Uint8Array<ArrayBuffer>> {
  const pack = currentDictionaryIndex?.packed;
  if (!pack || !Object.hasOwn(pack.entries, name)) throw new Error('dictra-unavailable');
  const { offset, bytes, method } = pack.entries[name]!;
  const joined = new Uint8Array(bytes);
  let done = 0;
  let partStart = 0;
  for (const { file, size } of pack.parts) {
    if (done === bytes) break;
    const start = offset + done - partStart;
    partStart += size;
    if (start >= size) continue;
    const piece = await readRange(file, start, Math.min(bytes - done, size - start), cacheMode(name));
    joined.set(piece, done);
    done += piece.length;
  }
  if (done < bytes) throw new Error('dictra-pack');
  if (method === 0) return joined;
  if (method === 8) return inflateSync(joined);
  throw new Error('dictra-pack');
}

async function readRange(file: string, start: number, count: number, cache: RequestCache): Promise<Uint8Array> {
  if (!PART_NAME.test(file)) throw new Error('dictra-pack');
  const headers = { Range: `bytes=${start}-${start + count - 1}` };
  const { response, bytes } = await fetchWhole(`/plexa/releases/${file}`, { headers, cache });
  if (!response.ok) throw new Error('dictra-unavailable');
  // Servers may ignore ranges and send the whole file.
  const piece = response.status === 206 ? bytes : bytes.subarray(start, start + count);
  if (piece.length !== count) throw new Error('dictra-pack');
  return piece;
}
