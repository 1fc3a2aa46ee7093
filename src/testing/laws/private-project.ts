import type { BoardAsset, BoardDocument, BoardNode } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import { type Draft, editRoot } from '../../model/edit/edit-root';
import { hideOnMap } from '../../model/edit/hidden-on-map';
import { STORAGE_FRAME_SOURCE } from '../../model/edit/storage-boards';
import { addEditorElement } from '../../model/editor/editor-element';
import { appendToLine } from '../../model/editor/editor-line';
import { attachMedia } from '../../model/editor/editor-media';
import { editElement } from '../../model/element/edit-element';
import { archive } from '../../model/element/marks';
import { newWorkPass, serializeWorkPass, WORK_PASS_SOURCE_PREFIX } from '../../model/element/text/work-pass';
import { changeCollection } from '../../model/packages/remove-package';
import { emptyDeskState } from '../../model/records/desk-state';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../model/records/element-presentation';
import type { ElementRef } from '../../model/records/element-ref';
import type { ElementStandard } from '../../model/records/element-standard';
import type { FunctionalRecord } from '../../model/records/functional-record';
import type { StandardRecord } from '../../model/records/standard-record';
import { boardOf, connection, element, frozen } from '../boards';

/** A text that only the person may read. It names its place, so that a test tells what has gone out. */
const secret = (place: string): string => `geheim: ${place}`;

const DAY = '2031-03-01';
const NOW = `${DAY}T09:00:00.000Z`;

// `Required` lets the compiler ask for each new field of these records.

const LISTED: Required<Omit<StandardRecord, 'archived'>> = {
  favorite: true,
  waiting: true,
  categories: ['contacts'],
  createdAt: NOW,
  updatedAt: NOW,
  lastCompletedAt: NOW,
  recurrence: 'none',
  skippedClock: '02:30',
  completionCount: 4711,
  goal: secret('Ziel'),
  milestones: [{ id: secret('Schritt-Id'), title: secret('Schritt'), done: false }],
  contact: { email: secret('E-Mail'), phone: secret('Telefon'), organization: secret('Firma') },
  message: { contact: secret('Absender'), channel: secret('Kanal'), direction: 'incoming', read: true },
  finance: { currency: 'EUR', amount: 4711, budget: 4711, direction: 'income', paid: true },
  inventory: {
    serial: secret('Seriennummer'),
    loanTo: secret('verliehen'),
    purchased: DAY,
    warranty: DAY,
    maintenance: DAY,
  },
  place: { address: secret('Adresse'), latitude: 47.11, longitude: 47.11, visited: true },
};

/** Where an element lies in works and orders isn't among them. */
type Described = Omit<
  ElementStandard,
  'version' | 'kind' | 'originSource' | 'relations' | 'lineKind' | 'retainPdfOnUninstall'
>;

const DESCRIBED: Required<Described> = {
  visibility: 'personal',
  importId: secret('Import'),
  sourceURI: secret('Herkunft'),
  sourceVersion: secret('Stand der Quelle'),
  sourceLocator: secret('Stelle'),
  contentVersion: 'v1',
  contentType: 'note',
  extractedText: secret('gelesener Text'),
  quote: secret('Auszug'),
  sourceRef: { boardId: 'home', nodeId: 'geheim-notiz' },
  versions: [
    {
      id: 'v1',
      mime: 'image/png',
      name: secret('früherer Dateiname'),
      createdAt: NOW,
      metadata: { facts: [], extractedText: secret('früherer Text') },
    },
  ],
  facts: [
    {
      property: 'author',
      value: secret('Angabe'),
      origin: 'user',
      confirmed: true,
      source: secret('Quelle der Angabe'),
    },
  ],
};

const FILED: Pick<Required<FunctionalRecord>, 'group' | 'person' | 'place' | 'label' | 'mapline' | 'productLine'> = {
  group: secret('Gruppe'),
  person: secret('Person'),
  place: secret('Ort'),
  label: secret('Beschriftung'),
  mapline: { role: 'event', fields: { location: secret('Feld') } },
  productLine: {
    version: 1,
    groupBy: 'group',
    groups: [secret('Werkzeuggruppe')],
    items: [
      {
        id: 'i',
        title: secret('Ergebnis'),
        body: secret('Ergebnistext'),
        source: secret('Ergebnisquelle'),
        group: secret('Werkzeuggruppe'),
      },
    ],
  },
};

/** What a board stores of an element that isn't on its card. */
const ON_BOARD: Partial<BoardNode> = {
  personalNotes: secret('eigene Notiz'),
  ruvKind: secret('Rolle'),
  ruvGroup: secret('Rollengruppe'),
  wordFunction: secret('Wortfunktion'),
  bib: { id: secret('Buch'), page: secret('Seite'), section: secret('Kapitel') },
  word: {
    id: 'w',
    kind: 'element',
    form: 'Rose',
    meaning: secret('Bedeutung'),
    context: '',
    source: secret('Wortquelle'),
    aliases: [secret('anderes Wort')],
  },
  operation: {
    version: 1,
    type: 'goal',
    params: { text: secret('Eingabe') },
    state: { text: secret('Zustand') },
    outputs: { text: secret('Ausgabe') },
  },
  ruvEvidence: { source: '', location: secret('Beleg'), confidence: 1, status: 'confirmed' },
};
const PRESENTED = { ...DEFAULT_ELEMENT_PRESENTATION, introPriority: secret('warum es wichtig ist') };

function describe(draft: Draft, ref: ElementRef): void {
  const { element: known } = draft.record(ref);
  draft.adjustNode(ref, {
    ...ON_BOARD,
    elementPresentation: { ...PRESENTED, ...draft.find(ref)!.node.elementPresentation },
  });
  draft.standardRecords.set(ref, LISTED);
  draft.records.set(ref, {
    ...draft.record(ref),
    ...FILED,
    element: { version: 1, kind: 'image', ...known, ...DESCRIBED },
  });
}

