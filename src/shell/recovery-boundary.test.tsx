import { expect, test, vi } from 'vitest';
import { show } from '../testing/show';
import { LocaleProvider } from './language/locale';
import { RecoveryBoundary } from './recovery-boundary';

function Broken(): never {
  throw new Error('broken');
}

test('an error in a screen shows a restart button in the current language', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { place } = show(
    <LocaleProvider initial="en">
      <RecoveryBoundary>
        <Broken />
      </RecoveryBoundary>
    </LocaleProvider>,
  );
  expect(place.querySelector('main.vx-recovery h1')!.textContent).toBe('This view needs a restart.');
  expect(place.querySelector('button')!.textContent).toBe('Open saved work →');
});
