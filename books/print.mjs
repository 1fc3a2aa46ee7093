import { existsSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { installPackages, npm } from '../platform/commands/tools.mjs';

/**
 * Prints the books whose manuscripts have changed: node books/print.mjs [--only key] [--draft folder]
 * A draft shows a book that isn't finished: its PDF and its text go into the folder, whatever is still wrong with it.
 */
const { values } = parseArgs({ options: { only: { type: 'string' }, draft: { type: 'string' } } });

installPackages();
// Only printing needs these tools, so that nobody else waits for them.
if (!existsSync(new URL('node_modules', import.meta.url))) npm(['install', '--prefix', 'books', '--no-package-lock']);
const { printAll } = await import('./press/print-all.mjs');
process.exitCode = (await printAll(values)) ? 0 : 1;
