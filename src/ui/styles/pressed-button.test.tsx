import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import './index.css';

test('a button that is centred by its own transform stays under the finger while it is pressed', async () => {
  const onClick = vi.fn();
  const style = { position: 'absolute', left: '50%', width: 200, transform: 'translateX(-50%)' } as const;
  show(
    <button type="button" className="k-button" style={style} onClick={onClick}>
      Keep
    </button>,
  );
  await page.getByRole('button', { name: 'Keep' }).click({ position: { x: 20, y: 20 }, delay: 300 });
  expect(onClick).toHaveBeenCalledOnce();
});
