import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, it } from 'vitest';
import { answering } from './local-server';
import * as site from './site';
import { prepareTestData } from './test-client';

prepareTestData();

it('says that a body is too large, instead of closing the connection', async () => {
  const answer = answering(async () => site);
  const server = createServer((request, response) => answer(request, response, () => response.end()));
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/api/korvo/search`;
  for (let count = 0; count < 5; count += 1) {
    const response = await fetch(address, { method: 'POST', body: 'a'.repeat(4_000_000) });
    expect([response.status, await response.json()]).toEqual([413, { error: 'size' }]);
  }
  server.close();
});
