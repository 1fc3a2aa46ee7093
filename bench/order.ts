import { buildOrderBoard } from '../src/model/order-table/order-board';
import { placeOnOrderTable } from '../src/model/order-table/placements';
import { parseElementKey } from '../src/model/records/element-ref';
import { FRAME, type Measurement } from './measurement';
import { tableProject } from './projects/table-project';

const MOVES = 50;

/** Moves one tile after the other. Returns the times for each move and each new table. */
function moveTiles(): { moves: number[]; tables: number[] } {
  let root = tableProject();
  const tiles = [...buildOrderBoard(root).nodes.keys()].map(parseElementKey);
  const times = { moves: [] as number[], tables: [] as number[] };
  for (const tile of tiles.slice(0, MOVES)) {
    const start = performance.now();
    root = placeOnOrderTable(root, tile, undefined, { x: 0.3, y: 0.6, page: 5 });
    const moved = performance.now();
    buildOrderBoard(root);
    times.moves.push(moved - start);
    times.tables.push(performance.now() - moved);
  }
  return times;
}

export const ORDER_MEASUREMENTS: readonly Measurement[] = [
  { name: 'moving one of 200 tiles', target: FRAME, run: async () => moveTiles().moves },
  { name: 'the order table after a moved tile', target: FRAME, run: async () => moveTiles().tables },
];
