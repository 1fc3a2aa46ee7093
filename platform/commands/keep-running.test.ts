import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, it, vi } from 'vitest';
import { keepRunning } from './keep-running.mjs';

const folder = mkdtempSync(join(tmpdir(), 'korvo-running-'));
afterAll(() => rmSync(folder, { recursive: true }));

/** Each run writes a letter and ends in the next of the given ways. */
async function run(...ends: string[]) {
  const [file, runs] = [join(folder, 'program.mjs'), join(folder, 'runs')];
  writeFileSync(runs, '');
  writeFileSync(
    file,
    `import { appendFileSync, readFileSync } from 'node:fs';
    const runs = ${JSON.stringify(runs)};
    appendFileSync(runs, 'x');
    const ready = () => new Promise((done) => process.send('ready', done));
    const ends = [${ends.map((end) => `async () => { ${end} }`)}];
    await ends[readFileSync(runs, 'utf8').length - 1]();
    await new Promise((done) => setTimeout(done, 10_000));`,
  );
  const onReady = vi.fn();
  const code = await keepRunning(file, [], onReady);
  return { code, runs: readFileSync(runs, 'utf8').length, ready: onReady.mock.calls.length };
}

// Windows has no signals: a program that somebody ends there looks like one that fails.
it.skipIf(process.platform === 'win32')(
  'starts a program anew when it dies of itself, and not when somebody ends it',
  async () => {
    const told = vi.spyOn(console, 'error').mockReturnValue();
    const kill = (signal: string) => `await ready(); process.kill(process.pid, '${signal}')`;
    expect(await run(kill('SIGABRT'), 'await ready(); process.exit(1)', kill('SIGTERM'))).toEqual({
      code: 0,
      runs: 3,
      ready: 1,
    });
    expect(told.mock.calls.join()).toMatch(/SIGABRT.*code 1/s);
    expect(await run('process.exit(1)')).toEqual({ code: 1, runs: 1, ready: 0 });
  },
);
