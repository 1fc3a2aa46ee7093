/*
 * Lays tiles on the order table of a full project. Elements without a sub-board are picked at even
 * distances and split into tiles and members of folders. One edit then gives them slots, relations
 * and folders, and spreads part of the remaining elements over the same folders.
 */
import type { BoardDocument } from '../../src/model/board/types';
import { editRoot } from '../../src/model/edit/edit-root';
import { elementEntries } from '../../src/model/edit/element-index';
import { slotPoint } from '../../src/model/order-table/slots';
import type { ElementRef } from '../../src/model/records/element-ref';
import type { ElementRelation } from '../../src/model/records/element-relation';
import type { FunctionalRecord } from '../../src/model/records/functional-record';
import { fullProject } from './full-project';

const TILES = 200;
const LINKS = 300;
const FOLDERS = 20;
const MEMBERS = 10;

/** A project of maximum size whose order table has 23 pages, with folders and lines between tiles. */
export function tableProject(): BoardDocument {
  const project = fullProject(1);
  const elements = elementEntries(project).filter(({ node }) => !node.submapId);
  // With 4,000 elements every tenth is picked, which gives 400. Fewer than 400 would make this 0,
  // and nothing would be picked.
  const every = Math.floor(elements.length / (TILES + FOLDERS * MEMBERS));
  const onTable = elements.filter((_, at) => at % every === 0).map(({ ref }) => ref);
  const tiles = onTable.slice(0, TILES);
  const folders = tiles.filter((_, at) => at % (TILES / FOLDERS) === 0);
  const members = onTable.slice(TILES, TILES + FOLDERS * MEMBERS);

  return editRoot(project, ({ records }) => {
    // Merges at the top level only, so whoever changes `element` has to spread the old one.
    const change = (ref: ElementRef, changes: FunctionalRecord) =>
      records.set(ref, { ...records.get(ref), ...changes });
    for (const [at, ref] of [...tiles, ...members].entries()) {
      // Members reuse the slots of the tiles: number 200 gets slot 0 again.
      change(ref, { orderPlacements: [{ parent: null, level: 1, ...slotPoint(at % TILES) }] });
    }
    for (const [at, ref] of tiles.entries()) {
      // The targets lie 1 and 8 tiles ahead, so tile 1 links to 2 and 9, and no tile to itself.
      const relations = Array.from({ length: linksFrom(at) }, (_, step) => tiles[(at + 1 + step * 7) % TILES]!);
      change(ref, { element: { ...records.get(ref)!.element!, relations: relations.map(relatedTo) } });
    }
    for (const [at, ref] of folders.entries()) {
      const held = members.slice(at * MEMBERS, (at + 1) * MEMBERS);
      change(ref, { orderFolder: { work: null }, orderFolderViews: [{ work: null, members: held, excluded: [] }] });
    }
    // Every second of the other elements is in a folder.
    const others = elements.filter((_, at) => at % every !== 0 && at % 2 === 0);
    for (const [at, { ref }] of others.entries()) change(ref, { packageParent: folders[at % FOLDERS]! });
  }).root;
}

/**
 * Spreads 300 links evenly over 200 tiles: tile 0 gets one, tile 1 gets two, and the differences
 * add up to exactly 300.
 */
const linksFrom = (at: number): number => Math.floor(((at + 1) * LINKS) / TILES) - Math.floor((at * LINKS) / TILES);

const relatedTo = (target: ElementRef): ElementRelation => ({
  type: 'related',
  target,
  origin: 'user',
  confirmed: true,
});
