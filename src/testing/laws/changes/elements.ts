import { localTime, utcText } from '../../../base/dates';
import { createOrderFrame } from '../../../model/categories/create-order-frame';
import { assignFunctionalCategory, placeInCategory } from '../../../model/edit/assign-category';
import { editRoot } from '../../../model/edit/edit-root';
import { elementEntry } from '../../../model/edit/element-index';
import { updateMapline } from '../../../model/edit/mapline';
import { moveElementsToOrder } from '../../../model/edit/move-elements';
import { addMaplineRelation } from '../../../model/edit/relate-elements';
import { removeNodesEverywhere } from '../../../model/edit/removing/remove-nodes';
import { updateFunctionalRecord } from '../../../model/edit/update-record';
import { changeElementStatus, completeStandardElement, toggleDone } from '../../../model/element/done';
import { editStandardElement } from '../../../model/element/edit-element';
import { setArchived, setFavorite } from '../../../model/element/marks';
import { removeElements } from '../../../model/removing/removed-orders';
import { assignmentsOf, assignOrders } from '../../../model/standard-orders/assign-orders';
import { scheduleAtTime } from '../../../model/time/schedule';
import { scheduleElement } from '../../../model/time/schedule-element';
import type { Changes } from '../hand';

const CELL = { col: 3, row: 2 };

/** What people do with elements, wherever they see them. */
export const ELEMENT_CHANGES = {
  text: (root, hand) => editStandardElement(root, hand.ref(), { text: hand.text(), body: hand.text() }),
  address: (root, hand) => editStandardElement(root, hand.ref(), { url: hand.pick('', 'https://example.org/neu') }),
  date: (root, hand) => editStandardElement(root, hand.ref(), { start: hand.pick('', hand.day()) }),
  lastDay: (root, hand) => editStandardElement(root, hand.ref(), { end: hand.pick('', hand.day()) }),
  hour: (root, hand) => editStandardElement(root, hand.ref(), { moment: utcText(localTime(hand.day(), '10:00')) }),
  remindAt(root, hand) {
    const { boardId, nodeId } = hand.ref();
    return scheduleElement(root, nodeId, utcText(localTime(hand.day(), '10:00')), hand.yes(), boardId);
  },
  remind: (root, hand) => editStandardElement(root, hand.ref(), { reminderEnabled: hand.yes() }),
  tags: (root, hand) => editStandardElement(root, hand.ref(), { tags: hand.text(), fill: '#aabbcc' }),
  status: (root, hand) => changeElementStatus(root, hand.ref(), hand.pick('done', 'open', 'progress')),
  complete: (root, hand) => completeStandardElement(root, hand.ref()),
  tick: (root, hand) => toggleDone(root, hand.ref()),
  archive: (root, hand) => setArchived(root, hand.ref(), hand.yes()),
  star: (root, hand) => setFavorite(root, hand.ref(), hand.yes()),
  repeat: (root, hand) =>
    editStandardElement(root, hand.ref(), {}, { recurrence: hand.pick('none', 'daily', 'weekly', 'monthly') }),
  orders(root, hand) {
    const ref = hand.ref();
    const before = assignmentsOf(root, elementEntry(root, ref)!);
    return editRoot(root, (draft) => assignOrders(draft, ref, before, [hand.order(), hand.order()]));
  },
  assign: (root, hand) => assignFunctionalCategory(root, hand.ref(), hand.category()),
  place: (root, hand) => placeInCategory(root, hand.ref(), hand.category()),
  role: (root, hand) => updateMapline(root, hand.ref(), { role: hand.pick('event', 'reminder', 'project', 'book') }),
  relate: (root, hand) => addMaplineRelation(root, hand.ref(), hand.pick('topic', 'part-of', 'material'), hand.ref()),
  schedule: (root, hand) => scheduleAtTime(root, hand.ref(), localTime(hand.day(), '10:00')),
  record: (root, hand) =>
    updateFunctionalRecord(
      root,
      hand.ref(),
      hand.pick({ amount: 3 }, { orderTable: { day: hand.day() } }, { collectionState: 'personal-hidden' }),
    ),

  // Moving and deleting
  move: (root, hand) => moveElementsToOrder(root, hand.refs(), hand.board().id, hand.pick('inner', 'profile')),
  orderFrame: (root, hand) => createOrderFrame(root, hand.board().id, hand.refs(), hand.text(), CELL),
  remove: (root, hand) => removeElements(root, hand.refs(), 'remove'),
  removeKeeping: (root, hand) => removeElements(root, hand.refs(), 'keep'),
  removeOnly: (root, hand) => removeNodesEverywhere(root, [hand.ref()]),
} satisfies Changes;
