import { expect, test } from 'vitest';
import { createBoard, createNode } from '../board/create';
import type { BoardDocument } from '../board/types';
import { ensureOwnMap, ensurePublicDesign, renameProfile } from './own-map';

test('a project has one personal map and one public design', () => {
  const project = createBoard('Projekt');
  for (const ensure of [(root: typeof project) => ensureOwnMap(root, 'Meine Karte'), ensurePublicDesign]) {
    const made = ensure(project);
    expect(made.root.maps?.map(({ id }) => id)).toEqual([made.boardId]);
    expect(ensure(made.root)).toEqual(made);
  }
  const { root, boardId } = ensureOwnMap(project, 'Meine Karte');
  expect(root.nodes[0]).toMatchObject({ text: 'Meine Karte', submapId: boardId });
  expect(root.mainmap?.priorityScopes?.[boardId]?.ids).toEqual(['@folder:planner', '@folder:folders', '@design']);
});

test('on the canvas the card of the personal map covers no other', () => {
  const card = createNode('note', 0, 0, { w: 440, h: 440 });
  const { root } = ensureOwnMap({ ...createBoard('Projekt'), nodes: [card] }, 'Meine Karte');
  const { x, y, w, h } = root.nodes.find(({ text }) => text === 'Meine Karte')!;
  expect(x >= 440 || y >= 440 || x + w <= 0 || y + h <= 0).toBe(true);
});

test('the public page is called after the person, until it has a title of its own', () => {
  const titleOf = ({ maps }: BoardDocument) => maps![0]!.title;
  const { root } = ensurePublicDesign(renameProfile(createBoard('Projekt'), 'Ada Echtname'));
  let now = root;
  const titles = ['Anna', '', 'Ada'].map((name) => {
    now = renameProfile(now, name);
    return titleOf(now);
  });
  expect([titleOf(root), ...titles]).toEqual(['Ada Echtname', 'Anna', 'My Order', 'Ada']);
  const titled = { ...root, maps: [{ ...root.maps![0]!, title: 'Mein Garten' }] };
  expect(titleOf(renameProfile(titled, 'Anna'))).toBe('Mein Garten');
});
