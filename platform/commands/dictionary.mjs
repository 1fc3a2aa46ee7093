import { resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { failure, installPackages, ROOT } from './tools.mjs';

/** Builds the full dictionary: npm run dictionary -- <file> [--out <folder>]. */
const usage = 'Name the file with the raw data of Wiktextract: npm run dictionary -- <file> [--out <folder>]';
let args;
try {
  args = parseArgs({ args: process.argv.slice(3), allowPositionals: true, options: { out: { type: 'string' } } });
} catch {
  throw failure(usage);
}
const [file, ...others] = args.positionals;
if (!file || others.length) throw failure(usage);

installPackages();
const { runnerImport } = await import('vite');
const { module } = await runnerImport(resolve(ROOT, 'platform/dictionary/full-set.ts'));
// npm runs scripts in the project's folder; paths are meant from where it was called.
const here = process.env.INIT_CWD ?? process.cwd();
const folder = args.values.out ? resolve(here, args.values.out) : resolve(ROOT, 'dictionary.local');
await module.buildFullDictionary(resolve(here, file), folder, { report: (sentence) => console.log(sentence) });
