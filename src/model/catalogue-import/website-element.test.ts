/*
 * Checks how web sites become link elements on a board: which addresses count as the same page,
 * where new elements go, and what happens at the limits of a board and an element. Batches of
 * pasted text pass through parseUrlBatch and then addLinkNodes, which returns the given board
 * itself if there is nothing to add.
 */
import { expect, test } from 'vitest';
import { createBoard, createNode } from '../board/create';
import { validateBoardTree } from '../board/validate-tree';
import { parseUrlBatch } from '../public-map/website-reading';
import { cellKey } from '../records/grid-cell';
import { addLinkNodes, findWebsiteElement, websiteFields } from './website-element';

const links = (board: ReturnType<typeof createBoard>) => board.nodes.map(({ url }) => url);

test('each page gets one element, beside the picture of the board', () => {
  const known = createNode('link', 360, 0, { url: 'https://www.a.example/x/' });
  const board = { ...createBoard('Linkliste'), nodes: [known] };
  const batch = parseUrlBatch('https://a.example/x?utm_source=y\nhttps://b.example\nhttps://c.example/buch.pdf');
  const added = addLinkNodes(board, batch);
  // The known element keeps its own spelling of the address, and the new ones follow in the order
  // of the batch.
  expect(links(added)).toEqual([known.url, 'https://b.example/', 'https://c.example/buch.pdf']);
  const cells = added.nodes.slice(1).map(({ reactiveCell }) => cellKey(reactiveCell!));
  // Three listed cells and two new ones give 5 only if the new cells differ from each other and
  // from the listed ones.
  expect(new Set(['0,0', '0,1', '1,0', ...cells]).size).toBe(5);
  expect(added.nodes[2]?.elementPresentation?.sourceLine).toMatchObject([{ kind: 'pdf' }]);
  expect(addLinkNodes(added, batch)).toBe(added);
});

test('a full board takes none of them', () => {
  // One below the limit: a single site makes it 200, and a second one makes the whole call fail.
  const nodes = Array.from({ length: 199 }, () => createNode('note', 0, 0));
  const board = { ...createBoard('Voll'), nodes };
  expect(links(addLinkNodes(board, parseUrlBatch('https://a.example')))).toHaveLength(200);
  expect(() => addLinkNodes(board, parseUrlBatch('https://a.example\nhttps://b.example'))).toThrow('limit');
});

test('what doesn’t fit into an element is left out, so that the project takes it', () => {
  // About 2900 characters, far above the 500 a source may have, so the source shrinks to the
  // origin while `url` stays whole.
  const url = `https://a.example/${'x'.repeat(2900)}`;
  // The number at the start keeps the 40 tags distinct, so they are dropped for their length or
  // count and not as duplicates.
  const tags = Array.from({ length: 40 }, (_, index) => `${index}`.padEnd(80, 'x'));
  const site = { url, title: 'T'.repeat(300), tags };
  const board = addLinkNodes(createBoard('Linkliste'), [site]);
  expect(validateBoardTree(board).nodes[0]).toMatchObject({ url, source: 'https://a.example' });
  expect(websiteFields(site).tags?.split(', ')).toHaveLength(12);
  // The final slash makes no difference to the lookup either.
  expect(findWebsiteElement(board, `${url}/`)).toBe(board.nodes[0]);
});
