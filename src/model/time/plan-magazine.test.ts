import { expect, test } from 'vitest';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { boardOf } from '../../testing/boards';
import { importAtlasVolume } from '../catalogue-import/take-library';
import { datedTimelineEntries } from './dated-entries';
import { planMagazine } from './plan-magazine';

const empty = boardOf('root', []);
const collected = importAtlasVolume(empty, ATLAS_VOLUMES.find(({ key }) => key === 'sittra')!).root;

test.each([
  ['not one of the elements yet', empty],
  ['taken from the library', collected],
])('the magazine shows on the time line where it was planned, and moves there: %s', (_, root) => {
  const planned = planMagazine(root, '2027-03-09T08:15:00.000Z', 'root');
  const moved = planMagazine(planned, '2027-03-10T09:00:00.000Z', 'root');
  const times = [planned, moved].map((board) =>
    datedTimelineEntries(board).map(({ at }) => new Date(at).toISOString()),
  );
  expect(times).toEqual([['2027-03-09T08:15:00.000Z'], ['2027-03-10T09:00:00.000Z']]);
});
