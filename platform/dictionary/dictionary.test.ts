import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AUTHORED_FUNCTION_MODELS } from '../../src/content/concepts/function-models';
import { METAMODEL_CONCEPTS } from '../../src/content/concepts/metamodel-concepts';
import { LIBRARY_TOPIC_WORDS } from '../../src/content/library/volumes';
import type { DictionaryIndex } from '../../src/shell/dictionary/data-set';
import { serveDictionaryFolder } from '../../src/testing/dictionary-server';
import { filesBelow } from '../files-below';
import { buildFullDictionary } from './full-set';
import { parseOwnWords, readOwnWords } from './own-words';
import { smallDictionaryEntries } from './small-set';
import { DataSetWriter, type NewEntry } from './write-data-set';

const ROOT = fileURLToPath(new URL('../../', import.meta.url));
const WORDS = join(ROOT, 'platform/dictionary/words');
let folder = '';

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'dictionary-'));
  vi.resetModules();
});
afterEach(() => {
  rmSync(folder, { recursive: true, force: true });
  vi.unstubAllGlobals();
});

/** The app's own search and entries, with nothing loaded yet. */
async function openDictionary(from: string) {
  const requested = serveDictionaryFolder(from);
  const { searchDictionary } = await import('../../src/shell/dictionary/search');
  const { loadDictionaryEntry } = await import('../../src/shell/dictionary/entries');
  return { requested, searchDictionary, loadDictionaryEntry };
}

function write(entries: Iterable<NewEntry>, leafSize: number): string {
  const writer = new DataSetWriter(join(folder, 'set'), { firstWords: ['Ordnung', 'Weg'], leafSize });
  for (const entry of entries) writer.add(entry);
  writer.finish({} as never);
  return writer.folder;
}

const noun = (word: string, forms: string[] = [], senses: [string, string][] = []): NewEntry => ({
  word,
  pos: 'noun',
  senses,
  forms,
});

it('finds every form of every word, however small the search files are', async () => {
  const wanted = /^(ab|an|Haus|Vater|gehen|anfangen|gut|Bank|Ordnung)$/;
  const entries = [...smallDictionaryEntries(ROOT)].filter(({ word }, index) => wanted.test(word) || index % 150 === 0);
  entries.push(noun('ab'), noun('an'), noun('🜨', ['🜨🜨']), noun('Å'), noun('__proto__'), noun('Straße'));
  const { requested, searchDictionary, loadDictionaryEntry } = await openDictionary(write(entries, 5));

  const missing: string[] = [];
  for (const { word, pos, forms } of entries) {
    for (const form of new Set([word, ...forms])) {
      const found = await searchDictionary(form, 48);
      const rows = await Promise.all(found.map(([, , id]) => loadDictionaryEntry(id)));
      if (!rows.some((row) => row[1] === word && row[2] === pos)) missing.push(`${form} → ${word}`);
    }
  }
  expect(missing).toEqual([]);

  expect((await searchDictionary('vater'))[0]?.slice(1)).toEqual(['Vater', expect.any(Number), 1]);
  expect((await searchDictionary('vaeter'))[0]?.[1]).toBe('Vater');
  const before = requested.length;
  await searchDictionary('anfing');
  expect(requested.length - before).toBeLessThanOrEqual(1);
});

it('gives the first words the first numbers and lists all files with their sizes', async () => {
  const set = write(
    [noun('Haus'), noun('Weg', ['Wege'], [['Eine Strecke.', '']]), { ...noun('Ordnung'), pos: 'verb' }],
    9,
  );
  const { loadDictionaryEntry } = await openDictionary(set);
  expect(await loadDictionaryEntry(1)).toEqual([1, 'Ordnung', 'noun', []]);
  expect(await loadDictionaryEntry(2)).toEqual([2, 'Weg', 'noun', [['Eine Strecke.', '']]]);
  await expect(loadDictionaryEntry(5)).rejects.toThrow('dictra-entry');

  const index: DictionaryIndex = JSON.parse(readFileSync(join(set, 'index.json'), 'utf8'));
  expect(Object.keys(index.files!).sort()).toEqual(filesBelow(set).filter((name) => name !== 'index.json'));
});

it('keeps entries of many chunks apart', async () => {
  const words = Array.from({ length: 2100 }, (_, index) => noun(`Wort${index}`));
  const { loadDictionaryEntry } = await openDictionary(write(words, 6000));
  for (const id of [3, 1023, 1024, 2047, 2048, 2102]) {
    expect(await loadDictionaryEntry(id)).toEqual([id, `Wort${id - 3}`, 'noun', []]);
  }
});

