import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { chromium } from 'playwright';
import { serveTestBuild } from '../platform/server/serve-test-build';
import { MEASUREMENTS, type Measurement } from './measurements';

const RUNS = 7;
const PHONE = { width: 412, height: 900 };
const LAST_RUN = '.cache/bench.json';

/** Measures everything whose name holds the word, and compares it with the run before. */
export async function bench(word = ''): Promise<void> {
  const { address, close } = await serveTestBuild();
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const medians = lastMedians();
  for (const measurement of MEASUREMENTS.filter(({ name }) => name.includes(word))) {
    const times: number[] = [];
    for (let run = 0; run < RUNS; run++) {
      const context = await browser.newContext({ baseURL: address, viewport: PHONE, locale: 'de-DE' });
      times.push(...[await measurement.run(() => context.newPage())].flat());
      await context.close();
    }
    medians[measurement.name] = report(measurement, times, medians[measurement.name]);
  }
  mkdirSync('.cache', { recursive: true });
  writeFileSync(LAST_RUN, JSON.stringify(medians, null, 2));
  await browser.close();
  await close();
}

function report({ name }: Measurement, times: number[], before?: number): number {
  times.sort((a, b) => a - b);
  const median = times[Math.floor(times.length / 2)]!;
  const change = before
    ? `${median < before ? '' : '+'}${Math.round((median / before - 1) * 100)} % since the last run`
    : '';
  const [middle, worst] = [median, times.at(-1)!].map((time) => `${time.toFixed(1)} ms`.padStart(10));
  console.log(`${name.padEnd(40)} median ${middle}   worst ${worst}   ${change}`);
  return median;
}

function lastMedians(): Record<string, number> {
  try {
    return JSON.parse(readFileSync(LAST_RUN, 'utf8'));
  } catch {
    return {};
  }
}
