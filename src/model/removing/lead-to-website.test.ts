/*
 * Tests what becomes of an order when the card that opens it is made to lead to a web site. The
 * project has one map card, which opens a garden board with one note. Successful results also pass
 * the tree validator, so a broken structure would fail too.
 */
import { expect, test } from 'vitest';
import { findBoard } from '../board/board-path';
import { createBoard, createNode } from '../board/create';
import type { BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { leadToWebsite } from './lead-to-website';

const URL = 'https://garten.example/';

/**
 * `inside` changes the note within the garden, not the card that opens it.
 */
function projectWith(inside: Partial<BoardNode>) {
  const garden = { ...createBoard('Garten'), nodes: [createNode('note', 0, 0, { text: 'Dahlien', ...inside })] };
  const portal = createNode('map', 0, 0, { text: 'Garten', submapId: garden.id });
  const root = { ...createBoard('Projekt'), nodes: [portal], maps: [garden] };
  return { root, portal, garden, ref: { boardId: root.id, nodeId: portal.id } };
}

test('an order becomes a link, and what lay in it is gone', () => {
  const { root, garden, ref } = projectWith({});
  const next = validateBoardTree(leadToWebsite(root, ref, URL));
  expect(next.nodes[0]).toMatchObject({ kind: 'link', url: URL });
  expect(next.nodes[0]?.submapId).toBeUndefined();
  // The garden board itself is still found; only its nodes are gone.
  expect(findBoard(next, garden.id)?.nodes).toEqual([]);
});

test('an order that another card opens keeps all that lies in it', () => {
  const { root, portal, garden, ref } = projectWith({});
  const second = { ...portal, id: 'second' };
  const next = validateBoardTree(leadToWebsite({ ...root, nodes: [portal, second] }, ref, URL));
  expect(next.nodes[1]).toEqual(second);
  expect(findBoard(next, garden.id)?.nodes).toEqual(garden.nodes);
});

test('a protected element keeps its order', () => {
  const { root, ref } = projectWith({ locked: true });
  expect(() => leadToWebsite(root, ref, URL)).toThrow('standard-locked');
  const free = projectWith({});
  // Here the lock is on the card itself, whose kind and address already match the target, so the
  // refusal can't depend on a change to them.
  const portal = { ...free.portal, kind: 'link' as const, url: URL, locked: true };
  expect(() => leadToWebsite({ ...free.root, nodes: [portal] }, free.ref, URL), 'which it has already').toThrow(
    'locked',
  );
});
