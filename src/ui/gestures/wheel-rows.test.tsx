import { beforeAll, beforeEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { scrollRowsByWheel } from './wheel-rows';

beforeAll(scrollRowsByWheel);

let list: HTMLElement;
let row: HTMLElement;
beforeEach(() => {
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

const turn = (element: Element, y: number) => userEvent.wheel(element, { delta: { y } });
const places = () => [Math.abs(row.scrollLeft), list.scrollTop];
/** Longer than the pauses within one turn. */
const pause = () => new Promise((resolve) => setTimeout(resolve, 450));

test.each(['ltr', 'rtl'])('the wheel scrolls a row to its end, then the page (%s)', async (direction) => {
  row.dir = direction;
  await turn(row, 200);
  expect(places()).toEqual([200, 0]);
  await turn(row, 900);
  expect(places()).toEqual([600, 0]);
  await turn(row, 80);
  await expect.poll(places).toEqual([600, 80]);
  await pause();
  await turn(row, -900);
  expect(places()).toEqual([0, 80]);
});

test('a row of pages moves on by one page for each turn', async () => {
  row.style.scrollSnapType = 'x mandatory';
  await turn(row, 20);
  await turn(row, 20);
  await expect.poll(places).toEqual([300, 0]);
  await pause();
  expect(places()).toEqual([300, 0]);
  await turn(row, 20);
  await expect.poll(places).toEqual([600, 0]);
});

test('a row that comes under the pointer while the page scrolls doesn’t stop it', async () => {
  const heading = list.firstElementChild!;
  await turn(heading, 30);
  await turn(row, 30);
  await expect.poll(places).toEqual([0, 60]);
});
