import { rmSync } from 'node:fs';
import { build, preview } from 'vite';

const outDir = '.cache/test-build';
const data = '.cache/test-data';

/**
 * Serves the production build together with the page of all pieces, on its own port, so that the app can run at the
 * same time.
 */
export async function serveTestBuild(): Promise<{ address: string; close(): Promise<void> }> {
  // Not removed at the end: the database is open until this process ends, and Windows removes no open files.
  rmSync(data, { recursive: true, force: true });
  process.env.KORVO_DATA = data;
  process.env.KORVO_DICTIONARY = '';
  await build({ logLevel: 'warn', build: { outDir } });
  await build({ logLevel: 'warn', mode: 'pieces', build: { outDir, emptyOutDir: false, copyPublicDir: false } });
  const server = await preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0, strictPort: false } });
  return { address: server.resolvedUrls!.local[0]!, close: () => server.close() };
}
