import { vi } from 'vitest';
import { ModelError, refuse } from '../../base/refuse';
import { createOperation } from '../../model/blocks/registry';
import type { BoardDocument, BoardNode, NodeKind } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import { NODE_KINDS } from '../../model/board/vocabulary';
import { insertMedia, setCover } from '../../model/canvas/insert-media';
import { addToCategory } from '../../model/categories/category-members';
import { listCategories } from '../../model/categories/category-strip';
import { createCategory } from '../../model/categories/change-categories';
import { addToProjectOrder } from '../../model/categories/project-orders';
import { createElementEntry, createPersonalCategory } from '../../model/collection/collection-entries';
import { addCategoryMember } from '../../model/collection/file-elements';
import { createDeskFolder } from '../../model/desk/create-desk-folder';
import { defaultBookSlot, placeDeskBooks } from '../../model/desk/desk-layout';
import { deskStateOrEmpty, saveDeskState } from '../../model/desk/desk-store';
import { savePdfPageElement } from '../../model/desk/pdf-pages';
import { assignFunctionalCategory } from '../../model/edit/assign-category';
import { editRoot } from '../../model/edit/edit-root';
import { elementEntries } from '../../model/edit/element-index';
import { addMaplineRelation } from '../../model/edit/relate-elements';
import { addToPriorityScope, selectElements } from '../../model/edit/select-elements';
import { createEditorElement } from '../../model/editor/editor-element';
import { setEditorLine } from '../../model/editor/editor-line';
import { editStandardElement } from '../../model/element/edit-element';
import { setArchived } from '../../model/element/marks';
import { setStandardRecord } from '../../model/element/standard-record';
import type { PreparedFile } from '../../model/files/prepare-file';
import { takeVersion } from '../../model/intake/content-versions';
import { takeInFiles } from '../../model/intake/take-in-files';
import { showOnProfile } from '../../model/map/profile-items';
import { connectOnOrderTable } from '../../model/order-table/connections';
import { createOrderFolder } from '../../model/order-table/fill-folders';
import { placeOnOrderTable } from '../../model/order-table/placements';
import { exportElementPackage } from '../../model/packages/export-package';
import { installElementPackage } from '../../model/packages/install-package';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../model/records/element-presentation';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import type { StandardRecord } from '../../model/records/standard-record';
import { saveSourceOrder } from '../../model/sources/save-source-order';
import { createStandardElement } from '../../model/standard-orders/standard-elements';
import { boardOf, connection, element, frozen } from '../boards';
import { withStoredParts } from '../rich-project';
import { stored } from './laws';
import { prepareFiles } from './starts';

const at = (nodeId: string, boardId = 'home'): ElementRef => ({ boardId, nodeId });

/** Elements with something that an edit could lose. Their ids are their names. */
const SPECIAL: Readonly<Record<string, Partial<BoardNode>>> = {
  Urlaub: { start: '2027-01-05', end: '2027-01-14', url: 'https://example.org/see', body: 'Am See' },
  Anruf: { kind: 'task', start: '2027-01-04', moment: '2027-01-04T09:00:00.000Z', reminderEnabled: true },
  Müll: { kind: 'task', start: '2027-01-04', moment: '2027-01-04T06:00:00.000Z', reminderEnabled: true },
  'Feste Karte': { locked: true, start: '2027-01-04' },
  'Im Rahmen': { group: '@frame', tags: 'rot, blau', personalNotes: 'nur für mich' },
  Rechner: { operation: createOperation('goal') },
  'Im Archiv': {},
  'Mit altem Namen': { elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, name: 'Anders' } },
};

/** Cards of these kinds are made of files. */
const OF_FILES: readonly NodeKind[] = ['image', 'video', 'audio', 'file'];

function boards(): BoardDocument {
  const portal = { kind: 'map', submapId: 'garden' } as const;
  const shed = boardOf('shed', [element('Spaten')]);
  const garden = boardOf(
    'garden',
    [element('Rose'), element('Mähen', {}, 'task'), element('Schuppen', { submapId: 'shed' }, 'map')],
    { maps: [shed] },
  );
  const kinds = NODE_KINDS.filter((kind) => kind !== 'map' && !OF_FILES.includes(kind)).map((kind) =>
    element(`@${kind}`, { body: `Über ${kind}` }, kind),
  );
  const special = Object.entries(SPECIAL).map(([id, { kind, ...fields }]) => element(id, fields, kind));
  const nodes = [
    ...kinds,
    ...special,
    element('Garten', portal, 'map'),
    element('Garten, zweite Karte', portal, 'map'),
  ];
  const ink = {
    id: 'ink',
    card: '@note',
    color: '#000000',
    width: 2,
    opacity: 1,
    brush: 'pen',
    points: [{ x: 1, y: 2 }],
  } as const;
  const placed = nodes.map((node, index) => ({ ...node, x: (index % 6) * 300, y: Math.floor(index / 6) * 300 }));
  const edges = nodes.slice(1).map(({ id }, index) => connection(nodes[index]!.id, id));
  return boardOf('home', placed, { maps: [garden], strokes: [ink], edges });
}

/** Built-in lists, each of which gets an element with facts. */
const LISTS = ['tasks', 'calendar', 'projects', 'links', 'contacts', 'finance'];

