import { DAY_LENGTH, localTime, utcText } from '../../src/base/dates';
import { mapBoards } from '../../src/model/board/all-boards/map-boards';
import type { BoardDocument, BoardNode } from '../../src/model/board/types';
import { fullProject } from './full-project';

/** Ten years. */
const DAYS = 3652;
const FIRST_DAY = Date.UTC(2021, 0, 1);
const BUSY_HOUR = '2026-06-15T09';
const IN_BUSY_HOUR = 60;

/**
 * A project with the maximum number of elements, all dated: several on most days, and 60 within one hour. Without
 * files.
 */
export function datedProject(): BoardDocument {
  let count = 0;
  const dated = ({ assetId, ...node }: BoardNode): BoardNode => {
    const { day, clock } = dateAt(count);
    count += 1;
    const kind = assetId ? 'note' : node.kind;
    return { ...node, kind, assetId: '', start: day, moment: utcText(localTime(day, clock)) };
  };
  return mapBoards(fullProject(1), (board) => ({ ...board, nodes: board.nodes.map(dated), assets: {}, strokes: [] }));
}

function dateAt(count: number): { day: string; clock: string } {
  if (count < IN_BUSY_HOUR) {
    const [day, hour] = BUSY_HOUR.split('T') as [string, string];
    return { day, clock: `${hour}:${String(count).padStart(2, '0')}` };
  }
  // Three on about every third day, at usual times of day.
  const day = Math.floor((count / 3) * 2.7) % DAYS;
  const clock = `${String(8 + (count % 3) * 4).padStart(2, '0')}:${count % 2 ? '30' : '00'}`;
  return { day: utcText(FIRST_DAY + day * DAY_LENGTH).slice(0, 10), clock };
}
