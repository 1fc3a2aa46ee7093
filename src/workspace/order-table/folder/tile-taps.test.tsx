import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type TileTapDetector, unfoldTapDetector } from './tile-taps';

const TILES = `
  <button data-order-tile="apple"><i>apple</i></button>
  <button data-order-tile="pear"></button>
  <button data-order-tile="sour" aria-disabled="true"></button>
  <section data-order-unfold-root><button data-order-tile="inside"></button></section>`;

let taps: string[];
let place: HTMLElement;
let detector: TileTapDetector;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] });
  taps = [];
  place = document.body.appendChild(document.createElement('div'));
  place.innerHTML = TILES;
  detector = unfoldTapDetector(place, ({ key, side }) => taps.push(`${key} ${side}`));
});

afterEach(() => {
  detector.destroy();
  place.remove();
  vi.useRealTimers();
});

const tileOf = (key: string) => place.querySelector<HTMLElement>(`[data-order-tile=${key}]`)!;

/** Without a `detail` the click comes from a key, as in browsers. */
function tap(key: string, clientX = 0, detail = 1) {
  const target = tileOf(key).firstElementChild ?? tileOf(key);
  const click = new MouseEvent('click', { bubbles: true, clientX, detail });
  target.dispatchEvent(Object.defineProperty(click, 'timeStamp', { value: performance.now() }));
}

test.each([
  { second: 'apple', after: 299, moved: 32, heard: ['apple below'] },
  { second: 'apple', after: 301, moved: 0, heard: ['apple above', 'apple above'] },
  { second: 'apple', after: 299, moved: 33, heard: ['apple above'] },
  { second: 'pear', after: 99, moved: 0, heard: ['pear above'] },
  { second: 'sour', after: 99, moved: 0, heard: ['apple above'] },
  { second: 'inside', after: 99, moved: 0, heard: ['apple above'] },
])('after an apple, $second is tapped $after ms later, $moved px away', ({ second, after, moved, heard }) => {
  tap('apple');
  vi.advanceTimersByTime(after);
  tap(second, moved);
  vi.advanceTimersByTime(1000);
  expect(taps).toEqual(heard);
});

test('keys have no position', () => {
  tap('apple', 0, 0);
  tap('apple', 500, 0);
  expect(taps).toEqual(['apple below']);
});

test('a tile that was removed or disabled meanwhile reports nothing', () => {
  tap('apple');
  tileOf('apple').setAttribute('aria-disabled', 'true');
  vi.advanceTimersByTime(1000);
  tap('pear');
  tileOf('pear').remove();
  vi.advanceTimersByTime(1000);
  expect(taps).toEqual([]);
});
