import { expect, test } from 'vitest';
import { findBoard } from '../../../model/board/board-path';
import type { BoardNode } from '../../../model/board/types';
import { STORAGE_FRAME_SOURCE } from '../../../model/edit/storage-boards';
import { BOARD_LIMITS } from '../../../model/records/limits';
import { boardOf, element } from '../../../testing/boards';
import { tidied } from './tidied';

/** On the public page lies a storage board with a private note, as earlier versions have put it there. */
function published(nodes: readonly BoardNode[]) {
  const portal = element('to storage', { submapId: 'storage', source: STORAGE_FRAME_SOURCE, locked: true }, 'frame');
  const page = boardOf('page', [element('about me'), portal], { maps: [boardOf('storage', [element('letter')])] });
  const garden = boardOf('garden', [element('rose')]);
  return boardOf('root', nodes, { maps: [page, garden], mainmap: { version: 1, theme: 'cream', publicMapId: 'page' } });
}

const idsOn = (root: ReturnType<typeof published>, boardId: string) =>
  findBoard(root, boardId)?.nodes.map(({ id }) => id);

test('private notes on the public page come back as a project opens, and it opens as well when there is no room', async () => {
  expect(idsOn(await tidied(published([element('task')])), 'page')).toEqual(['about me']);
  const orders = Array.from({ length: BOARD_LIMITS.nodes }, (_, at) =>
    element(`to garden ${at}`, { submapId: 'garden' }),
  );
  const full = await tidied(published(orders));
  expect([idsOn(full, 'page'), idsOn(full, 'storage')]).toEqual([['about me', 'to storage'], ['letter']]);
});
