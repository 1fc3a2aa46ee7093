import { localDateOf } from '../../base/dates';
import { STANDARD_ORDER_KEYS } from '../../content/categories/standard-order-keys';
import { isOutOfDate } from '../../model/blocks/out-of-date';
import { listBoards } from '../../model/board/board-path';
import type { BoardDocument } from '../../model/board/types';
import { storedSize } from '../../model/board/validation/stored-size';
import { listCategories } from '../../model/categories/category-strip';
import { buildCollectionTree, buildFullElementTree } from '../../model/collection/element-tree';
import { listDeskFolders } from '../../model/desk/desk-folders';
import { describeElement } from '../../model/edit/describe-element';
import { elementEntries } from '../../model/edit/element-index';
import { membersOfCategories } from '../../model/element/own';
import { buildSearchIndex } from '../../model/map/search-index';
import { buildAgendaModel } from '../../model/order-table/agenda-rows';
import { contentsOf } from '../../model/order-table/folder-contents';
import { buildOrderBoard } from '../../model/order-table/order-board';
import { buildOrderRows } from '../../model/order-table/order-rows';
import { listSourceOrders } from '../../model/sources/source-orders';
import { listStandardOrder } from '../../model/standard-orders/list-standard-order';
import { datedTimelineEntries } from '../../model/time/dated-entries';
import { listWorks } from '../../workspace/pages/list-works';
import { findElements } from '../../workspace/search/find-elements';

const keys = (entries: readonly { key: string }[]) => entries.map(({ key }) => key);

/** Everything that screens show of a project and that is remembered from one change to the next. */
export const REMEMBERED_LISTS: Readonly<Record<string, (root: BoardDocument) => unknown>> = {
  entries: (root) => elementEntries(root).map(({ key, node, categories, record }) => [key, node, categories, record]),
  descriptions: (root) => elementEntries(root).map(({ ref }) => describeElement(root, ref).standard),
  collection: buildCollectionTree,
  all: buildFullElementTree,
  shelf: (root) => buildCollectionTree(root).all.map((item) => keys(contentsOf(root)(item))),
  // Elements are only looked up in it.
  members: (root) => [...membersOfCategories(root)].sort(),
  agenda: (root) => buildAgendaModel(root, localDateOf(Date.now())),
  order(root) {
    const { rows, timeline, links, roots } = buildOrderRows(root);
    return { rows, timeline, links, roots };
  },
  table: (root) => [...buildOrderBoard(root).nodes.values()],
  timeline: (root) => datedTimelineEntries(root),
  orders: (root) => STANDARD_ORDER_KEYS.map((key) => keys(listStandardOrder(root, key))),
  categories: (root) => [listCategories(root, true, 'de'), listCategories(root, true, 'ar')],
  works: (root) => listWorks(root, 'de'),
  sources: listSourceOrders,
  deskFolders: listDeskFolders,
  search: (root) => buildSearchIndex(root, 'e'),
  found: (root) => keys(findElements(root, 'e', [])),
  oldResults: (root) => listBoards(root).map((board) => board.nodes.map(({ id }) => isOutOfDate(board, id))),
  size: storedSize,
};
