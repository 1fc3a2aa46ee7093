import { build, preview } from 'vite';

/** Builds the app with the page of all pieces and serves it on a port of its own, so that the app may run meanwhile. */
export default async function serveBuild(): Promise<() => Promise<void>> {
  const settings = { mode: 'test', logLevel: 'warn' } as const;
  await build(settings);
  const server = await preview({ ...settings, preview: { port: 0, strictPort: false } });
  process.env.KORVO_TEST_ADDRESS = server.resolvedUrls?.local[0];
  return () => server.close();
}
