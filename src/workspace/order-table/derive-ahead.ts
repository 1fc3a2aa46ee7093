import type { BoardDocument } from '../../model/board/types';
import { itemCover } from '../../model/collection/element-art';
import { buildCollectionTree } from '../../model/collection/element-tree';
import { agendaItems } from '../../model/order-table/agenda-rows';
import { buildOrderRows } from '../../model/order-table/order-rows';
import { elementPicture } from '../../ui/tiles/element-picture';
import { type TableView, tableViewOf } from './table-view';

/** Each stands on the result of those before it, which is kept. */
const STEPS: readonly ((root: BoardDocument) => unknown)[] = [
  buildCollectionTree,
  agendaItems,
  (root) => buildOrderRows(root),
  (root) => tableViewOf(root, null, null),
  (root) => holdPictures(tableViewOf(root, null, null)),
];

let held: readonly (() => void)[] = [];

/** What one sees first of the table has its pictures, until the next time. */
function holdPictures({ board }: TableView): void {
  const before = held;
  const inSight = [...board.nodes.values()].filter(({ point }) => point.page === 0);
  held = inSight.map(({ item }) => elementPicture(itemCover(item) ?? '', () => {}));
  for (const giveBack of before) giveBack();
}

/**
 * What lies on the table follows from the whole project. Afterwards each change costs little, so the first time comes
 * while there is nothing else to do, and in steps between which a finger is heard.
 */
export function deriveAhead(getRoot: () => BoardDocument, steps = STEPS): void {
  const [step, ...others] = steps;
  if (!step) return;
  requestIdleCallback(() => {
    step(getRoot());
    deriveAhead(getRoot, others);
  });
}
