import { describe, expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { describeInZones } from '../../testing/zones';
import { tidyProject } from '../board/all-boards/tidy-project';
import { findBoard } from '../board/board-path';
import { itemIdOf } from '../board/item-ids';
import type { BoardDocument } from '../board/types';
import { ensureMagazineElement, scheduleMagazine } from '../catalogue-import/keep-magazine';
import { findMagazineElement } from '../collection/magazine-element';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { addElement } from '../edit/create-element';
import { removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { setStandardRecord, standardRecordOf } from '../element/standard-record';
import { createStandardElement } from '../standard-orders/standard-elements';
import { addToCategory, categoryItemIds, categoryMembers, removeFromPriorityScope } from './category-members';
import { listCategories } from './category-strip';
import {
  createCategory,
  renameCategory,
  renameSubMap,
  reorderCategory,
  setCategoryHidden,
  styleCategory,
} from './change-categories';

const empty = frozen(boardOf('root', []));
const elements = (count: number) => Array.from({ length: count }, (_, at) => element(`n${at}`));
const idsOf = (root: BoardDocument) => listCategories(root, true).map(({ id }) => id.replace('@standard:', ''));
const category = (root: BoardDocument, id: string) => listCategories(root, true).find((entry) => entry.id === id);
const titlesOf = (root: BoardDocument, id: string) => categoryMembers(root, id).map(({ node }) => node.text);

describe('the category strip', () => {
  test('starts with the standard orders', () => {
    expect(idsOf(empty).join(' ')).toBe(
      'calendar tasks root notes knowledge inbox projects collections files media links contacts messages apps finance inventory places',
    );
    expect(
      listCategories(empty, false, 'en')
        .map(({ title }) => title)
        .slice(0, 4),
    ).toEqual(['Calendar', 'Tasks', 'Korvo Home', 'Notes']);
    expect(category(empty, '@standard:places')!.hidden).toBe(true);
  });

  test('omits projects, collections and the draft of the public map', () => {
    const project = createStandardElement(empty, 'projects', { text: 'Umzug' });
    const { root, boardId } = createCategory(project.root, 'Garten');
    const own = idsOf(root).filter((id) => !idsOf(empty).includes(id));
    expect(own).toEqual([boardId]);
    const asPublic = { ...root, mainmap: { ...root.mainmap!, publicMapId: boardId } };
    expect(idsOf(asPublic)).toEqual(idsOf(empty));
  });

  test('has a social category once something refers to it', () => {
    const root = setCategoryHidden(
      setStandardRecord(boardOf('root', [element('x')]), { boardId: 'root', nodeId: 'x' }, {}),
      'root',
      true,
    );
    expect(category(root, '@category:social')).toBeUndefined();
    const scoped = {
      ...root,
      mainmap: { version: 1, theme: 'cream', priorityScopes: { '@category:social': { refs: [], ids: [] } } },
    } as const;
    expect(category(scoped, '@category:social')).toMatchObject({ title: 'Social', hidden: true });
    const shown = setCategoryHidden(renameCategory(scoped, '@category:social', 'Leute'), '@category:social', false);
    expect(category(shown, '@category:social')).toMatchObject({ title: 'Leute', hidden: false });
  });

  test('keeps its arrangement, also after saving and loading', () => {
    const { root, categoryId } = createCategory(empty, 'Garten');
    const hidden = setCategoryHidden(root, '@standard:notes', true);
    const coloured = styleCategory(hidden, categoryId, { color: '#AABBCC', motif: 'leaf' });
    const arranged = reorderCategory(coloured, categoryId, '@standard:calendar');
    const loaded = graphToBoardTree(structuredClone(boardTreeToGraph(arranged)));
    expect(listCategories(loaded, true)).toEqual(listCategories(arranged, true));
    expect(listCategories(loaded)[0]).toMatchObject({ id: categoryId, color: '#aabbcc', motif: 'leaf' });
    expect(category(loaded, '@standard:notes')!.hidden).toBe(true);
  });

  test.each([
    ['calendar', 'root', 'tasks root calendar notes'],
    ['notes', 'tasks', 'calendar notes tasks root'],
    ['notes', 'gone', 'calendar tasks root notes'],
  ])('%s moves to the position of %s', (id, target, expected) => {
    const idFor = (name: string) => (name === 'root' ? name : `@standard:${name}`);
    const root = reorderCategory(empty, idFor(id), idFor(target));
    expect(idsOf(root).slice(0, 4).join(' ')).toBe(expected);
  });

  test('ignores changes that fixed categories don’t allow', () => {
    expect(renameCategory(empty, '@standard:notes', 'Neu')).toBe(empty);
    expect(styleCategory(empty, '@standard:notes', { motif: 'leaf' })).toBe(empty);
    expect(styleCategory(empty, 'root', { color: 'red' })).toBe(empty);
    expect(setCategoryHidden(empty, 'root', true)).toBe(empty);
    expect(category(styleCategory(empty, 'root', { color: '#112233' }), 'root')!.color).toBe('#112233');
  });
});

describe('a personal category', () => {
  test('is a frame beside the others on the map, and lies below the cards on the canvas', () => {
    const first = createCategory(boardOf('root', [element('bed', { x: 100, y: 0, w: 200, h: 100 })]), ' Garten ', {
      color: '#AABBCC',
    });
    const second = createCategory(first.root, 'Küche');
    const at = (col: number) => ({ frame: true, frameOrigin: { col, row: 0 } });
    expect(second.root.nodes.slice(1)).toMatchObject([
      { kind: 'map', text: 'Garten', submapId: first.boardId, fill: '#AABBCC', elementPresentation: at(6) },
      { id: second.portalId, elementPresentation: at(12) },
    ]);
    expect(second.root.nodes.map(({ x, y }) => [x, y])).toEqual([
      [100, 0],
      [100, 130],
      [100, 340],
    ]);
  });

  test('is removed completely when it is deleted', () => {
    const first = createCategory(empty, 'Garten');
    const { root, categoryId } = createCategory(first.root, 'Küche');
    const deleted = tidyProject(removeNodesEverywhere(root, [{ boardId: 'root', nodeId: first.portalId }]));
    const third = createCategory(deleted, 'Keller');
    expect(Object.keys(third.root.mainmap!.pairedCategories!.colors)).toEqual([categoryId, third.categoryId]);
    const opened = tidyProject(third.root);
    expect(opened.maps!.map(({ title }) => title)).toEqual(['Küche', 'Keller']);
    // The next position in the row is taken.
    const { nodes } = createCategory(opened, 'Dach').root;
    expect(nodes.map((node) => node.elementPresentation?.frameOrigin?.col)).toEqual([12, 18, 24]);
  });

  test('is visible with its contents even if the root was full', () => {
    const { root, categoryId, boardId } = createCategory(boardOf('root', elements(199)), 'Garten');
    expect(category(root, categoryId)!.title).toBe('Garten');
    const planted = { ...findBoard(root, boardId)!, nodes: [element('Rose')] };
    const [storage] = root.maps!;
    const grown = { ...root, maps: [{ ...storage!, maps: [planted] }] };
    expect(titlesOf(grown, categoryId)).toEqual(['Rose']);
  });

  test('has the title of its board, wherever that was renamed', () => {
    const { root, categoryId, portalId } = createCategory(empty, 'Garten');
    const renamed = renameCategory(root, categoryId, 'Beete');
    expect([renamed.nodes[0]!.text, renamed.maps![0]!.title]).toEqual(['Beete', 'Beete']);
    expect(category(renameSubMap(renamed, 'root', portalId, 'Balkon'), categoryId)!.title).toBe('Balkon');
    expect(renameSubMap(renamed, 'root', portalId, ' ')).toBe(renamed);
  });

  test('is refused without a name, with an invalid style and beyond forty boards', () => {
    expect(outcome(() => createCategory(empty, ' '))).toBe('category-create');
    expect(outcome(() => createCategory(empty, 'Neu', { motif: 'X' }))).toBe('category-style');
    const ids = Array.from({ length: 40 }, (_, at) => `b${at}`);
    const portals = ids.map((id) => element(`to-${id}`, { submapId: id, source: 'x' }, 'map'));
    const maps = ids.map((id) => boardOf(id, []));
    expect(outcome(() => createCategory(boardOf('root', portals, { maps }), 'Neu'))).toBe('category-create');
    expect(outcome(() => createCategory(boardOf('root', [], { maps }), 'Neu'))).toHaveProperty('categoryId');
  });
});

describe('members of a category', () => {
  test('are on its board or were added to it', () => {
    const { root: made, categoryId } = createCategory(boardOf('root', [element('a'), element('b')]), 'Garten');
    const a = { boardId: 'root', nodeId: 'a' };
    const archived = setStandardRecord(made, a, { archived: true });
    const root = addToCategory(archived, categoryId, [a], ['@public:sittra']);
    expect([titlesOf(root, categoryId), categoryItemIds(root, categoryId)]).toEqual([['a'], ['@public:sittra']]);
    expect(standardRecordOf(root, a).archived).toBe(false);
    expect(addToCategory(root, categoryId, [a])).toBe(root);
    const emptied = removeFromPriorityScope(removeFromPriorityScope(root, categoryId, a), categoryId, '@public:sittra');
    expect([titlesOf(emptied, categoryId), categoryItemIds(emptied, categoryId)]).toEqual([[], []]);
    expect(removeFromPriorityScope(emptied, categoryId, a)).toBe(emptied);
    expect(outcome(() => addToCategory(root, 'gone', [a]))).toBe('category-destination');
  });

  test('of the home are on the root or in its storage, or were selected', () => {
    const { root } = addElement(boardOf('root', elements(199)), 'notes', { text: 'Neu' });
    expect(titlesOf(root, 'root')).toHaveLength(200);
    const inPortal = boardOf('below', [element('deep'), element('other')]);
    const chosen = boardOf('root', [element('me'), element('portal', { submapId: 'below' }, 'map')], {
      maps: [inPortal],
      mainmap: {
        version: 1,
        theme: 'cream',
        profileElementId: 'me',
        elementRefs: [{ boardId: 'below', nodeId: 'deep' }],
      },
    });
    expect(titlesOf(chosen, 'root')).toEqual(['portal', 'deep']);
  });
});

describe('the magazine', () => {
  test('is a single element that is restored when needed', () => {
    const root = ensureMagazineElement(boardOf('root', elements(199)), true, '@standard:knowledge');
    const { node, board } = findMagazineElement(root)!;
    expect(node).toMatchObject({ kind: 'link', text: 'Sittra', source: 'korvo:system:sittra' });
    expect(root.mainmap!.homeItems).toEqual([itemIdOf({ boardId: board.id, nodeId: node.id })]);
    expect(ensureMagazineElement(root, true, '@standard:knowledge')).toBe(root);
    const ref = { boardId: board.id, nodeId: node.id };
    const archived = setStandardRecord(root, ref, { archived: true });
    expect(standardRecordOf(ensureMagazineElement(archived), ref).archived).toBe(false);
  });
});

describeInZones('reading the magazine', () => {
  test('is scheduled for the local day', () => {
    const root = scheduleMagazine(empty, '2026-03-02T00:30', '@standard:knowledge');
    expect(root.nodes).toMatchObject([{ start: '2026-03-02', moment: new Date('2026-03-02T00:30').toISOString() }]);
    expect(scheduleMagazine(root, '2026-03-02T00:30', '@standard:knowledge')).toBe(root);
    expect(outcome(() => scheduleMagazine(empty, 'morgen', 'root'))).toBe('Invalid date');
  });
});
