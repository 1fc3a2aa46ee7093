import { deflateRawSync, gzipSync } from 'node:zlib';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { sha256Hex } from '../../base/files/sha256';
import { foldText } from '../../base/text';
import type { DictionaryIndex, DictionarySearchRow } from './data-set';

const BASE = '/plexa/dictra/de-0.2/';
const INDEX: Partial<DictionaryIndex> = { entries: 1_016_948, entryChunkSize: 1024, branches: {}, leaves: ['ha'] };
const FILE = 'search/68-61.json.gz';

type Answer = object | Uint8Array<ArrayBuffer> | Error | Promise<Response> | undefined;
let answers: Record<string, Answer>;
let requests: { name: string; cache?: RequestCache; range?: string }[];

beforeEach(() => {
  vi.resetModules();
  answers = { 'index.json': INDEX };
  requests = [];
  vi.stubGlobal('fetch', async (address: string, { cache, headers }: RequestInit = {}) => {
    const name = address.replace(BASE, '');
    requests.push({ name, cache, range: (headers as Record<string, string> | undefined)?.Range });
    const answer = answers[name];
    if (answer instanceof Error) throw answer;
    if (answer instanceof Promise) return answer;
    if (answer === undefined) return new Response('', { status: 404 });
    return new Response(answer instanceof Uint8Array ? answer : JSON.stringify(answer));
  });
});
afterEach(() => vi.unstubAllGlobals());

const open = async () => ({
  ...(await import('./load-file')),
  ...(await import('./entries')),
  ...(await import('./search')),
});

const bytesOf = (value: unknown) => new Uint8Array(gzipSync(JSON.stringify(value)));
const HAUS: DictionarySearchRow = ['haus', 'Haus', 1, 1];

it('shares pending loads and keeps the last twelve files', async () => {
  const { loadDictionaryFile } = await open();
  for (let at = 0; at < 13; at++) answers[`entries/${at}.json.gz`] = [at];
  expect(loadDictionaryFile('entries/0.json.gz')).toBe(loadDictionaryFile('entries/0.json.gz'));
  for (let at = 1; at < 13; at++) await loadDictionaryFile(`entries/${at}.json.gz`);
  await loadDictionaryFile('entries/12.json.gz');
  expect(requests).toHaveLength(13);
  await loadDictionaryFile('entries/0.json.gz');
  expect(requests).toHaveLength(14);
});

it('fetches a file anew when the browser kept a bad copy', async () => {
  const { searchDictionary } = await open();
  const good = bytesOf([HAUS]);
  const files = { [FILE]: { bytes: good.length, sha256: await sha256Hex(good) } };
  answers = { 'index.json': { ...INDEX, files }, [FILE]: bytesOf([]) };
  await expect(searchDictionary('haus')).rejects.toThrow('dictra-integrity');
  answers[FILE] = good;
  expect(await searchDictionary('haus')).toEqual([HAUS]);
  expect(requests.map(({ name, cache }) => `${name} ${cache}`)).toEqual([
    'index.json no-cache',
    `${FILE} default`,
    'index.json no-cache',
    `${FILE} reload`,
  ]);
});

it('works again after the network failed', async () => {
  const { searchDictionary } = await open();
  answers = { 'index.json': new TypeError('offline') };
  await expect(searchDictionary('haus')).rejects.toThrow('offline');
  answers = { 'index.json': INDEX };
  await expect(searchDictionary('haus')).rejects.toThrow('dictra-unavailable');
  answers[FILE] = [HAUS];
  expect(await searchDictionary(' Haus. '), 'as a phone writes a dictated word').toEqual([HAUS]);
});

it('keeps a newer load when an older one of the same file fails late', async () => {
  const { loadDictionaryFile } = await open();
  let fail = (_: Error) => {};
  answers[FILE] = new Promise((_, reject) => {
    fail = reject;
  });
  const older = loadDictionaryFile(FILE);
  for (let at = 0; at < 12; at++) {
    answers[`entries/${at}.json.gz`] = [];
    await loadDictionaryFile(`entries/${at}.json.gz`);
  }
  answers[FILE] = [HAUS];
  const newer = loadDictionaryFile(FILE);
  fail(new Error('late'));
  await expect(older).rejects.toThrow('late');
  expect(loadDictionaryFile(FILE)).toBe(newer);
});

it.each([
  ['stored', 0],
  ['deflated', 8],
])('reads a %s file that lies in two parts of a release', async (_, method) => {
  const stored = bytesOf([HAUS]);
  const packed = method ? new Uint8Array(deflateRawSync(stored)) : stored;
  const stream = new Uint8Array(5 + packed.length);
  stream.set(packed, 5);
  const names = ['00', '01'].map((part) => `Plexa-5.8-ui-0123456789ab.part-${part}`) as [string, string];
  const parts = [stream.slice(0, 15), stream.slice(15)] as const;
  const pack = {
    parts: parts.map(({ length }, at) => ({ file: names[at], size: length })),
    entries: { [FILE]: { offset: 5, bytes: packed.length, method } },
  };
  answers = { 'index.json': { ...INDEX, packed: pack } };
  parts.forEach((part, at) => {
    answers[`/plexa/releases/${names[at]}`] = part;
  });
  const { searchDictionary } = await open();
  expect(await searchDictionary('haus')).toEqual([HAUS]);
  expect(requests.slice(1).map(({ range }) => range)).toEqual(['bytes=5-14', `bytes=0-${packed.length - 11}`]);
});

