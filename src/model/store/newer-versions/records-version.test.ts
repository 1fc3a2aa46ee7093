import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { RECORDS_VERSION } from './records-version';

/** The source of these folders, without their tests. */
const sourceOf = (...folders: readonly string[]): string =>
  folders
    .flatMap((folder) => readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`))
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .map((file) => readFileSync(file, 'utf8'))
    .join('\n');

const sumOf = (words: readonly string[]): string => createHash('sha256').update(words.join()).digest('hex').slice(0, 8);

const RECORDS = sourceOf('src/model/graph', 'src/model/records');

test('the version is raised with each new field', () => {
  const text = readFileSync('src/model/board/types.ts', 'utf8') + RECORDS;
  const records = text.match(/^(export )?interface .*?^}/gms) ?? [];
  const fields = records.flatMap((record) => record.match(/(?<=^ {2})\w+(?=\??: )/gm) ?? []);
  const sum = sumOf(fields.sort());
  expect(fields.length).toBeGreaterThan(700);
  // Has a record got a new field? Then raise RECORDS_VERSION, and write both here. After any other change, only the sum.
  expect({ RECORDS_VERSION, sum }).toEqual({ RECORDS_VERSION: 2, sum: '82a0f6cc' });
});

test('no field gets new values: earlier versions refuse projects that have them', () => {
  const vocabulary =
    sourceOf('src/content/categories', 'src/content/concepts', 'src/content/vocabulary', 'src/base') + RECORDS;
  const names = new Set(Array.from(RECORDS.matchAll(/(?:oneOf\(|integerIn\(0, )([A-Z_]{3,})\b/g), ([, name]) => name!));
  const lists = Array.from(names, (name) => new RegExp(`const ${name}\\b.*?= \\[(.*?)\\]`, 's').exec(vocabulary)?.[1]);
  const values = lists.flatMap((list) => list?.match(/'[^']+'/g) ?? []);
  expect(values.length).toBeGreaterThan(100);
  // Has a list of words got a new one that can be stored? Store it in a new field instead, then write the sum here.
  expect(sumOf(values.sort())).toBe('042ad0e0');
});
