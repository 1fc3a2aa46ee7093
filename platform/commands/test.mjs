import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { needBrowser, needEngine } from './browser.mjs';
import { installPackages, npm, ROOT } from './tools.mjs';

/** Runs all checks, even after one has failed, and prints a summary. */
const reports = join(ROOT, '.cache/test-reports');

installPackages();
let CHROMIUM;
let withoutBrowser = '';
try {
  CHROMIUM = needBrowser();
} catch ({ message }) {
  withoutBrowser = message;
}
for (const engine of CHROMIUM ? ['firefox', 'webkit'] : []) {
  if (!needEngine(engine)) console.log(`This machine can't have ${engine}, so its test is skipped.`);
}
rmSync(reports, { recursive: true, force: true });
mkdirSync(reports, { recursive: true });

const results = [check('types'), check('lint'), vitest('unit')];
if (CHROMIUM) results.push(vitest('browser'), playwright('e2e'));

console.log('');
for (const { name, passed, failed, skipped, seconds } of results) {
  const counts =
    passed + failed > 0 ? `${passed} passed, ${failed} failed${skipped ? `, ${skipped} skipped` : ''}` : '';
  console.log(`${name.padEnd(8)} ${failed ? 'FAILED' : 'ok'}  ${String(seconds).padStart(4)} s  ${counts}`);
}
const sum = (count) => results.reduce((total, result) => total + result[count], 0);
console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
if (withoutBrowser) console.log(`Nothing was tested in a browser. ${withoutBrowser}`);
process.exitCode = sum('failed') || withoutBrowser ? 1 : 0;

/** A check without tests of its own only counts when it fails. */
function check(name) {
  return step(name, [], () => ({ passed: 0, failed: 0, skipped: 0 }));
}

function vitest(name) {
  const file = join(reports, `${name}.json`);
  return step(name, ['--reporter=default', '--reporter=json', `--outputFile.json=${file}`], () => {
    const report = JSON.parse(readFileSync(file, 'utf8'));
    return { passed: report.numPassedTests, failed: report.numFailedTests, skipped: report.numPendingTests };
  });
}

function playwright(name) {
  const file = join(reports, `${name}.json`);
  return step(name, ['--reporter=list,json'], () => {
    const { stats } = JSON.parse(readFileSync(file, 'utf8'));
    return { passed: stats.expected, failed: stats.unexpected, skipped: stats.skipped };
  });
}

/** Runs a script of `package.json`. If it aborts without a failed test, it counts as failed. */
function step(name, args, counts) {
  console.log(`\n── ${name} ──`);
  const start = performance.now();
  const env = { ...process.env, CHROMIUM, PLAYWRIGHT_JSON_OUTPUT_FILE: join(reports, `${name}.json`) };
  const ok = npm(['run', '--silent', name, '--', ...args], env);
  const seconds = Math.round((performance.now() - start) / 1000);
  const result = { name, seconds, passed: 0, failed: 0, skipped: 0 };
  try {
    Object.assign(result, counts());
  } catch {
    result.failed = 1; // It ended before writing its report.
  }
  if (!ok && result.failed === 0) result.failed = 1;
  return result;
}
