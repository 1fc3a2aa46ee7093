import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { boardOf } from '../../../testing/boards';
import { show } from '../../../testing/show';
import { CaptureSearch } from './capture-search';

test('a typed web address becomes a link, and not a word', async () => {
  const [onLink, onOwn] = [vi.fn(), vi.fn()];
  const garden = boardOf('garden', []);
  const others = { onFunction() {}, onCatalog() {}, onWord() {}, onNote: () => true, onFiles() {}, onFocus() {} };
  const address = 'https://garten.example/kompost';
  show(
    <CaptureSearch root={garden} board={garden} query={address} onQuery={() => {}} {...{ ...others, onLink, onOwn }} />,
  );
  await expect.element(page.getByRole('button', { name: 'Eigen' }).first()).toBeEnabled();
  await userEvent.click(page.getByRole('searchbox'));
  await userEvent.keyboard('{Enter}');
  expect(onLink).toHaveBeenCalledExactlyOnceWith(address);
  expect(onOwn).not.toHaveBeenCalled();
});
