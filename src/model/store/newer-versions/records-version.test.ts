import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { RECORDS_VERSION } from './records-version';

test('the version is raised with each new field', () => {
  const files = ['graph', 'records'].flatMap((folder) =>
    readdirSync(`src/model/${folder}`, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`),
  );
  const sources = ['board/types.ts', ...files].filter((file) => /(?<!\.test)\.ts$/.test(file));
  const text = sources.map((file) => readFileSync(`src/model/${file}`, 'utf8')).join('\n');
  const records = text.match(/^(export )?interface .*?^}/gms) ?? [];
  const fields = records.flatMap((record) => record.match(/(?<=^ {2})\w+(?=\??: )/gm) ?? []);
  const sum = createHash('sha256').update(fields.sort().join()).digest('hex').slice(0, 8);
  expect(fields.length).toBeGreaterThan(700);
  // Has a record got a new field? Then raise RECORDS_VERSION, and write both here. After any other change, only the sum.
  expect({ RECORDS_VERSION, sum }).toEqual({ RECORDS_VERSION: 3, sum: '605e2149' });
});
