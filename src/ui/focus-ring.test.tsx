import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { show } from '../testing/show';
import { showFocusRingForKeys } from './focus-ring';
import './styles/index.css';

test('the focus ring is only visible for keyboard users when a script moves the focus', async () => {
  showFocusRingForKeys();
  const { place } = show(
    <div className="k">
      <input aria-label="name" />
      <button type="button">next</button>
    </div>,
  );
  const button = place.querySelector('button')!;
  const ringAfter = async (action: () => Promise<void>) => {
    await action();
    button.focus();
    return getComputedStyle(button).outlineStyle;
  };
  expect(await ringAfter(() => userEvent.keyboard('{Tab}'))).toBe('solid');
  expect(await ringAfter(() => page.getByLabelText('name').click())).toBe('none');
  expect(await ringAfter(() => userEvent.type(place.querySelector('input')!, 'Ada'))).toBe('none');
  expect(await ringAfter(() => userEvent.keyboard('{Shift}'))).toBe('solid');
});
