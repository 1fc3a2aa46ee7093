import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { chromium } from 'playwright';
import { serveTestBuild } from '../platform/server/serve-test-build';
import type { Measurement } from './measurement';
import { MEASUREMENTS } from './measurements';
import { fullProject } from './projects/full-project';

const RUNS = 7;
/** On less dense screens the browser paints texts in other ways and divides a page into many more layers. */
const PHONE = { viewport: { width: 412, height: 900 }, deviceScaleFactor: 2.5 };
const NAME_WIDTH = 45;
const LAST_RUN = '.cache/bench.json';

/** Runs all measurements whose name contains the word, and compares them with their targets and the previous run. */
export async function bench(word = ''): Promise<void> {
  const { address, close } = await serveTestBuild();
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const before = lastMedians();
  const medians = { ...before };
  const missed: string[] = [];

  const measure = async (
    name: string,
    run: Measurement['run'],
    { target = Number.POSITIVE_INFINITY, unit = 'ms' }: { target?: number; unit?: string } = {},
  ): Promise<number> => {
    const times: number[] = [];
    for (let count = 0; count < RUNS; count++) {
      const context = await browser.newContext({ baseURL: address, ...PHONE, locale: 'de-DE' });
      times.push(...[await run(() => context.newPage())].flat());
      await context.close();
    }
    const { median, line, isMissed } = judge(name, times, { target, unit, before: before[name] });
    console.log(line);
    if (isMissed) missed.push(line);
    medians[name] = median;
    return median;
  };

  for (const measurement of MEASUREMENTS.filter(({ name }) => name.includes(word))) {
    const { name } = measurement;
    if ('run' in measurement) {
      await measure(name, measurement.run, measurement);
      continue;
    }
    const [tenth, full] = [fullProject(0.1), fullProject(1)];
    const small = await measure(`${name}, a tenth`, (newPage) => measurement.runOn(tenth, newPage, 0.1));
    const large = await measure(name, (newPage) => measurement.runOn(full, newPage, 1), measurement);
    console.log(`${' '.repeat(NAME_WIDTH)} ${(large / small).toFixed(1)} times a tenth`);
  }
  if (missed.length > 0) console.log(`\nOver their targets:\n${missed.join('\n')}`);
  mkdirSync('.cache', { recursive: true });
  writeFileSync(LAST_RUN, JSON.stringify(medians, null, 2));
  await browser.close();
  await close();
}

interface Wanted {
  target: number;
  unit: string;
  /** The median of the previous run. */
  before: number | undefined;
}

function judge(name: string, times: number[], { target, unit, before }: Wanted) {
  times.sort((a, b) => a - b);
  const median = times[Math.floor(times.length / 2)]!;
  const most = times[Math.floor((times.length - 1) * 0.95)]!;
  const isMissed = most > target;
  const [middle, nearlyAll, worst] = [median, most, times.at(-1)!].map((time) =>
    `${time.toFixed(1)} ${unit}`.padStart(10),
  );
  const wanted = Number.isFinite(target) ? `${isMissed ? '✗' : '✓'} ${target} ${unit}`.padEnd(11) : ' '.repeat(11);
  const change = before
    ? `${median < before ? '' : '+'}${Math.round((median / before - 1) * 100)} % since the last run`
    : '';
  const line = `${name.padEnd(NAME_WIDTH)} median ${middle}   95 % ${nearlyAll} ${wanted} worst ${worst}   ${change}`;
  return { median, line, isMissed };
}

function lastMedians(): Record<string, number> {
  try {
    return JSON.parse(readFileSync(LAST_RUN, 'utf8'));
  } catch {
    return {};
  }
}
