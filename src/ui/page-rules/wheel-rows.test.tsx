import { beforeAll, beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { scrollRowsByWheel } from './wheel-rows';

beforeAll(scrollRowsByWheel);

let list: HTMLElement;
let row: HTMLElement;
beforeEach(async () => {
  await pause();
  document.body.innerHTML = `
    <div data-testid="list" style="height: 300px; overflow: auto">
      <p style="height: 100px">Notizen</p>
      <div data-testid="row" style="display: flex; width: 300px; overflow-x: auto">
        ${'<button style="flex: none; width: 100%; height: 60px; scroll-snap-align: start">Seite</button>'.repeat(3)}
      </div>
      <p style="height: 900px">Aufgaben</p>
    </div>`;
  [list, row] = ['list', 'row'].map((id) => page.getByTestId(id).element() as HTMLElement) as [
    HTMLElement,
    HTMLElement,
  ];
  return () => document.body.replaceChildren();
});

/** Turns the wheel above an element. Returns whether a row has taken it; else it scrolls the page. */
function turn(element: Element, deltaY: number): boolean {
  element.dispatchEvent(new PointerEvent('pointerover', { pointerType: 'mouse', bubbles: true }));
  return !element.dispatchEvent(new WheelEvent('wheel', { deltaY, bubbles: true, cancelable: true }));
}
const place = () => Math.abs(row.scrollLeft);
/** Longer than the pauses within one turn, and than that between two pages. */
const pause = () => new Promise((resolve) => setTimeout(resolve, 450));

test.each(['ltr', 'rtl'])('the wheel scrolls a row to its end, then the page (%s)', (direction) => {
  row.dir = direction;
  expect([turn(row, 200), place()]).toEqual([true, 200]);
  expect([turn(row, 900), place()]).toEqual([true, 600]);
  expect(turn(row, 80)).toBe(false);
  expect([turn(row, -900), place()]).toEqual([true, 0]);
});

test('a row of pages moves on by one page for each turn', async () => {
  row.style.scrollSnapType = 'x mandatory';
  turn(row, 20);
  turn(row, 20);
  await expect.poll(place).toBe(300);
  await pause();
  expect(place()).toBe(300);
  turn(row, 20);
  await expect.poll(place).toBe(600);
});

test('a row that comes under the pointer while the page scrolls doesn’t stop it', async () => {
  expect(turn(list.firstElementChild!, 30)).toBe(false);
  expect(turn(row, 30)).toBe(false);
  await pause();
  expect(turn(row, 30)).toBe(true);
});
