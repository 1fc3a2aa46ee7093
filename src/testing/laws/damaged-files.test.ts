import { expect, test } from 'vitest';
import { ModelError } from '../../base/refuse';
import type { BoardDocument } from '../../model/board/types';
import { boardTreeToGraph } from '../../model/convert/board-tree-to-graph';
import { copyProject } from '../../model/convert/copy-project';
import { readProject } from '../../studio/core/projects/read-project';
import { tidied } from '../../studio/core/projects/tidied';
import { Chance } from '../random-project';
import { checkLists, checkStorage, stored } from './laws';
import { STARTS } from './starts';

// Project files that were damaged by chance. Each is refused with a code, or opens as a project that can be saved.
// `FILES=4000 FILES_FROM=1000 npm run unit -- src/testing/laws/damaged` tries more than `npm test`.

const { FILES = '60', FILES_FROM = '1' } = process.env;

/** What may stand in a file in place of a value. */
const ODD = [null, '', 0, -1, 1e308, 1.5, true, [], {}, [null], 'x'.repeat(5000), '__proto__', '\ud800', '2026-02-30'];

type Place = readonly [holder: Record<string, unknown>, key: string];

function placesIn(value: unknown, found: Place[] = []): readonly Place[] {
  if (typeof value !== 'object' || value === null) return found;
  const holder = value as Place[0];
  for (const key of Object.keys(holder)) {
    found.push([holder, key]);
    placesIn(holder[key], found);
  }
  return found;
}

/** Removes a value, or puts an odd one or one from elsewhere in its place. Returns what it has done. */
function damage(file: unknown, chance: Chance): string {
  const places = placesIn(file);
  const [holder, key] = chance.pick(places);
  const [other, otherKey] = chance.pick(places);
  const next = chance.pick([undefined, chance.pick(ODD), structuredClone(other[otherKey])]);
  const done = `${key}: ${JSON.stringify(holder[key])?.slice(0, 80)} → ${JSON.stringify(next)?.slice(0, 80)}`;
  if (next === undefined) delete holder[key];
  else holder[key] = next;
  return done;
}

/** The project of a file as it opens; nothing when the file is refused. */
async function openFile(file: unknown): Promise<BoardDocument | undefined> {
  try {
    return await tidied(copyProject(await readProject(file)));
  } catch (error) {
    if (error instanceof ModelError) return undefined;
    throw error;
  }
}

test('a damaged file is refused, or opens as a project that can be saved', async () => {
  const files = ['old', 'rich'].map((start) => boardTreeToGraph(STARTS[start]!(new Chance(1))));
  let opened = 0;
  for (let seed = Number(FILES_FROM); seed < Number(FILES_FROM) + Number(FILES); seed += 1) {
    const chance = new Chance(seed);
    const file = structuredClone(chance.pick(files));
    const done = Array.from({ length: 1 + chance.below(3) }, () => damage(file, chance));
    try {
      const project = await openFile(stored(file));
      if (!project) continue;
      opened += 1;
      checkStorage(project, project);
      checkLists(project);
    } catch (error) {
      throw new Error([`file ${seed}`, ...done].join('\n'), { cause: error });
    }
  }
  expect(opened).toBeGreaterThan(0);
});
