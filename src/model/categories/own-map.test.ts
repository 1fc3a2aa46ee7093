import { expect, test } from 'vitest';
import { createBoard } from '../board/create';
import { ensureOwnMap, ensurePublicDesign } from './own-map';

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
