import { readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { MAPLINE_FIELD_TYPES } from '../../../content/categories/mapline-names';
import { AUTHORED_FUNCTION_MODELS } from '../../../content/concepts/function-models';
import { METAMODEL_CONCEPTS } from '../../../content/concepts/metamodel-concepts';
import { DEFAULT_ORDER_DESIGNS } from '../../records/map/order-design';

const accepted = vi.hoisted((): (readonly unknown[])[] => []);

/** Notes each list of words of which a stored field can have one. */
vi.mock('../../../base/checks', async (original) => {
  const checks = await original<typeof import('../../../base/checks')>();
  const oneOf = <T>(words: readonly T[]) => {
    accepted.push(words);
    return checks.oneOf(words);
  };
  return { ...checks, oneOf };
});

const VALIDATORS = import.meta.glob(['../../{board,graph,records}/**/*.ts', '!**/*.test.ts']);

test('no stored field gets new words, with which former versions of the app couldn’t open the project', async () => {
  await Promise.all(Object.values(VALIDATORS).map((load) => load()));
  const definitions = [AUTHORED_FUNCTION_MODELS, METAMODEL_CONCEPTS].map((table) => table.map(({ id }) => id));
  const tables = [MAPLINE_FIELD_TYPES, DEFAULT_ORDER_DESIGNS].map(Object.keys);
  const lists = [...accepted, ...definitions, ...tables].map((words) => words.join(' '));
  // Is a word new? Former versions can't open projects that contain it. Store it in a new field, which they keep as it is.
  // Is one missing? Then this version can't open the projects that have it.
  // Only when neither can happen, as with a list that is never stored, write the line into the file.
  const known = readFileSync('src/model/store/newer-versions/stored-words.txt', 'utf8').trimEnd().split('\n');
  expect([...new Set(lists)].sort()).toEqual(known);
});
