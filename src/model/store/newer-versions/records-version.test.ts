import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { RECORDS_VERSION } from './records-version';

test('the version is raised with each new field', () => {
  const fields = ['board', 'graph', 'records'].flatMap((folder) => {
    const files = readdirSync(`src/model/${folder}`, { recursive: true, encoding: 'utf8' });
    const sources = files.filter((file) => /(?<!\.test)\.ts$/.test(file));
    const text = sources.map((file) => readFileSync(`src/model/${folder}/${file}`, 'utf8')).join('\n');
    const tables = text.match(/RulesFor<.+?> = \{.*?(\n\}| \};)/gs) ?? [];
    return tables.flatMap((table) => table.match(/\w+(?=: )/g) ?? []);
  });
  const sum = createHash('sha256').update(fields.sort().join()).digest('hex').slice(0, 8);
  expect(fields.length).toBeGreaterThan(300);
  // Has a record got a new field? Then raise RECORDS_VERSION, and write both here. After any other change, only the sum.
  expect({ RECORDS_VERSION, sum }).toEqual({ RECORDS_VERSION: 1, sum: '8c2a8b8a' });
});