const EXIF = `Exif\0\0MM\0*\0\0\0\x08\0\0${secret('Aufnahmeort')}`;
const TAKEN = `\xff\xd8\xff\xe1\0${String.fromCharCode(EXIF.length + 2)}${EXIF}\xff\xd9`;

const photo = (id: string): BoardAsset => {
  return { id, name: secret('Dateiname'), mime: 'image/jpeg', src: `data:image/jpeg;base64,${btoa(TAKEN)}` };
};

/** A work pass knows the name that the photo of the artwork had when it was chosen. */
function artwork(): BoardNode {
  const original = { name: `${secret('Name des Originals')}.png`, mime: 'image/png', size: 1, sha256: '0'.repeat(64) };
  const pass = { ...newWorkPass(), title: 'Boot', artist: 'Ada', original };
  const source = WORK_PASS_SOURCE_PREFIX + pass.id;
  return element('Boot', { source, body: serializeWorkPass(pass), assetId: 'photo' }, 'image');
}

/** On the board that everybody may see: a photo, an order with a rose in it, and all that should stay private there. */
function publicPage(): BoardDocument {
  const hidden = (id: string, fields: Partial<BoardNode> = {}) =>
    element(`geheim-${id}`, { text: secret(id), body: secret(`Text, ${id}`), ...fields });
  // It would be on the profile if it lay elsewhere.
  const media: Partial<BoardNode> = {
    kind: 'link',
    url: 'https://example.org/plan.pdf',
    elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, surface: 'profile' },
  };
  const inside = (id: string, fields?: Partial<BoardNode>) => boardOf(id, [hidden(`in ${id}`, fields)]);
  const garden = boardOf('garden', [element('Rose'), hidden('Archiv')]);
  const nodes = [
    element('Foto', { assetId: 'photo' }, 'image'),
    artwork(),
    element('Garten', { submapId: 'garden' }, 'map'),
    element('Katalog', { url: 'https://ada:geheim-Passwort@example.org/katalog.pdf' }, 'link'),
    hidden('Archiv', { kind: 'image', assetId: 'photo' }),
    hidden('Gedanke', { noteFor: { board: 'page', element: 'Foto' } }),
    hidden('ausgeblendet', { locked: true }),
    hidden('archivierte Ordnung', { submapId: 'archived' }),
    element('Sammlung', { submapId: 'storage', source: STORAGE_FRAME_SOURCE }, 'frame'),
  ];
  return boardOf('page', nodes, {
    title: 'Meine Seite',
    maps: [garden, inside('archived', media), inside('storage'), inside('of a removed order')],
    edges: [connection('Foto', 'geheim-Archiv', { label: secret('Verbindung') })],
    assets: { photo: photo('photo'), former: photo('former') },
    ruvHistory: [{ at: NOW, text: secret('Verlauf') }],
  });
}

type PutAway = (draft: Draft, ref: ElementRef) => void;

/** The ways in which something comes into the archive. */
export const WAYS_TO_ARCHIVE: readonly PutAway[] = [
  function archived(draft, ref) {
    archive(draft, ref, true);
  },
  function takenOffTheList(draft, ref) {
    draft.replaceRoot(changeCollection(draft.root, ref, 'unlist'));
  },
];

const ARCHIVED: readonly ElementRef[] = [
  { boardId: 'page', nodeId: 'geheim-Archiv' },
  { boardId: 'page', nodeId: 'geheim-archivierte Ordnung' },
  { boardId: 'garden', nodeId: 'geheim-Archiv' },
];

/** A work with a chapter that others may read, and one that was archived after it had been taken out of the line. */
function addWork(draft: Draft, putAway: PutAway): ElementRef {
  const add = (title: string, parent: ElementRef | null) =>
    addEditorElement(draft, { title, parent, isFolder: parent === null });
  const work = add('Reise', null);
  const [chapter, former] = [add('Der erste Tag', work), add(secret('Kapitel'), work)];
  editElement(draft, chapter, { body: 'Am Meer' });
  editElement(draft, former, { body: secret('Text des Kapitels') });
  attachMedia(draft, chapter, photo('sea'), true);
  appendToLine(draft, work, chapter);
  putAway(draft, former);
  for (const ref of [work, chapter]) describe(draft, ref);
  return work;
}

/** A project in which everything that others may not see says so. */
export function privateProject(putAway = WAYS_TO_ARCHIVE[0]!): { root: BoardDocument; work: ElementRef } {
  const home = boardOf('home', [element('geheim-notiz', { text: secret('Notiz') })], {
    title: secret('Projekt'),
    maps: [publicPage()],
    mainmap: {
      version: 1,
      theme: 'cream',
      publicMapId: 'page',
      profileName: 'Ada',
      profileBio: 'Ich mag Rosen.',
      labels: { '@dictra': secret('Name einer Kachel') },
    },
  });
  const { root, value: work } = editRoot(validateBoardTree(home), (draft) => {
    for (const ref of ARCHIVED) putAway(draft, ref);
    hideOnMap(draft, 'page', ['geheim-ausgeblendet']);
    for (const nodeId of ['Foto', 'Garten']) describe(draft, { boardId: 'page', nodeId });
    const thought = { id: 'n', text: secret('Gedanke am Lesetisch'), x: 0, y: 0, size: 100, page: 1, open: true };
    draft.changeWorkspace({ deskState: { ...emptyDeskState(), notes: [thought] } });
    return addWork(draft, putAway);
  });
  return { root: frozen(root), work };
}
