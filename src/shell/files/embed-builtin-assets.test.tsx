import { expect, test, vi } from 'vitest';
import { createBoard, createNode } from '../../model/board/create';
import { embedBuiltinAssets } from './embed-builtin-assets';

const picture = (assetId: string) => createNode('image', 0, 0, { assetId });

test('built-in pictures are embedded once per board that uses them', async () => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => new Response('png'));
  const below = { ...createBoard('Below'), nodes: [picture('builtin:paper-flower')] };
  const portal = createNode('map', 0, 0, { submapId: below.id });
  const flowers = [picture('builtin:paper-flower'), picture('builtin:paper-flower')];
  const root = { ...createBoard('Root'), nodes: [portal, ...flowers], maps: [below] };

  const embedded = await embedBuiltinAssets(root);
  const expected = { id: 'imported-paper-flower', name: 'paper-flower.png', src: 'data:image/png;base64,cG5n' };
  for (const board of [embedded, embedded.maps![0]!]) {
    expect(Object.values(board.assets)).toEqual([expect.objectContaining(expected)]);
    expect(board.nodes.at(-1)!.assetId).toBe(expected.id);
  }
  expect(window.fetch).toHaveBeenCalledTimes(1);

  vi.mocked(window.fetch).mockImplementation(async () => new Response('', { status: 404 }));
  await expect(embedBuiltinAssets(root)).rejects.toThrow('media');
});