it('reads everything through the loader of the Android app', async () => {
  vi.stubGlobal('window', {
    __PLEXA_DICTIONARY_LOADER__: (name: string) => bytesOf(name === 'index.json' ? INDEX : [HAUS]),
  });
  const { searchDictionary } = await open();
  expect(await searchDictionary('haus')).toEqual([HAUS]);
  expect(requests).toEqual([]);
});

it.each([
  [0, 'dictra-entry', 0],
  [1.5, 'dictra-entry', 0],
  [1_016_949, 'dictra-entry', 993],
  [1_017_856, 'dictra-chunk', undefined],
  [-1, 'dictra-chunk', undefined],
])('refuses the entry number %s with %s', async (id, code, chunk) => {
  const { loadDictionaryEntry } = await open();
  if (chunk !== undefined) answers[`entries/${chunk}.json.gz`] = [[1, 'Haus', 'noun', []]];
  await expect(loadDictionaryEntry(id)).rejects.toThrow(code);
  expect(requests).toHaveLength(chunk === undefined ? 1 : 2);
});

it('copies a sense of an entry and shortens it', async () => {
  const { lexicalSnapshotOf } = await open();
  const copy = lexicalSnapshotOf(
    [
      7,
      'Aal',
      'noun',
      [
        ['Fisch', 'Tier'],
        ['x'.repeat(4001), ''],
      ],
    ],
    1,
    'dem Aal',
  );
  expect(copy).toMatchObject({ entry: 7, word: 'Aal', form: 'dem Aal', sense: 1, excerpt: true, senseLabel: '' });
  expect(copy.meaning).toHaveLength(4000);
  expect(lexicalSnapshotOf([7, 'Aal', 'noun', []], 3)).toMatchObject({ form: 'Aal', meaning: '', excerpt: false });
});

it('ranks whole words first, then headwords, the typed case and short forms, each entry once', async () => {
  const { rankDictionaryRows, searchDictionary } = await open();
  const rows: DictionarySearchRow[] = [
    ['hausbau', 'Hausbau', 1, 1],
    ['hausen', 'hausen', 2, 1],
    ['haus', 'Haus', 3, 0],
    ['haus', 'haus', 4, 1],
    ['haus', 'Haus', 5, 1],
    ['hauses', 'Hauses', 5, 0],
    ['ha', 'ha', 6, 1],
  ];
  expect(rankDictionaryRows(rows, 'Haus').map((row) => row[2])).toEqual([5, 4, 3, 2, 1]);
  expect(rankDictionaryRows(rows, 'haus', 0).map((row) => row[2])).toEqual([4]);
  const many = Array.from({ length: 90 }, (_, at): DictionarySearchRow => [`w${at + 10}`, `W${at + 10}`, at, 1]);
  expect(rankDictionaryRows(many, 'w5')).toHaveLength(10);
  expect(rankDictionaryRows(many, 'w', 100)).toHaveLength(48);
  expect([await searchDictionary('  '), await searchDictionary('x'.repeat(1001))]).toEqual([[], []]);
  expect(requests).toEqual([]);
});

it.each([
  ['Neg', 'Neger negieren negativ', 'negativ negieren'],
  ['Neger', 'Neger Negerin', 'Neger'],
  ['Fot', 'Fotze Fotzen Foto', 'Foto'],
  ['schl', 'Schlampe Schlampen schlampig schlitzäugig Schlitz', 'Schlitz schlampig'],
  ['tür', 'türken türkend türkeistämmig Türkin türkis', 'Türkin türkis türkeistämmig'],
  ['ge', 'getürkt gefragt', 'gefragt'],
  ['ars', 'Arsch Ärsche arschkalt Arschin Arsen', 'Arsen Arschin'],
  ['ma', 'Marsch Marschall', 'Marsch Marschall'],
  ['be', 'bescheißen beschissen bescheiden', 'bescheiden'],
  ['krü', 'Krüppel Krüppelkiefer', 'Krüppelkiefer'],
  ['pfaff', 'Pfaffe Pfaffen Pfaffenhütchen', 'Pfaffenhütchen'],
  ['p', 'Pimmel pissen Pennbruder Pistole Penne', 'Penne Pistole'],
  ['put', 'Putze putzen Putzfrau', 'putzen Putzfrau'],
  ['hu', 'Hure Huren Hurra', 'Hurra'],
  ['', 'Vollidiotin Scheinasylant Klugscheißer Idiotikon hinterfotzig Fickmühle', 'Fickmühle Idiotikon hinterfotzig'],
])('offers no insults for “%s”', async (typed, words, offered) => {
  const { rankDictionaryRows } = await open();
  const rows = words.split(' ').map((word, at): DictionarySearchRow => [foldText(word), word, at, 1]);
  expect(rankDictionaryRows(rows, typed).map((row) => row[1])).toEqual(offered.split(' '));
});
