import { build, preview } from 'vite';

const outDir = '.cache/test-build';

/** Serves the app as it ships, with the page of all pieces beside it, on a port of its own: the app may run meanwhile. */
export async function serveTestBuild(): Promise<{ address: string; close(): Promise<void> }> {
  // Whoever loads this file through Vite works in development, which would build a larger and slower app.
  process.env.NODE_ENV = 'production';
  await build({ logLevel: 'warn', build: { outDir } });
  await build({ logLevel: 'warn', mode: 'pieces', build: { outDir, emptyOutDir: false, copyPublicDir: false } });
  const server = await preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0, strictPort: false } });
  return { address: server.resolvedUrls!.local[0]!, close: () => server.close() };
}
