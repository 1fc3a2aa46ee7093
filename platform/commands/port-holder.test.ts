import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { expect, it } from 'vitest';
import { isPortFree, portHolder } from './port-holder.mjs';

it('tells whether a port is free, and who holds it', async () => {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  expect(await isPortFree('127.0.0.1', port)).toBe(false);
  if (process.platform !== 'win32') expect(portHolder(port)).toContain(`process ${process.pid}: `);

  server.close();
  await once(server, 'close');
  expect(await isPortFree('127.0.0.1', port)).toBe(true);
  expect(portHolder(port)).toBeUndefined();
});
