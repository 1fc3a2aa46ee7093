import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { vi } from 'vitest';

/** Answers requests for the dictionary's files from a folder, for tests in Node. Returns the requested names. */
export function serveDictionaryFolder(folder: string): string[] {
  const requested: string[] = [];
  vi.stubGlobal('fetch', async (address: string) => {
    const name = address.replace('/plexa/dictra/de-0.2/', '');
    requested.push(name);
    const file = join(folder, name);
    return existsSync(file) ? new Response(readFileSync(file)) : new Response('', { status: 404 });
  });
  return requested;
}
