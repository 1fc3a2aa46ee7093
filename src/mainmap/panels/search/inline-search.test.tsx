import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { boardOf, element } from '../../../testing/boards';
import { show } from '../../../testing/show';
import { InlineSearch } from './inline-search';

test('appointments of the same name are told apart by their days', async () => {
  const appointment = (id: string, start: string, body = '') => element(id, { text: 'Zahnarzt', start, body });
  const root = boardOf('root', [appointment('check-up', '2024-02-06'), appointment('filling', '2024-03-12', 'Links')]);
  show(<InlineSearch root={root} query="Zahnarzt" onQuery={() => {}} onOpen={() => {}} />);
  await expect.element(page.getByRole('list')).toHaveTextContent('Zahnarzt6. Feb. 2024');
  await expect.element(page.getByRole('list')).toHaveTextContent('Zahnarzt12. März 2024 · Links');
});
