import { expect, test } from 'vitest';
import { boardOf, element } from '../../../testing/boards';
import { createStudio } from '../../core/studio';
import { canvasOf } from '../canvas';
import { connectCards } from './add-cards';

test('cards that are connected once more keep their one connection, which opens', () => {
  const studio = createStudio();
  const canvas = canvasOf(studio);
  const { store } = studio;
  store.setRoot(boardOf('root', [element('Milk'), element('Shop')]));
  const connect = (from: string, to: string) => {
    store.setState({ selectedEdge: undefined });
    connectCards(canvas, from, to);
    return store.getState().selectedEdge;
  };
  const first = connect('Milk', 'Shop');
  expect(connect('Milk', 'Shop')).toBe(first);
  expect(connect('Shop', 'Milk')).not.toBe(first);
  expect(store.getBoard().edges).toHaveLength(2);
});
