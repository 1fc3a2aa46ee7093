import { expect, test } from 'vitest';
import { boardOf, element } from '../../../testing/boards';
import { createStudio } from '../../core/studio';
import { canvasOf } from '../canvas';
import { styleSelection } from './selection';

test('all selected cards get the same looks in one step, but locked ones and the others', () => {
  const studio = createStudio();
  const canvas = canvasOf(studio);
  const { store } = studio;
  store.setRoot(
    boardOf('root', [element('one'), element('two'), element('fixed', { locked: true }), element('other')]),
  );
  store.setState({ selection: ['one', 'two', 'fixed'] });
  const sizes = () => store.getBoard().nodes.map(({ fontSize }) => fontSize);
  const before = sizes();
  styleSelection(canvas, { fontSize: 40 });
  styleSelection(canvas, { fontSize: 44 });
  expect(sizes()).toEqual([44, 44, before[2], before[3]]);
  store.undo();
  expect(sizes()).toEqual(before);
});
