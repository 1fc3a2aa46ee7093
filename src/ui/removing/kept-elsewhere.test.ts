import { expect, test } from 'vitest';
import { removeElements } from '../../model/removing/removed-orders';
import { boardOf, element } from '../../testing/boards';
import { keptElsewhere } from './kept-elsewhere';

test('what is kept beside its order is nowhere else, also when something on another board was removed with that', () => {
  const bed = boardOf('bed', [element('rose')]);
  const garden = boardOf('garden', [element('to bed', { submapId: 'bed' }, 'map')], { maps: [bed] });
  const root = boardOf('root', [element('to garden', { submapId: 'garden' }, 'map'), element('bread')], {
    maps: [garden],
  });
  const refs = [
    { boardId: 'root', nodeId: 'bread' },
    { boardId: 'garden', nodeId: 'to bed' },
  ];
  expect(keptElsewhere(root, removeElements(root, refs, 'keep'), refs)).toBeUndefined();
});
