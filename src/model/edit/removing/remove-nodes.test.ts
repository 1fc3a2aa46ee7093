import { expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../../testing/boards';
import { mapElementRefs } from '../../board/all-boards/map-element-refs';
import type { BoardDocument } from '../../board/types';
import { validateBoardTree } from '../../board/validate-tree';
import { elementKey, elementRefId } from '../../records/element-ref';
import type { FunctionalWorkspace } from '../../records/functional-workspace';
import { removableElements, removeNodesEverywhere } from './remove-nodes';

const ref = (boardId: string, nodeId: string) => ({ boardId, nodeId });
const [A, B, C] = [ref('root', 'a'), ref('root', 'b'), ref('map', 'c')];
const checked = (root: BoardDocument) => validateBoardTree(frozen(root));
const link = { type: 'related', origin: 'user', confirmed: true } as const;

/** Every reference in it is to c, on the board that a opens; b is unrelated. */
const project = checked(
  boardOf(
    'root',
    [
      element('a', {
        submapId: 'map',
        elementPresentation: { axis: 'vertical', steps: 4, surface: 'inner', lineOrder: ['c', 'd'] },
      }),
      element('b'),
    ],
    {
      maps: [
        boardOf('map', [element('c', {}, 'frame'), element('d', { group: 'c' })], {
          edges: [connection('c', 'd')],
          mainmap: {
            version: 1,
            theme: 'cream',
            centerId: 'c',
            spatial: { positions: { c: { col: 1, row: 1 }, d: { col: 2, row: 1 } }, hidden: ['c'] },
          },
        }),
      ],
      mainmap: {
        version: 1,
        theme: 'cream',
        elementRefs: [C, B],
        homeItems: ['c', '@profile', elementRefId(C), 'b'],
        priorityScopes: { map: { refs: [C], ids: [elementRefId(C), '@public:sittra'] } },
        standardOrders: { version: 1, records: { [elementKey(C)]: { favorite: true } } },
        functionalWorkspace: {
          version: 1,
          visible: [],
          assignments: { [elementKey(C)]: ['bib'] },
          records: {
            [elementKey(C)]: { amount: 1 },
            [elementKey(B)]: {
              packageParent: C,
              element: { version: 1, kind: 'document', visibility: 'personal', relations: [{ ...link, target: C }] },
            },
          },
        } as FunctionalWorkspace,
      },
    },
  ),
);

const names = (root: BoardDocument, id: string) => JSON.stringify(root).includes(`"${id}"`);
const withThought = (board: string, fields: object) =>
  frozen({ ...project, maps: [...project.maps!, boardOf(board, [element('thought', fields)])] });

test('all references to a removed element are removed, and nothing else', () => {
  const removed = removeNodesEverywhere(project, [C]);
  expect(JSON.stringify(removed)).not.toMatch(/"c"|\\"c\\"|:c"/);
  expect(validateBoardTree(removed)).toEqual(removed);
  const [map] = removed.maps!;
  expect(map!.nodes).toEqual([{ ...project.maps![0]!.nodes[1], group: '' }]);
  expect(map!.edges).toEqual([]);
  expect(removed.mainmap!.homeItems).toEqual(['@profile', 'b']);
  expect(removed.nodes[1]).toBe(project.nodes[1]);
});

test('locked and unknown elements leave the project as it is', () => {
  const root = frozen(boardOf('root', [element('a', { locked: true })]));
  expect(removeNodesEverywhere(root, [A, B, C])).toBe(root);
});

test('the subject of a thought can’t be removed without the thought', () => {
  const thought = ref('notes', 'thought');
  const root = withThought('notes', { noteFor: { board: 'map', element: 'c' } });
  expect(removeNodesEverywhere(root, [C])).toBe(root);
  expect(removableElements(root, [C, B])).toEqual([B]);
  expect(names(removeNodesEverywhere(root, [C, thought]), 'c')).toBe(false);
  expect(names(removeNodesEverywhere(removeNodesEverywhere(root, [thought]), [C]), 'c')).toBe(false);
  const onThought = frozen({ ...root, nodes: [element('later', { noteFor: { board: 'notes', element: 'thought' } })] });
  expect(removeNodesEverywhere(onThought, [C, thought])).toBe(onThought);
});

test('references follow an element to another board', () => {
  const place = ref('root', 'moved');
  const moved = mapElementRefs(project, (old) => (old.boardId === 'map' && old.nodeId === 'c' ? place : old));
  expect(moved.mainmap).toMatchObject({
    elementRefs: [place, B],
    homeItems: [elementRefId(place), '@profile', elementRefId(place), 'b'],
    priorityScopes: { map: { refs: [place], ids: [elementRefId(place), '@public:sittra'] } },
    functionalWorkspace: { records: { [elementKey(place)]: { amount: 1 }, [elementKey(B)]: { packageParent: place } } },
  });
  const { mainmap } = moved.maps![0]!;
  expect(mainmap).toEqual({
    version: 1,
    theme: 'cream',
    spatial: { positions: { d: { col: 2, row: 1 } }, hidden: [] },
  });
  expect(mapElementRefs(project, (same) => ({ ...same }))).toBe(project);
});

test('the file of a deleted element goes with it, unless another one shows it too', () => {
  const file = (id: string) => ({ id, name: id, mime: 'image/png', src: 'data:image/png;base64,' });
  const nodes = [
    element('a', { assetId: 'own' }),
    element('b', { assetId: 'shared' }),
    element('d', { assetId: 'shared' }),
  ];
  const assets = { own: file('own'), shared: file('shared'), spare: file('spare') };
  const root = frozen(boardOf('root', nodes, { assets }));
  expect(Object.keys(removeNodesEverywhere(root, [A, B]).assets)).toEqual(['shared', 'spare']);
  expect(Object.keys(removeNodesEverywhere(root, [A, B, ref('root', 'd')]).assets)).toEqual(['spare']);
});

test('boards that were copied have files of their own, though their ids are the same', () => {
  const assets = { photo: { id: 'photo', name: 'photo', mime: 'image/png', src: 'data:image/png;base64,' } };
  const boards = ['one', 'copy'].map((id) => boardOf(id, [element('a', { assetId: 'photo' })], { assets }));
  const portals = boards.map(({ id }) => element(`to-${id}`, { submapId: id }));
  const left = removeNodesEverywhere(frozen(boardOf('root', portals, { maps: boards })), [ref('copy', 'a')]);
  expect(left.maps!.map((board) => Object.keys(board.assets))).toEqual([['photo'], []]);
});
