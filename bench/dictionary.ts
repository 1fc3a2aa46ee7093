import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import type { Page } from 'playwright';
import { writeExtraction } from './dictionary-extraction';
import type { Measurement, NewPage } from './measurement';

/** Kept between runs, since building it takes minutes. Remove it to measure the build again. */
const FOLDER = resolve('.cache/bench-dictionary');
const DATA_SET = join(FOLDER, 'set');
const FIGURES = join(FOLDER, 'figures.json');
const SLOWED = 4;

interface Figures {
  seconds: number;
  megabytes: number;
}

/** Builds a dictionary of full size, with the command that people use. */
async function buildOnce(): Promise<Figures> {
  if (existsSync(FIGURES)) return JSON.parse(readFileSync(FIGURES, 'utf8'));
  mkdirSync(FOLDER, { recursive: true });
  const source = join(FOLDER, 'extraction.jsonl');
  if (!existsSync(source)) await writeExtraction(source);
  const reportMemory = "process.on('exit',()=>console.log('memory',process.resourceUsage().maxRSS))";
  const start = performance.now();
  const { status, stdout, stderr } = spawnSync(
    process.execPath,
    [
      '--import',
      `data:text/javascript,${reportMemory}`,
      'platform/commands/run.mjs',
      'dictionary',
      source,
      '--out',
      DATA_SET,
    ],
    { encoding: 'utf8' },
  );
  if (status !== 0) throw new Error(stderr);
  const seconds = (performance.now() - start) / 1000;
  const megabytes = Number(/memory (\d+)/.exec(stdout)![1]) / 1024;
  writeFileSync(FIGURES, JSON.stringify({ seconds, megabytes }));
  return { seconds, megabytes };
}

/** A page that reads the full dictionary and is as slow as a phone. */
async function withFullDictionary<T>(newPage: NewPage, measure: (page: Page) => Promise<T>): Promise<T> {
  await buildOnce();
  process.env.KORVO_DICTIONARY = DATA_SET;
  try {
    const page = await newPage();
    await page.goto('/bench/project.html');
    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
    return await measure(page);
  } finally {
    process.env.KORVO_DICTIONARY = '';
  }
}

/** The times of searches, one after the other. */
const timeSearches = (page: Page, words: readonly string[]) =>
  page.evaluate(async (queries) => {
    const times: number[] = [];
    for (const query of queries) {
      const start = performance.now();
      await window.projectPage.searchDictionary(query);
      times.push(performance.now() - start);
    }
    return times;
  }, words);

const timeEntries = (page: Page, ids: readonly number[]) =>
  page.evaluate(async (numbers) => {
    const times: number[] = [];
    for (const id of numbers) {
      const start = performance.now();
      await window.projectPage.loadDictionaryEntry(id);
      times.push(performance.now() - start);
    }
    return times;
  }, ids);

const WORDS = ['Haus', 'Garten', 'Verein', 'Auto', 'Schule', 'Gericht', 'Zeitung', 'Apfel', 'Stadt', 'Brücke'];
const LETTERS = 'abcdefghijklmnoprstuvwz';

async function heapOf(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize / 2 ** 20;
}

export const DICTIONARY_MEASUREMENTS: readonly Measurement[] = [
  { name: 'full dictionary, build', target: 300, unit: 's', run: async () => (await buildOnce()).seconds },
  {
    name: 'full dictionary, memory of the build',
    target: 1500,
    unit: 'MB',
    run: async () => (await buildOnce()).megabytes,
  },
  {
    name: 'full dictionary, index',
    target: 3,
    unit: 'MB',
    run: async () => {
      await buildOnce();
      return statSync(join(DATA_SET, 'index.json')).size / 1e6;
    },
  },
  {
    name: 'full dictionary, first search',
    target: 800,
    run: (newPage) => withFullDictionary(newPage, (page) => timeSearches(page, ['Wasser'])),
  },
  {
    name: 'full dictionary, later searches',
    target: 150,
    run: (newPage) =>
      withFullDictionary(newPage, async (page) => (await timeSearches(page, ['Wasser', ...WORDS])).slice(1)),
  },
  {
    name: 'full dictionary, an entry',
    target: 150,
    run: (newPage) =>
      withFullDictionary(newPage, async (page) => {
        await timeSearches(page, ['Wasser']);
        return timeEntries(page, [5000, 100_000, 500_000, 900_000]);
      }),
  },
  {
    name: 'full dictionary, heap after 200 searches',
    target: 40,
    unit: 'MB',
    run: (newPage) =>
      withFullDictionary(newPage, async (page) => {
        const before = await heapOf(page);
        const queries = Array.from({ length: 200 }, (_, at) => {
          const [first, second, third] = [at, at * 5 + 4, at * 3].map((place) => LETTERS[place % LETTERS.length]);
          return `${first}${second}${third}`;
        });
        await timeSearches(page, queries);
        return (await heapOf(page)) - before;
      }),
  },
];
