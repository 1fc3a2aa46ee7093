import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { boardOf } from '../../testing/boards';
import { show } from '../../testing/show';
import { showNotice } from '../../ui/notices';
import { createStudioStore } from '../core/store';
import { NoticeLine } from './notice-line';

test('a notice is added to an existing live region, and answering it by keyboard restores the focus', async () => {
  const { place } = show(
    <>
      <button type="button">Weiter</button>
      <NoticeLine store={createStudioStore(boardOf('home', []))} />
    </>,
  );
  const region = place.querySelector('[aria-live]');
  expect(region).toBeEmptyDOMElement();
  const run = vi.fn();
  showNotice({ text: 'Entfernt.', action: { label: 'Rückgängig', run } });
  await expect.element(page.getByText('Entfernt.')).toBeVisible();
  expect(region).toHaveTextContent('Entfernt.');

  await userEvent.keyboard('{Tab}{Tab}{Enter}');
  expect(run).toHaveBeenCalledOnce();
  expect(region).toBeEmptyDOMElement();
  await expect.element(page.getByRole('button', { name: 'Weiter' })).toHaveFocus();
});
