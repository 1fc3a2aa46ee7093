import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { show } from '../../testing/show';
import { showFocused } from './show-focused';

test('the Tab key brings a control into sight as a whole, also where only its edge shows', async () => {
  const life = new AbortController();
  showFocused(life.signal);
  show(
    <div style={{ display: 'flex', width: 200, overflowX: 'auto' }}>
      {['Offen', 'Erledigt', 'Alle'].map((name) => (
        <button key={name} type="button" style={{ flex: 'none', width: 150 }}>
          {name}
        </button>
      ))}
    </div>,
  );
  const end = () => page.getByRole('button', { name: 'Erledigt' }).element().getBoundingClientRect().right;
  expect(end()).toBeGreaterThan(280);
  await userEvent.keyboard('{Tab}{Tab}');
  await expect.poll(end).toBeLessThan(210);
  life.abort();
});
