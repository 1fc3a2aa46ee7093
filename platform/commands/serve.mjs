import { ROOT } from './tools.mjs';

/** Serves the built app, until the process that has started this one ends. */
process.once('disconnect', () => process.exit());
const { preview } = await import('vite');
await preview({ root: ROOT, mode: process.argv[2], logLevel: 'warn' });
process.send('ready');
