import { afterEach, expect, test, vi } from 'vitest';
import { generateId } from './ids';

afterEach(() => vi.unstubAllGlobals());

test.each(['randomUUID', 'getRandomValues'])('ids are UUIDs of version 4 where only %s exists', (source) => {
  vi.stubGlobal('crypto', { [source]: crypto[source as 'randomUUID'].bind(crypto) });
  const ids = new Set(Array.from({ length: 50 }, generateId));
  expect(ids.size).toBe(50);
  for (const id of ids) expect(id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
});
