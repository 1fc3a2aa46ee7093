import { expect, test, vi } from 'vitest';
import { createWheelPinchRecognizer } from './pinch';

test('a pinch on a trackpad counts, the wheel alone does not, and no turn of a mouse wheel is too far', async () => {
  const page = document.createElement('div');
  const ratios: number[] = [];
  const end = vi.fn();
  const stop = createWheelPinchRecognizer(page, { move: (_from, _to, ratio) => ratios.push(ratio), end });
  const turn = (deltaY: number, ctrlKey = true) =>
    !page.dispatchEvent(new WheelEvent('wheel', { deltaY, ctrlKey, cancelable: true }));
  expect([turn(-8, false), turn(-8), turn(-8), turn(120)]).toEqual([false, true, true, true]);
  expect(ratios.map((ratio) => ratio.toFixed(2))).toEqual(['1.08', '1.17', '0.91']);
  expect(end).not.toHaveBeenCalled();
  await vi.waitFor(() => expect(end).toHaveBeenCalledExactlyOnceWith(false, true));
  stop();
  expect(turn(-8)).toBe(false);
});