/** What the operations of the model add to it. */
const ADDITIONS: readonly ((root: BoardDocument, files: readonly PreparedFile[]) => BoardDocument)[] = [
  (root, files) => takeInFiles(root, files).root,
  (root, files) =>
    editRoot(root, (draft) =>
      insertMedia(
        draft,
        'home',
        files.map((file) => ({ file })),
        { point: { x: 0, y: 2000 } },
      ),
    ).root,
  (root) =>
    LISTS.reduce((before, key) => createStandardElement(before, key, { text: `Aus ${key}`, record: FACTS }).root, root),
  (root) => setStandardRecord(root, at('Müll'), { recurrence: 'weekly' }),
  (root) => setStandardRecord(root, at('Anruf'), { waiting: true }),
  (root) => setArchived(root, at('Im Archiv'), true),
  (root) => placeOnOrderTable(placeOnOrderTable(root, at('@quote')), at('Spaten', 'shed')),
  (root) => createOrderFolder(root, null, [at('@quote'), at('Spaten', 'shed')], 'Mappe').root,
  (root) => createPersonalCategory(root, 'Regal').root,
  (root) => createElementEntry(root, { title: 'Eintrag', times: [] }).root,
  (root) => createEditorElement(root, 'Werk', null, true).root,
  (root) => createEditorElement(root, 'Abschnitt', refOf(root, 'Werk'), false).root,
  (root) => setEditorLine(root, refOf(root, 'Werk'), [refOf(root, 'Abschnitt')]),
  (root) => addToProjectOrder(root, refOf(root, 'Aus projects'), at('Anruf')),
  (root) => addCategoryMember(root, refOf(root, 'Werk'), refOf(root, 'Regal')),
  (root) => savePdfPageElement(root, refOf(root, 'Bericht'), 2, 'Eine Seite', { category: 'bib' }).root,
  (root) => installElementPackage(root, stored(exportElementPackage(root, refOf(root, 'Werk')))).root,
  (root, files) =>
    editRoot(root, (draft) => takeVersion(draft, refOf(root, 'bild.png'), { ...files[1]!, allowVersionUpdate: true }))
      .root,
  (root) => saveSourceOrder(root, { data: { kind: 'topic' }, title: 'Thema' }).root,
  (root) =>
    saveDeskState(root, {
      ...placeDeskBooks(deskStateOrEmpty(root), [{ ref: refOf(root, 'Bericht') }, { ref: at('@link') }], () => 2),
      notes: [
        { ...defaultBookSlot(3), id: 'thought', text: 'Gedanke am Tisch', book: elementKey(refOf(root, 'Bericht')) },
      ],
    }),
  (root) => editStandardElement(root, refOf(root, 'Gedanke am Tisch'), { body: 'Ergänzt, wo er offen war' }),
  (root) => createDeskFolder(root, [at('@link')], 'Lesemappe').root,
];

const FACTS: StandardRecord = {
  contact: { phone: '030 123' },
  finance: { amount: 81, currency: 'EUR' },
  place: { address: 'Am See 1' },
  inventory: { serial: 'A1' },
};

const refOf = (root: BoardDocument, name: string): ElementRef =>
  elementEntries(root).find(({ node }) => node.text === name)?.ref ?? refuse(name);

/** Joins an element with the next one in every way that the app knows. */
function join(root: BoardDocument, ref: ElementRef, next: ElementRef, files: readonly PreparedFile[]): BoardDocument {
  const photo = files.find(({ asset }) => asset.mime === 'image/png')!.asset;
  const ways: readonly ((before: BoardDocument) => BoardDocument)[] = [
    (before) => addMaplineRelation(before, ref, 'topic', next),
    (before) => placeOnOrderTable(before, ref),
    (before) => connectOnOrderTable(before, ref, next),
    (before) => selectElements(before, [ref], []),
    (before) => addToPriorityScope(before, ref.boardId, [ref]),
    (before) => addToCategory(before, listCategories(before, true)[0]!.id, [ref]),
    (before) => assignFunctionalCategory(before, ref, 'notes'),
    (before) => showOnProfile(before, ref, true),
    (before) => editRoot(before, (draft) => setCover(draft, ref, photo)).root,
  ];
  return ways.reduce((before, way) => {
    try {
      return way(before);
    } catch (error) {
      // A locked element has no new cover, a folder isn't in itself.
      if (error instanceof ModelError) return before;
      throw error;
    }
  }, root);
}

/** A project with each kind of element, in which everything refers to everything. */
function joinedProject(files: readonly PreparedFile[]): BoardDocument {
  const whole = ADDITIONS.reduce((root, add) => add(root, files), createCategory(boards(), 'Leiste').root);
  const refs = elementEntries(whole).map(({ ref }) => ref);
  // The last ones are still to be joined.
  const joined = refs.slice(0, -2).reduce((root, ref, index) => join(root, ref, refs[index + 1]!, files), whole);
  return withStoredParts(joined);
}

/** That project, an hour after it was made. The clock stands still until `vi.useRealTimers`. */
export async function openJoinedProject(files?: readonly PreparedFile[]): Promise<BoardDocument> {
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime('2026-12-29T09:00:00Z');
  const root = frozen(joinedProject((files ?? (await prepareFiles())).slice(1)));
  vi.setSystemTime('2026-12-29T10:00:00Z');
  return validateBoardTree(root);
}
