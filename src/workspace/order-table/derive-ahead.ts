import type { BoardDocument } from '../../model/board/types';
import { itemCover } from '../../model/collection/element-art';
import { buildCollectionTree } from '../../model/collection/element-tree';
import { agendaItems } from '../../model/order-table/agenda-rows';
import { buildOrderRows } from '../../model/order-table/order-rows';
import { elementPicture } from '../../ui/tiles/element-picture';
import { whenIdle } from '../../ui/when-idle';
import { type TableView, tableViewOf } from './table-view';

/** Each step uses the cached results of the previous ones. */
const STEPS: readonly ((root: BoardDocument) => unknown)[] = [
  buildCollectionTree,
  agendaItems,
  (root) => buildOrderRows(root),
  (root) => tableViewOf(root, null, null),
  (root) => holdPictures(tableViewOf(root, null, null)),
];

let held: readonly (() => void)[] = [];

/** Keeps the pictures of the first visible tiles loaded. */
function holdPictures({ board }: TableView): void {
  const before = held;
  const inSight = [...board.nodes.values()].filter(({ point }) => point.page === 0);
  held = inSight.map(({ item }) => elementPicture(itemCover(item) ?? '', () => {}));
  for (const giveBack of before) giveBack();
}

/**
 * Computes the data of the table ahead while the page is idle, in steps between which input is handled. The first
 * computation reads the whole project; later changes are fast.
 */
export function deriveAhead(getRoot: () => BoardDocument, steps = STEPS): void {
  const [step, ...others] = steps;
  if (!step) return;
  whenIdle(() => {
    step(getRoot());
    deriveAhead(getRoot, others);
  });
}
