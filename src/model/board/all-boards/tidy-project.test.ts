import { expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../../testing/boards';
import { createOperation } from '../../blocks/registry';
import { runElementBlock } from '../../blocks/run-element-block';
import { boardTreeToGraph } from '../../convert/board-tree-to-graph';
import { graphToBoardTree } from '../../convert/graph-to-board-tree';
import { elementDisplayName } from '../../edit/naming';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../records/element-presentation';
import { elementKey } from '../../records/element-ref';
import { applyProgram } from '../../script/programs-on-board';
import { ownWordFields } from '../../tool-records/word-tiles';
import type { BoardDocument, BoardNode } from '../types';
import { validateBoardTree } from '../validate-tree';
import { cleanBoardForSharing } from './clean-board';
import { tidyProject } from './tidy-project';

const files = (...ids: string[]) =>
  Object.fromEntries(ids.map((id) => [id, { id, name: id, mime: 'image/png', src: 'data:image/png;base64,AAAA' }]));
const boardIds = (root: BoardDocument) => root.maps?.map(({ id }) => id);

test('unused files are removed', () => {
  const standard = { version: 1, kind: 'document', visibility: 'personal' } as const;
  const version = { id: 'v', mime: 'image/png', name: 'v', createdAt: '2026-01-01T00:00:00Z', assetId: 'version' };
  const root = frozen(
    boardOf('root', [element('a', { assetId: 'content' }, 'image'), element('page')], {
      assets: files('content', 'version', 'page', 'unused'),
      mainmap: {
        version: 1,
        theme: 'cream',
        functionalWorkspace: {
          version: 1,
          visible: [],
          assignments: {},
          records: {
            [elementKey({ boardId: 'root', nodeId: 'a' })]: { element: { ...standard, versions: [version] } },
            [elementKey({ boardId: 'root', nodeId: 'page' })]: {
              element: { ...standard, sourceURI: 'korvo:asset:page' },
            },
          },
        },
      },
    }),
  );
  const tidied = tidyProject(root);
  expect(Object.keys(tidied.assets)).toEqual(['content', 'version', 'page']);
  expect(tidyProject(tidied)).toBe(tidied);
});

test('empty boards are removed unless something refers to them', () => {
  const map = (id: string, fields?: Partial<BoardDocument>) => boardOf(id, [], fields);
  const root = frozen(
    boardOf('root', [element('portal', { submapId: 'opened' }), element('note', { noteFor: { board: 'noted' } })], {
      maps: [
        map('opened'),
        map('noted'),
        map('draft'),
        // What the map remembers of a removed order doesn't keep its board.
        map('category'),
        map('chosen'),
        map('full', { nodes: [element('a')] }),
        map('lost'),
        map('nested', { maps: [map('lost too')] }),
      ],
      mainmap: {
        version: 1,
        theme: 'cream',
        publicMapId: 'draft',
        pairedCategories: { order: ['category'], hidden: [], titles: {}, colors: {}, motifs: {} },
        priorityScopes: {
          'chosen/folder': { refs: [], ids: ['@settings'] },
          'opened/folder': { refs: [], ids: ['@settings'] },
          lost: { refs: [], ids: [] },
        },
      },
    }),
  );
  const tidied = tidyProject(root);
  expect(boardIds(tidied)).toEqual(['opened', 'noted', 'draft', 'full']);
  expect(Object.keys(tidied.mainmap!.priorityScopes!)).toEqual(['opened/folder']);
  expect(boardIds(tidyProject(frozen(boardOf('root', [], { maps: [map('lost')] }))))).toBeUndefined();
});

test('nothing of a deleted or changed word, nor of what a program has found, stays in the project’s file', () => {
  const own = (id: string) => element(id, { ...ownWordFields(`Wunsch ${id}`), body: `geheim ${id}` });
  const [first, second] = [own('a'), own('b')];
  const stored = graphToBoardTree(boardTreeToGraph(validateBoardTree(boardOf('root', [first, second]))));
  const { root } = applyProgram(stored, 'RUV 1\nELEMENT "c" "Birne"');
  const change = (nodes: readonly BoardNode[]) =>
    nodes.flatMap((node) => (node.id === 'a' ? [] : { ...node, text: 'neu', body: '' }));
  const file = (board: BoardDocument) => JSON.stringify(boardTreeToGraph(board));
  expect(file(root)).toMatch(/geheim a.*geheim b.*Birne/);
  expect(file(tidyProject({ ...root, nodes: change(root.nodes) }))).not.toMatch(/Wunsch|geheim|Birne/);
});

test('function blocks forget the elements that were deleted, and keep what they know of the others', () => {
  const connected = (...ids: string[]) => ids.map((id) => connection(id, 'watch'));
  const nodes = [element('a'), element('b'), element('watch', { operation: createOperation('observe') })];
  const root = boardOf('root', nodes, { edges: connected('a', 'b') });
  const watching = runElementBlock(root, { boardId: 'root', nodeId: 'watch' }, { action: 'run' });
  const left = { ...watching, nodes: watching.nodes.filter(({ id }) => id !== 'a'), edges: connected('b') };
  const known = (board: BoardDocument) => JSON.stringify(board.nodes.at(-1)!.operation).match(/"id":"."/g);
  expect(known(left)).toEqual(['"id":"a"', '"id":"b"', '"id":"a"', '"id":"b"']);
  expect(known(tidyProject(frozen(left)))).toEqual(['"id":"b"', '"id":"b"']);
  expect(tidyProject(watching)).toBe(watching);
});

test('a name that hides a newer title is removed, and others get a word with the name that it was given', () => {
  const elementPresentation = { ...DEFAULT_ELEMENT_PRESENTATION, name: 'Alt' };
  const word = element('Demut', { functionModelId: 'demut', definitionLocale: 0, elementPresentation });
  const root = frozen(boardOf('root', [element('Neu', { elementPresentation }), word]));
  const namesIn = (board: BoardDocument) => board.nodes.map((node) => elementDisplayName(node, board));
  expect(namesIn(tidyProject(root))).toEqual(['Neu', 'Alt']);
  expect(namesIn(tidyProject(cleanBoardForSharing(root)))).toEqual(['Neu', 'Alt']);
});
