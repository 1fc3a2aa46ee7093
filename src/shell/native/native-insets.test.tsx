import { expect, test } from 'vitest';
import { applyNativeInsets } from './native-insets';

test('the styles follow the app’s insets and ignore invalid ones', () => {
  applyNativeInsets();
  const report = (detail: unknown) => window.dispatchEvent(new CustomEvent('korvo-native-insets', { detail }));
  const inPage = (value: number) => `${Math.ceil(value / devicePixelRatio)}px`;
  const { style } = document.documentElement;
  const read = () => ['--korvo-cutout-top', '--korvo-gesture-bottom'].map((name) => style.getPropertyValue(name));

  report([0, 96, 0, 48, [], 60]);
  expect(read()).toEqual([inPage(96), inPage(60)]);
  for (const nonsense of [null, [0, 1, 0, 0], ['x', 1, 0, 0, []], [0, 1, 0, 0, [null]]]) report(nonsense);
  expect(read()).toEqual([inPage(96), inPage(60)]);
  report([0, 50, 0, 0, []]);
  expect(read()).toEqual([inPage(50), '']);
});
