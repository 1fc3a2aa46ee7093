import { describe, expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { groupIntoSubMap, moveIntoSubMap } from '../canvas/group-nodes';
import { listCategories } from '../categories/category-strip';
import { elementEntries } from '../edit/element-index';
import { moveElementsToOrder } from '../edit/move-elements';
import { editStandardElement } from '../element/edit-element';
import { isStarred, setArchived, setFavorite } from '../element/marks';
import { renameNode } from '../element/rename-node';
import { setStandardRecord } from '../element/standard-record';
import { shownElements } from '../lines/shown-elements';
import { listOrderFrames } from '../map/order-frames';
import { buildSearchIndex } from '../map/search-index';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { leadToWebsite } from '../removing/lead-to-website';
import { removeElements } from '../removing/removed-orders';
import { applyProgram } from '../script/programs-on-board';
import { membersOfStandardOrder } from '../standard-orders/standard-orders';
import { findBoard } from './board-path';
import { flattenBoardTree } from './tree';
import type { BoardDocument } from './types';
import { validateBoardTree } from './validate-tree';

const card = (id: string, submapId: string, text: string) => element(id, { submapId, text }, 'map');
const [one, other] = ['one', 'other'].map((nodeId) => ({ boardId: 'root', nodeId }));

/** "house" has two cards, "attic" has one. */
const root = frozen(
  boardOf('root', [card('one', 'house', 'house'), card('other', 'house', 'house'), card('up', 'attic', 'attic')], {
    maps: [boardOf('house', [element('chair')]), boardOf('attic', [])],
  }),
);

const CHANGES: Readonly<Record<string, (project: BoardDocument) => BoardDocument>> = {
  removing: (project) => removeElements(project, [one!], 'remove'),
  'removing and keeping': (project) => removeElements(project, [other!], 'keep'),
  filing: (project) => moveElementsToOrder(project, [other!], 'attic').root,
  grouping: (project) => groupIntoSubMap(project, 'root', ['one'], 'Haus und Hof').root,
  nesting: (project) => moveIntoSubMap(project, 'root', ['other'], 'attic'),
  'a web site': (project) => leadToWebsite(project, one!, 'https://haus.example/'),
  'a program': (project) => applyProgram(project, 'MOVE "one" -> "attic"').root,
};

describe('an order with two cards', () => {
  test.each(Object.entries(CHANGES))('keeps what lies in it, whatever is done with one: %s', (_, change) => {
    const after = validateBoardTree(change(root));
    expect(after).not.toEqual(root);
    const entries = flattenBoardTree(after);
    const cards = entries.filter(({ node }) => node.submapId === 'house');
    expect(cards.length).toBeGreaterThan(0);
    for (const { board } of cards) expect(board.maps?.map(({ id }) => id)).toContain('house');
    expect(findBoard(after, 'house')?.nodes).toEqual([findBoard(root, 'house')!.nodes[0]]);
  });

  test('doesn’t move into itself', () => {
    expect(outcome(() => moveIntoSubMap(root, 'root', ['other'], 'house'))).toBe('invalid');
    expect(outcome(() => moveElementsToOrder(root, [other!], 'house'))).toBe('move-target');
  });

  test('is shown once, and a project stays one', () => {
    expect(shownElements(root).map(({ name, contents }) => [name, contents.length])).toEqual([
      ['house', 1],
      ['attic', 0],
    ]);
    const project = setStandardRecord(root, other!, { categories: ['projects'] });
    const titlesOf = (board: BoardDocument) =>
      listCategories(board).flatMap(({ kind, title }) => (kind === 'order' ? title : []));
    expect([titlesOf(root), titlesOf(project)]).toEqual([['house', 'attic'], ['attic']]);
  });

  test('keeps the place of its frame on the map when the first one goes', () => {
    const frameOrigin = { col: 3, row: 9 };
    const placed = { ...DEFAULT_ELEMENT_PRESENTATION, frame: true, frameOrigin };
    const nodes = root.nodes.map((node) => (node.id === 'one' ? { ...node, elementPresentation: placed } : node));
    const left = removeElements({ ...root, nodes }, [one!], 'remove');
    expect(listOrderFrames(left).find(({ id }) => id === 'house')?.origin).toEqual(frameOrigin);
  });

  test('is left as it is when the card that was to be removed is locked', () => {
    const noted = setStandardRecord(root, one!, { goal: 'Dach' });
    const locked = { ...noted, nodes: noted.nodes.map((node) => ({ ...node, locked: node.id === 'one' })) };
    expect(removeElements(locked, [one!], 'keep')).toBe(locked);
  });

  test('is listed and found once, and starred and archived with both', () => {
    const listed = (project: BoardDocument) => membersOfStandardOrder(project, 'inbox').map(({ node }) => node.id);
    const found = buildSearchIndex(root, 'house').flatMap(({ nodeId = [] }) => nodeId);
    expect([listed(root), found]).toEqual([['one', 'up'], ['one']]);
    for (const card of [one!, other!]) {
      const archived = setArchived(root, card, true);
      expect(listed(archived)).toEqual(['up']);
      expect(listed(setArchived(archived, card, false))).toEqual(['one', 'up']);
      expect(elementEntries(setFavorite(root, card, true)).filter(isStarred).length).toBe(2);
    }
    // What somebody has written on the other card is found there.
    const written = editStandardElement(root, other!, { body: 'Ziegel' });
    expect(listed(written)).toEqual(['one', 'other', 'up']);
    expect(buildSearchIndex(written, 'Ziegel').flatMap(({ nodeId = [] }) => nodeId)).toEqual(['other']);
  });

  test('has one name', () => {
    const renamed = renameNode(root, other!, 'Hof');
    expect(renamed.nodes.map(({ text }) => text)).toEqual(['Hof', 'Hof', 'attic']);
    expect(findBoard(renamed, 'house')?.title).toBe('Hof');
  });
});
