import { expect, test } from 'vitest';
import type { BoardDocument } from '../../model/board/types';
import { boardOf, connection, element } from '../../testing/boards';
import { drawBoardPicture } from './export-board-picture';

/** A picture whose left half is red and whose right half is blue. */
function twoColours(): string {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width: 40, height: 20 });
  const context = canvas.getContext('2d')!;
  for (const [x, colour] of [
    [0, '#ff0000'],
    [20, '#0000ff'],
  ] as const) {
    context.fillStyle = colour;
    context.fillRect(x, 0, 20, 20);
  }
  return canvas.toDataURL();
}

/** Reads colours at points of the board, which must begin at (0, 0). */
async function coloursOf(board: BoardDocument, points: readonly (readonly [x: number, y: number])[]) {
  const bitmap = await createImageBitmap(await drawBoardPicture(board, { container: document, locale: 'de' }));
  const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d')!;
  context.drawImage(bitmap, 0, 0);
  return points.map(([x, y]) => {
    const [red, green, blue] = context.getImageData((x + 70) * 2, (y + 70) * 2, 1, 1).data;
    return `#${[red!, green!, blue!].map((value) => value.toString(16).padStart(2, '0')).join('')}`;
  });
}

test('a picture shows cards, photos, connections and handwriting as they lie on the board', async () => {
  const photo = { id: 'photo', name: 'Foto.png', mime: 'image/png', src: twoColours() };
  const plain = { text: '', shadow: 'none', radius: 0 } as const;
  const board = boardOf(
    'root',
    [
      element('corner', { ...plain, w: 10, h: 10, fill: '#00ff00' }),
      element('turned', { ...plain, x: 100, y: 200, w: 200, h: 20, rotation: 90, fill: '#112233' }),
      element('photo', { ...plain, x: 400, w: 200, h: 100, assetId: 'photo', flip: true }, 'image'),
      element('end', { ...plain, x: 400, y: 200, w: 200, h: 20, fill: '#445566' }),
    ],
    {
      assets: { photo },
      edges: [connection('photo', 'end', { style: 'line', width: 8, color: '#010203' })],
      strokes: [
        {
          id: 'underline',
          points: [
            { x: 420, y: 80 },
            { x: 580, y: 80 },
          ],
          color: '#ffff00',
          width: 8,
          opacity: 1,
          brush: 'pen',
        },
      ],
    },
  );
  expect(
    await coloursOf(board, [
      [5, 5],
      [200, 120],
      [120, 210],
      [420, 50],
      [580, 50],
      [500, 80],
      [500, 120],
      // Above the sign in the middle of the connection, which each machine draws with a font of its own.
      [500, 143],
      [500, 210],
    ]),
  ).toEqual(['#00ff00', '#112233', '#f6f4ed', '#0000ff', '#ff0000', '#ffff00', '#010203', '#f6f4ed', '#445566']);
});

test('a picture that is missing is reported', async () => {
  const board = boardOf('root', [element('a', { assetId: 'gone' }, 'image')]);
  await expect(drawBoardPicture(board, { container: document, locale: 'de' })).rejects.toThrow('media');
});
