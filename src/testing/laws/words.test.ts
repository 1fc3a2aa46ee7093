import { expect, test } from 'vitest';
import { captureOffers } from '../../mainmap/panels/search/capture-offers';
import { tidyProject } from '../../model/board/all-boards/tidy-project';
import { storedDates } from '../../model/board/stored-dates';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { boardTreeToGraph } from '../../model/convert/board-tree-to-graph';
import { linkedIds } from '../../model/convert/project-ids';
import { deskStateOf, saveDeskState } from '../../model/desk/desk-store';
import { entriesByKey } from '../../model/edit/element-index';
import { defaultLineWebsite } from '../../model/edit/line-sections';
import { editStandardElement } from '../../model/element/edit-element';
import { renameNode } from '../../model/element/rename-node';
import { setStandardRecord } from '../../model/element/standard-record';
import { buildSearchIndex } from '../../model/map/search-index';
import { emptyDeskState } from '../../model/records/desk-state';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../model/records/element-presentation';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { applyProgram } from '../../model/script/programs-on-board';
import { listStandardOrder } from '../../model/standard-orders/list-standard-order';
import { dictionaryWordFields, ownWordFields } from '../../model/tool-records/word-tiles';
import { FIELDS_OF_ORDER } from '../../ui/records/record-fields';
import { editedNode } from '../../ui/records/record-form';
import { findElements } from '../../workspace/search/find-elements';
import { boardOf, element, frozen } from '../boards';

// Whatever a person can write about an element is found by each search and stands in the project's file. What was written
// before in its place stands nowhere any more.

const snapshot = {
  dataset: 'de-0.2',
  entry: 7,
  word: 'Demut',
  form: 'Demut',
  pos: 'noun',
  sense: 0,
  meaning: 'Bescheidenheit',
  senseLabel: '',
  excerpt: false,
} as const;

const ELEMENTS: Readonly<Record<string, Partial<BoardNode>>> = {
  'a note': { text: 'Notiz', body: 'Mit Text' },
  'a task': { kind: 'task' },
  'an own word': ownWordFields('Hofgespräch'),
  'a word of the dictionary': dictionaryWordFields(snapshot),
  'a concept': { officialDefinitionId: 'ruv-metamodel-v1:grenze', definitionLocale: 0 },
};

type Way = (root: BoardDocument, ref: ElementRef, text: string) => BoardDocument;

const nodeAt = (root: BoardDocument, ref: ElementRef) => storedDates(entriesByKey(root).get(elementKey(ref))!.node);

const inForm =
  (field: string): Way =>
  (root, ref, text) =>
    editStandardElement(root, ref, editedNode({ [field]: text }, nodeAt(root, ref)));

const byProgram =
  (field: string): Way =>
  (root, ref, text) => {
    const id = linkedIds(boardTreeToGraph(root)).nodes.get(ref.boardId)!.get(ref.nodeId);
    return applyProgram(root, `SET ${JSON.stringify(id)}.${field} = ${JSON.stringify(text)}`).root;
  };

const present =
  (change: (text: string) => Partial<BoardNode['elementPresentation']>): Way =>
  (root, ref, text) =>
    editStandardElement(root, ref, {
      elementPresentation: {
        ...DEFAULT_ELEMENT_PRESENTATION,
        ...nodeAt(root, ref).elementPresentation,
        ...change(text),
      },
    });

/** The fields of the lists' forms, also new ones. */
const IN_LISTS = Object.values(FIELDS_OF_ORDER)
  .flat()
  .flatMap((field): [string, Way][] =>
    'write' in field && ['text', 'lines', 'email', 'tel'].includes(field.type) && field.name !== 'currency'
      ? [[field.name, (root, ref, text) => setStandardRecord(root, ref, field.write({}, text, {}))]]
      : [],
  );

const WAYS: Readonly<Record<string, Way>> = {
  'the title in a form': inForm('title'),
  'the text in a form': inForm('body'),
  'what is noted beside it': inForm('personalNotes'),
  'the name on the map': (root, ref, text) => renameNode(root, ref, text),
  'where it comes from': (root, ref, source) => editStandardElement(root, ref, { source }),
  tags: (root, ref, tags) => editStandardElement(root, ref, { tags }),
  'why it is important': present((introPriority) => ({ introPriority })),
  'its web page': present((text) => ({ lineWebsite: defaultLineWebsite(element('x', { text: 'x' }), text) })),
  'a program: label': byProgram('label'),
  'a program: notes': byProgram('notes'),
  'a program: personalNotes': byProgram('personalNotes'),
  ...Object.fromEntries(IN_LISTS),
};

const SEARCHES: Readonly<Record<string, (root: BoardDocument, query: string) => readonly string[]>> = {
  'the search at home': (root, query) => findElements(root, query, []).map(({ ref }) => ref.nodeId),
  'the search of the map': (root, query) => buildSearchIndex(root, query).flatMap(({ nodeId }) => nodeId ?? []),
  'the search of the lists': (root, query) =>
    listStandardOrder(root, 'inbox', { global: true, query }).map(({ ref }) => ref.nodeId),
  'the words of the map': (root, query) => captureOffers(root, root, query, 'de').known.map(({ ref }) => ref.nodeId),
};

const foundBy = (root: BoardDocument, query: string): readonly string[] =>
  Object.entries(SEARCHES).flatMap(([name, search]) => (search(root, query).length > 0 ? [name] : []));

/** As `wholeProject` writes it. */
const isInFile = (root: BoardDocument, text: string): boolean =>
  JSON.stringify(boardTreeToGraph(tidyProject(root)))
    .toLowerCase()
    .includes(text.toLowerCase());

function checkWay(root: BoardDocument, write: (root: BoardDocument, text: string) => BoardDocument): void {
  const first = write(root, 'Zitronenfalter');
  expect([foundBy(first, 'Zitronenfalter'), isInFile(first, 'Zitronenfalter')]).toEqual([Object.keys(SEARCHES), true]);
  const second = write(first, 'Admiral');
  expect([foundBy(second, 'Admiral'), isInFile(second, 'Admiral')]).toEqual([Object.keys(SEARCHES), true]);
  expect([foundBy(second, 'Zitronenfalter'), isInFile(second, 'Zitronenfalter')]).toEqual([[], false]);
}

/** What a definition says can't be changed. */
const isFixed = (name: string, way: string): boolean =>
  /dictionary|concept/.test(name) && ['a program: label', 'a program: notes', 'where it comes from'].includes(way);

const cases = Object.keys(ELEMENTS).flatMap((name) => Object.keys(WAYS).map((way) => [name, way] as const));

test.each(cases.filter(([name, way]) => !isFixed(name, way)))('%s, by %s', (name, way) => {
  const root = frozen(boardOf('root', [element('it', ELEMENTS[name])]));
  checkWay(root, (project, text) => WAYS[way]!(project, { boardId: 'root', nodeId: 'it' }, text));
});

test('a thought, on the reading desk', () => {
  checkWay(frozen(boardOf('root', [])), (root, text) => {
    const desk = deskStateOf(root) ?? emptyDeskState();
    const [note = { id: 'n', x: 0, y: 0, size: 144, page: 1, open: false }] = desk.notes;
    return saveDeskState(root, { ...desk, notes: [{ ...note, text }] });
  });
});
