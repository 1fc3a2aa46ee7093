import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import './index.css';

test('a button that is centred by a transform stays under the finger while it is pressed', async () => {
  const onClick = vi.fn();
  show(
    <>
      <style>{'.centred { position: absolute; left: 50%; width: 200px; transform: translateX(-50%); }'}</style>
      <button type="button" className="centred k-button" onClick={onClick}>
        Keep
      </button>
    </>,
  );
  await page.getByRole('button', { name: 'Keep' }).click({ position: { x: 20, y: 20 }, delay: 300 });
  expect(onClick).toHaveBeenCalledOnce();
});
