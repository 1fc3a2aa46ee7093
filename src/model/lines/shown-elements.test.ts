import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { shownElements } from './shown-elements';

test('a check list is published with its boxes, not with the signs that stand for them', () => {
  const board = boardOf('map', [element('Einkauf', { body: '[x] Mehl\n\n[ ] Milch\nBrot' }, 'list')]);
  expect(shownElements(board)[0]!.body).toBe('☑ Mehl\n☐ Milch\n☐ Brot');
});
