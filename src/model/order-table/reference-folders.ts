/*
 * Lays out a packet's materials as folders in a ring around the work on its own table.
 * `buildReferenceFolders` first fills the packet, then finds the groups with unplaced materials,
 * makes them visible in the collection, and creates one folder per group at a free point. A mark
 * on the first folder records that this has been done, so a later call returns the document
 * unchanged. Everything runs in one edit, where later steps read the draft's current root.
 */
import { type Locale, textForLocale } from '../../base/languages';
import { FILMS_LABEL } from '../../content/texts/work-shelf-labels';
import { REFERENCE_FOLDER_PREFIX } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import { collectionConceptIds, findLibraryPacket } from '../catalogue/library';
import { fillPacket } from '../catalogue-import/packets';
import { buildCollectionTree, buildFullElementTree, treeItems } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { groupWorkItems } from '../collection/work-groups';
import { type Draft, editRoot } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { makeFolder } from './fill-folders';
import { folderMembers, folderViewOf, sameWork } from './folders';
import { buildOrderBoard } from './order-board';
import type { SlotPoint } from './slots';
import { placementOn } from './table-placement';

/**
 * Places the materials of a packet around it on its table, with a folder for each group. This happens once; other tiles
 * aren't changed. Without space for all folders nothing happens.
 */
export function buildReferenceFolders(root: BoardDocument, work: ElementRef, locale: Locale): BoardDocument {
  const packet = findLibraryPacket(functionalRecordOf(root, work).element?.importId ?? '');
  const mark = packet && REFERENCE_FOLDER_PREFIX + packet.id;
  if (!mark || hasFolderWith(root, work, mark)) return root;
  return editRoot(root, (draft) => {
    // Comes before grouping, because `openGroups` reads the materials from the root that this step
    // leaves.
    fillPacket(draft, work, locale);
    const groups = openGroups(draft.root, work, locale);
    // Without a place in the collection the original root is put back, so the filling above leaves
    // no trace.
    if (!groups) return draft.replaceRoot(root);
    showAmongElements(
      draft,
      groups.flatMap(({ items }) => items),
    );

    const view = buildOrderBoard(draft.root, null, work);
    // A copy, since each new folder's point is added to it and the next folder has to avoid that
    // point.
    const used = [...view.used];
    for (const [at, { items, title, place }] of groups.entries()) {
      const point = freePointNear(ringPoint(...place), used);
      used.push(point);
      const members = items.map(({ ref }) => ref);
      const folder = makeFolder(draft, view, work, members, title || textForLocale(FILMS_LABEL, locale), point);
      // One marked folder is enough for `hasFolderWith`. `at` counts only the remaining groups, so
      // the mark is set even if the packet's first group was left out.
      if (at === 0) writeStandard(draft, folder, { kind: 'collection', importId: mark });
    }
  }).root;
}

const hasFolderWith = (root: BoardDocument, work: ElementRef, importId: string): boolean =>
  Object.values(functionalWorkspaceOf(root).records).some(
    ({ orderFolder, element }) => orderFolder && sameWork(orderFolder.work, work) && element?.importId === importId,
  );

interface OpenGroup {
  title: string;
  items: readonly ElementTreeItem[];
  /** Its index and the number of groups. */
  place: [index: number, count: number];
}

/** Groups of materials that have no place on the table yet; nothing if the work isn't in the collection. */
function openGroups(root: BoardDocument, work: ElementRef, locale: Locale): OpenGroup[] | undefined {
  const key = elementKey(work);
  const item = treeItems(buildFullElementTree(root)).get(key);
  // The full tree supplies the children, but the work must be in the collection tree as well.
  if (!item || !treeItems(buildCollectionTree(root)).has(key)) return undefined;
  const concepts = new Set(collectionConceptIds(root, work));
  const materials = item.children.filter(({ sourceId }) => sourceId && concepts.has(sourceId));
  const taken = takenKeys(root, work);
  const groups = groupWorkItems(item, materials, locale);
  return groups
    .map(({ title, items }, index): OpenGroup => {
      // Index and count are taken before empty groups are dropped. If the second of three groups
      // is already placed, the others keep `[0, 3]` and `[2, 3]`, and its position stays open.
      return { title, items: items.filter((material) => !taken.has(material.key)), place: [index, groups.length] };
    })
    .filter(({ items }) => items.length > 0);
}

/** Elements that the person has already placed on the table, added to its folders or removed from them. */
function takenKeys(root: BoardDocument, work: ElementRef): ReadonlySet<ElementKey> {
  const taken = new Set<ElementKey>();
  for (const [key, record] of Object.entries(functionalWorkspaceOf(root).records)) {
    // A hidden placement counts too, so an element that was taken off the table isn't brought
    // back.
    if (placementOn(record, work)) taken.add(key);
    const { members, excluded } = folderViewOf(record, work);
    for (const ref of [...members, ...excluded]) taken.add(elementKey(ref));
  }
  // Stored records are only half of it: this pass adds what the folders on the built board
  // contain.
  const { nodes, table } = buildOrderBoard(root, null, work);
  for (const { item } of nodes.values()) {
    // The work's own tile is passed over, so its contents don't count as taken.
    if (item.key === elementKey(work)) continue;
    for (const member of folderMembers(root, work, item.ref, table)) taken.add(member.key);
  }
  return taken;
}

/** Elements that the app added become visible in the collection once they are on a table. */
function showAmongElements(draft: Draft, items: readonly ElementTreeItem[]): void {
  const shown = treeItems(buildCollectionTree(draft.root));
  for (const { key, ref } of items) if (!shown.has(key)) updateRecord(draft, ref, { atlasOrders: [] });
}

/**
 * With this radius the ring's centres span 0.2 to 0.8 across and 0.17 to 0.77 down.
 */
const CENTRE = { x: 0.5, y: 0.47 };
const RADIUS = 0.3;
const FOLDER_SIZE = 0.16;
const PLACES_AROUND = 8;

/** Places around the work, clockwise from the top. */
function ringPoint(index: number, count: number): SlotPoint {
  // Subtracting a quarter turn puts index 0 at the top, since y grows downwards. For index 1 of 3
  // the angle is 30 degrees, which gives about x 0.76 and y 0.62.
  const angle = (2 * Math.PI * index) / count - Math.PI / 2;
  return { x: CENTRE.x + RADIUS * Math.cos(angle), y: CENTRE.y + RADIUS * Math.sin(angle), page: 0 };
}

function freePointNear(point: SlotPoint, used: readonly SlotPoint[]): SlotPoint {
  // Two points clash only if they are on the same page and too close on both axes. Offsets of 0.1
  // and 0.13 clash; 0.2 and 0 don't.
  const isFree = ({ x, y, page }: SlotPoint) =>
    !used.some(
      (other) => other.page === page && Math.abs(other.x - x) < FOLDER_SIZE && Math.abs(other.y - y) < FOLDER_SIZE,
    );
  if (isFree(point)) return point;
  const distance = ({ x, y }: SlotPoint) => Math.hypot(x - point.x, y - point.y);
  // The alternatives are eight fixed places on page 0, whatever the number of groups.
  const [nearest] = Array.from({ length: PLACES_AROUND }, (_, index) => ringPoint(index, PLACES_AROUND))
    .filter(isFree)
    .sort((one, other) => distance(one) - distance(other));
  // If the whole ring is taken, the folder keeps its position but goes one page beyond the highest
  // used, where nothing can clash. `used` can't be empty here, because something blocked the
  // wanted point.
  return nearest ?? { ...point, page: 1 + Math.max(...used.map(({ page }) => page)) };
}
