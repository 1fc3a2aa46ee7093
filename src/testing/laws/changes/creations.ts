import { KNOWLEDGE_MANIFEST } from '../../../content/knowledge/manifest';
import { LIBRARY_PACKETS } from '../../../content/library/packets';
import { addNode } from '../../../model/canvas/add-node';
import { insertMedia } from '../../../model/canvas/insert-media';
import { catalogueHits } from '../../../model/catalogue/catalogue-index';
import { libraryPacketId } from '../../../model/catalogue/library';
import { collectAtlasHit } from '../../../model/catalogue-import/collect-atlas-hit';
import { installKnowledgeItem } from '../../../model/catalogue-import/install-knowledge';
import { createCategory } from '../../../model/categories/change-categories';
import { createElementEntry, createPersonalCategory } from '../../../model/collection/collection-entries';
import { editRoot } from '../../../model/edit/edit-root';
import { createEditorElement } from '../../../model/editor/editor-element';
import { takeInFiles } from '../../../model/intake/take-in-files';
import { createDayPlanEntry } from '../../../model/order-table/day-plan';
import { JUVRA_ENTRY_ID } from '../../../model/records/legal-module';
import { saveSourceOrder } from '../../../model/sources/save-source-order';
import { createStandardElement } from '../../../model/standard-orders/standard-elements';
import { createTimelineEntry } from '../../../model/time/timeline-entry';
import { ownWordFields } from '../../../model/tool-records/word-tiles';
import type { Changes } from '../hand';

const point = { x: 40, y: 60 };
const PLACE = { point, locale: 'de' } as const;
const CELL = { col: 3, row: 2 };

/** Ways in which elements are made. A life in an empty project begins with some of these. */
export const CREATIONS = {
  note: (root, hand) =>
    editRoot(root, (draft) => addNode(draft, hand.board().id, 'note', { text: hand.text() }, PLACE)),
  word: (root, hand) =>
    editRoot(root, (draft) => addNode(draft, hand.board().id, 'note', ownWordFields(hand.text()), PLACE)),
  card: (root, hand) =>
    editRoot(root, (draft) =>
      addNode(draft, hand.board().id, hand.pick('list', 'table', 'frame', 'link', 'quote', 'code'), {}, PLACE),
    ),
  taskCard: (root, hand) =>
    editRoot(root, (draft) => addNode(draft, hand.pick(root, hand.board()).id, 'task', { text: hand.text() }, PLACE)),
  subBoard: (root, hand) =>
    editRoot(root, (draft) => addNode(draft, hand.board().id, 'map', { text: hand.text() }, PLACE)),
  dayPlan: (root, hand) =>
    createDayPlanEntry(
      root,
      hand.pick('task', 'event', 'thought'),
      hand.text(),
      '',
      hand.day(),
      hand.pick('', '10:30'),
    ),
  timeline: (root, hand) =>
    createTimelineEntry(root, hand.pick('task', 'event', 'reminder'), hand.text(), '', hand.day(), '09:00'),
  entry: (root, hand) =>
    createElementEntry(root, { title: hand.text(), times: [{ kind: 'dueAt', value: hand.day() }] }),
  shelf: (root, hand) => createPersonalCategory(root, hand.text()),
  standard: (root, hand) =>
    createStandardElement(root, hand.order(), { text: hand.text(), start: hand.pick('', hand.day()) }),
  project: (root, hand) => createStandardElement(root, 'projects', { text: hand.text() }),
  work: (root, hand) => createEditorElement(root, hand.text(), null, true),
  category: (root, hand) => createCategory(root, hand.text()),
  upload: (root, hand) => takeInFiles(root, [hand.file()], hand.pick(undefined, hand.category())),
  media: (root, hand) =>
    editRoot(root, (draft) =>
      insertMedia(draft, hand.board().id, [{ file: hand.file() }], hand.pick({ point }, { cell: CELL })),
    ),
  knowledge: (root, hand) => installKnowledgeItem(root, hand.pick(...KNOWLEDGE_MANIFEST).id),
  packet: (root, hand) =>
    collectAtlasHit(root, catalogueHits('de').get(libraryPacketId(hand.pick(...LIBRARY_PACKETS)))!, [], 'de'),
  legalModule: (root) => collectAtlasHit(root, catalogueHits('de').get(JUVRA_ENTRY_ID)!, [], 'de'),
  topic: (root, hand) => saveSourceOrder(root, { data: { kind: 'topic' }, title: hand.text() }),
} satisfies Changes;
