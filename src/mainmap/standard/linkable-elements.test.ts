import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { linkableElements } from './linkable-elements';

test('of a hundred appointments with the same title, the newest can be linked, by title', () => {
  const old = Array.from({ length: 100 }, (_, at) => element(`dentist ${at}`, { text: 'Zahnarzt' }));
  const root = boardOf('root', [
    ...old,
    element('newer', { text: 'Zahnarzt' }),
    element('bill', { text: 'Arztrechnung' }),
  ]);
  const offered = linkableElements(root, [], 'arzt', 'de').map(({ node }) => node.id);
  expect(offered).toHaveLength(80);
  expect(offered.slice(0, 3)).toEqual(['bill', 'newer', 'dentist 99']);

  const [taken] = linkableElements(root, [], 'rechnung');
  expect(linkableElements(root, [taken!], 'rechnung')).toEqual([]);
});
