import { expect, test } from 'vitest';
import { editStandardElement } from '../../../model/element/edit-element';
import { addToOrderFolder } from '../../../model/order-table/fill-folders';
import { buildOrderBoard } from '../../../model/order-table/order-board';
import { everyKind } from '../../../testing/every-kind';
import { wayInto } from './way-into';

test('a tile opens what shows the contents of its element', async () => {
  const { root, refs } = await everyKind();
  const tile = (name: string, now = root) =>
    [...buildOrderBoard(now, null, null).nodes.values()].find(({ item }) => item.title === name)!.item;
  expect(wayInto(root, null, tile('Post'))).toBe('folder');
  expect(wayInto(root, null, tile('Gartenhaus'))).toEqual({ map: expect.any(String) });
  const written = editStandardElement(root, refs.Gartenhaus!, { body: 'Im Mai steht das Dach' });
  expect(wayInto(written, null, tile('Gartenhaus', written))).toBe('element');
  for (const name of ['Die Brücke', 'Mietsachen', 'Reisebericht']) {
    expect(wayInto(root, null, tile(name))).toBe('element');
    // What was put into it on the table shows only there.
    const filled = addToOrderFolder(root, null, tile(name).ref, tile('Unterlagen').ref);
    expect(wayInto(filled, null, tile(name, filled))).toBe('folder');
  }
});
