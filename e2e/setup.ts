import { serveTestBuild } from '../platform/server/serve-test-build.ts';

export default async function setup(): Promise<() => Promise<void>> {
  const { address, close } = await serveTestBuild();
  process.env.KORVO_TEST_ADDRESS = address;
  return close;
}
