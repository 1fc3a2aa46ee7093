import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, preview } from 'vite';

const outDir = '.cache/test-build';

/**
 * Serves the production build together with the page of all pieces, on its own port, so that the app can run at the
 * same time.
 */
export async function serveTestBuild(): Promise<{ address: string; close(): Promise<void> }> {
  // Vite sets the development mode when it loads this file, which would build a larger and slower app.
  process.env.NODE_ENV = 'production';
  const data = mkdtempSync(join(tmpdir(), 'korvo-data-'));
  process.env.KORVO_DATA = data;
  process.env.KORVO_DICTIONARY = '';
  await build({ logLevel: 'warn', build: { outDir } });
  await build({ logLevel: 'warn', mode: 'pieces', build: { outDir, emptyOutDir: false, copyPublicDir: false } });
  const server = await preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0, strictPort: false } });
  return {
    address: server.resolvedUrls!.local[0]!,
    async close() {
      await server.close();
      rmSync(data, { recursive: true, force: true });
    },
  };
}
