import { expect, test } from 'vitest';
import { addProjectTask } from '../../../model/categories/project-orders';
import { editStandardElement } from '../../../model/element/edit-element';
import { setStandardRecord } from '../../../model/element/standard-record';
import { addToOrderFolder } from '../../../model/order-table/fill-folders';
import { buildOrderBoard } from '../../../model/order-table/order-board';
import { createStandardElement } from '../../../model/standard-orders/standard-elements';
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
  const planned = setStandardRecord(root, refs.Gartenhaus!, {
    milestones: [{ id: 'roof', title: 'Dach', done: false }],
  });
  expect(wayInto(planned, null, tile('Gartenhaus', planned))).toBe('element');
  const { root: more, ref } = createStandardElement(root, 'projects', { text: 'Umzug' });
  expect(wayInto(more, null, tile('Umzug', more))).toBe('folder');
  const withTask = addProjectTask(more, ref, 'Kisten packen');
  expect(wayInto(withTask, null, tile('Umzug', withTask))).toBe('element');
  for (const name of ['Die Brücke', 'Mietsachen', 'Reisebericht']) {
    expect(wayInto(root, null, tile(name))).toBe('element');
    // What was put into it on the table shows only there.
    const filled = addToOrderFolder(root, null, tile(name).ref, tile('Unterlagen').ref);
    expect(wayInto(filled, null, tile(name, filled))).toBe('folder');
  }
});