const line = (fields: object) => JSON.stringify({ lang_code: 'de', lang: 'Deutsch', ...fields });

const ROCK = line({
  word: 'Rock',
  pos: 'noun',
  senses: [{ glosses: ['Musik', 'populäre'], raw_tags: ['Musik'] }, { raw_tags: ['veraltet'] }],
  forms: [
    { form: 'Röcke!' },
    { form: 'haben', tags: ['auxiliary'] },
    { form: '—' },
    { form: 'des großen Rocks', source: 'Flexion:Rock' },
  ],
});

it('reads an extraction and skips what is broken or foreign', async () => {
  const file = join(folder, 'extraction.jsonl.gz');
  const english = '{"word":"rock","lang_code":"en","lang":"Englisch"}';
  writeFileSync(
    file,
    gzipSync([ROCK, '{"word":"Bro', english, line({ word: 'ach\u2028so', pos: 'soft' }), ''].join('\n')),
  );
  const sentences: string[] = [];
  await buildFullDictionary(file, join(folder, 'full'), { report: (sentence) => sentences.push(sentence) });
  expect(sentences).toContain('1 broken line was skipped.');

  const { searchDictionary, loadDictionaryEntry } = await openDictionary(join(folder, 'full'));
  const [row] = await searchDictionary('röcke');
  expect(row?.[1]).toBe('Röcke');
  expect(await loadDictionaryEntry(row![2])).toEqual([row![2], 'Rock', 'noun', [['Musik; populäre', 'Musik']]]);
  expect((await loadDictionaryEntry((await searchDictionary('ach'))[0]![2]))[2]).toBe('unknown');
  for (const form of ['haben', 'des großen']) expect(await searchDictionary(form)).toEqual([]);
});

it('leaves out records of mere forms when there are too many', async () => {
  const file = join(folder, 'extraction.jsonl');
  const words = [line({ word: 'ging', tags: ['form-of'] }), line({ word: 'lief', tags: ['form-of'] }), ROCK];
  writeFileSync(file, `${words.join('\n')}\n`);
  const mostEntries = LIBRARY_TOPIC_WORDS.length + 2;
  const sentences: string[] = [];
  const report = (sentence: string) => sentences.push(sentence);
  await buildFullDictionary(file, join(folder, 'full'), { mostEntries, report });
  expect(sentences).toContain(`1 entries were left out: the app has room for ${mostEntries}.`);
  const { searchDictionary } = await openDictionary(join(folder, 'full'));
  const found = await Promise.all(['Rock', 'ging', 'lief'].map((word) => searchDictionary(word)));
  expect(found.map((rows) => rows.length)).toEqual([1, 1, 0]);
});

it.each([
  ['is cut off', `${ROCK}\n${ROCK.slice(0, 50)}`],
  ['is cut off', gzipSync(`${ROCK}\n`.repeat(50)).subarray(0, 150)],
  ['has no German records', '{"word":"rock"}\n'],
  ['There is no file', undefined],
])('keeps the earlier dictionary when the source %s', async (sentence, content) => {
  const file = join(folder, 'extraction');
  if (content !== undefined) writeFileSync(file, content);
  const target = join(folder, 'full');
  mkdirSync(target);
  writeFileSync(join(target, 'index.json'), 'earlier');
  await expect(buildFullDictionary(file, target)).rejects.toMatchObject({
    sentence: expect.stringContaining(sentence),
  });
  expect(readFileSync(join(target, 'index.json'), 'utf8')).toBe('earlier');
  expect(readdirSync(folder).filter((name) => name.includes('.new-'))).toEqual([]);
});

it('has a meaning for the topics of the library and for all concepts, and no word twice', () => {
  const entries = readOwnWords(WORDS);
  const names = entries.map(({ word, pos }) => `${word} (${pos})`);
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([]);
  const concepts = [
    ...AUTHORED_FUNCTION_MODELS.map(({ title }) => title[0]),
    ...METAMODEL_CONCEPTS.map(({ title }) => title[0]),
  ];
  const nouns = new Set(entries.filter(({ pos }) => pos === 'noun').map(({ word }) => word));
  expect([...LIBRARY_TOPIC_WORDS, ...concepts].filter((word) => !nouns.has(word))).toEqual([]);
});

it('refuses lines of our own words that it can’t read', () => {
  expect(() => parseOwnWords('[noun]\nHaus\n', 'home.txt')).toThrow('home.txt, line 2');
  expect(() => parseOwnWords('Haus: Ein Gebäude.', 'home.txt')).toThrow('home.txt, line 1');
});
