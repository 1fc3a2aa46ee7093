/*
 * Builds a project for benchmarks by putting elements of the full project on the main order table
 * and linking them. Elements outside submaps are thinned out evenly, then split into tiles and
 * folder members. A single edit writes the placements, relations and folders, and its root is
 * returned.
 */
import type { BoardDocument } from '../src/model/board/types';
import { editRoot } from '../src/model/operations/edit-root';
import { elementEntries } from '../src/model/operations/element-index';
import { slotPoint } from '../src/model/order/slots';
import type { ElementRef } from '../src/model/records/element-ref';
import type { ElementRelation } from '../src/model/records/element-relation';
import type { FunctionalRecord } from '../src/model/records/functional-record';
import { fullProject } from './full-project';

const TILES = 200;
const LINKS = 300;
const FOLDERS = 20;
const MEMBERS = 10;

const relatedTo = (target: ElementRef): ElementRelation => ({
  type: 'related',
  target,
  origin: 'user',
  confirmed: true,
});

/** A project of full size whose main order table is 23 pages wide, with folders and with lines between the tiles. */
export function tableProject(): BoardDocument {
  const project = fullProject(1);
  const elements = elementEntries(project).filter(({ node }) => !node.submapId);
  // At least 400 such elements are needed: with fewer, this is 0, at % 0 is NaN and nothing is
  // picked. With 1000 it is 2, which picks 500.
  const every = Math.floor(elements.length / (TILES + FOLDERS * MEMBERS));
  const onTable = elements.filter((_, at) => at % every === 0);
  const tiles = onTable.slice(0, TILES);
  const members = onTable.slice(TILES, TILES + FOLDERS * MEMBERS).map(({ ref }) => ref);

  return editRoot(project, ({ records }) => {
    const change = (ref: ElementRef, changes: FunctionalRecord) =>
      records.set(ref, { ...records.get(ref), ...changes });
    for (const [at, { ref, record }] of tiles.entries()) {
      // Spreads 300 links over 200 tiles without rounding loss: even positions get 1, odd ones 2.
      const count = Math.floor(((at + 1) * LINKS) / TILES) - Math.floor((at * LINKS) / TILES);
      // Tile 1 links to tiles 2 and 9; the remainder takes tile 199 round to 0 and 7.
      const targets = Array.from({ length: count }, (_, step) => tiles[(at + 1 + step * 7) % TILES]!.ref);
      change(ref, {
        orderPlacements: [{ parent: null, level: 1, ...slotPoint(at) }],
        element: { ...record.element!, relations: targets.map(relatedTo) },
      });
    }
    for (let folder = 0; folder < FOLDERS; folder++) {
      const held = members.slice(folder * MEMBERS, (folder + 1) * MEMBERS);
      // Tiles 0, 10, 20 and so on become folders.
      change(tiles[folder * 10]!.ref, {
        orderFolder: { work: null },
        orderFolderViews: [{ work: null, members: held, excluded: [] }],
      });
    }
    for (const [at, ref] of members.entries()) {
      change(ref, { orderPlacements: [{ parent: null, level: 1, ...slotPoint(at) }] });
    }
  }).root;
}
