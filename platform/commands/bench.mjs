import { join } from 'node:path';
import { needBrowser } from './browser.mjs';
import { installPackages, ROOT } from './tools.mjs';

/** npm run bench, or npm run bench -- start for measurements with that word in their names. */
installPackages();
process.env.CHROMIUM = needBrowser();
const { runnerImport } = await import('vite');
const { module } = await runnerImport(join(ROOT, 'bench/bench.ts'));
await module.bench(process.argv[3]);
