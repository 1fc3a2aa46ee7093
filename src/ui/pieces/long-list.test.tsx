import { useLayoutEffect, useRef } from 'react';
import { expect, test } from 'vitest';
import { show } from '../../testing/show';
import { ComingIn } from '../motion/coming-in';
import { setPrinted } from '../use-printed';
import { LongList } from './long-list';

const NUMBERS = Array.from({ length: 1000 }, (_, number) => number);

interface PlaceProps {
  columns?: number;
  /** The page's stored scroll position. */
  offset?: number;
  isComingIn?: boolean;
  aim?: number;
}

/** Every fifth item is higher than the others. */
function Place({ columns = 1, offset = 0, isComingIn = false, aim }: PlaceProps) {
  const scroller = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    scroller.current!.scrollTop = offset;
  }, [offset]);
  return (
    <div ref={scroller} style={{ height: 400, overflowY: 'auto' }}>
      <style>{`.things { display: grid; grid-template-columns: repeat(${columns}, 1fr); gap: 10px; margin: 0; padding: 0 }`}</style>
      <ComingIn value={isComingIn}>
        <LongList items={NUMBERS} className="things" aim={aim}>
          {(number) => (
            <li key={number} style={{ height: number % 5 ? 40 : 80 }}>
              {number}
            </li>
          )}
        </LongList>
      </ComingIn>
    </div>
  );
}

function open(props: PlaceProps) {
  const { place } = show(<Place {...props} />);
  const scroller = place.querySelector('div')!;
  const drawn = () => [...place.querySelectorAll('li:not([aria-hidden])')];
  return { scroller, drawn, numbers: () => drawn().map((thing) => Number(thing.textContent)) };
}

/** Whether items fill the view from edge to edge, apart from the gaps. */
function isFilled(scroller: Element, things: Element[]): boolean {
  const view = scroller.getBoundingClientRect();
  const boxes = things.map((thing) => thing.getBoundingClientRect());
  return boxes.some(({ top }) => top <= view.top + 10) && boxes.some(({ bottom }) => bottom >= view.bottom - 10);
}

test.each([
  ['a list', {}, 12],
  ['a grid', { columns: 4 }, 36],
  ['a list that one comes back to', { offset: 20_000 }, 12],
])('%s first renders only visible items', (_, props, most) => {
  const { scroller, drawn } = open(props);
  expect(isFilled(scroller, drawn())).toBe(true);
  expect(drawn().length).toBeLessThanOrEqual(most);
});

test('scrolling renders the others, up to the last', async () => {
  const { scroller, drawn, numbers } = open({});
  for (const place of [1000, 30_000, 500, 1_000_000]) {
    scroller.scrollTop = place;
    await expect.poll(() => isFilled(scroller, drawn())).toBe(true);
    expect(drawn().length).toBeLessThan(60);
  }
  await expect.poll(() => numbers().at(-1)).toBe(999);
});

test('rows follow the finger when one scrolls up, though those above them were never measured', async () => {
  const { scroller, drawn } = open({ offset: 20_000 });
  await expect.poll(() => drawn().length).toBeGreaterThan(20);
  for (let step = 0; step < 8; step += 1) {
    const seen = drawn().find((thing) => thing.getBoundingClientRect().top > scroller.getBoundingClientRect().top)!;
    const { top } = seen.getBoundingClientRect();
    scroller.scrollTop -= 150;
    // Rows further up are drawn, and measured.
    for (let frame = 0; frame < 4; frame += 1) await new Promise(requestAnimationFrame);
    expect(seen.getBoundingClientRect().top - top).toBeCloseTo(150, -1);
  }
});

test('on a page that is sliding in, a few items are rendered per frame', async () => {
  const { scroller, drawn } = open({ columns: 4, isComingIn: true });
  expect(drawn().length).toBeLessThan(10);
  await expect.poll(() => isFilled(scroller, drawn()) && drawn().length > 20).toBe(true);
});

test('on paper all items are there, and afterwards the visible ones', async () => {
  const { scroller, drawn, numbers } = open({ columns: 4 });
  await expect.poll(() => drawn().length).toBeGreaterThan(20);
  setPrinted(document.body);
  await expect.poll(numbers).toEqual(NUMBERS);
  setPrinted(undefined);
  await expect.poll(() => drawn().length).toBeLessThan(200);
  expect(isFilled(scroller, drawn())).toBe(true);
});

test.each([3, 400, 999])('brings item %i into sight', async (aim) => {
  const { scroller, numbers } = open({ aim });
  await expect.poll(() => numbers()).toContain(aim);
  const view = scroller.getBoundingClientRect();
  const isSeen = () => {
    const { top, bottom } = [...scroller.querySelectorAll('li')]
      .find(({ textContent }) => textContent === String(aim))!
      .getBoundingClientRect();
    return top >= view.top - 1 && bottom <= view.bottom + 1;
  };
  await expect.poll(isSeen).toBe(true);
});

test('a list in a dialog waits until the dialog is shown', async () => {
  const { place } = show(
    <dialog>
      <Place />
    </dialog>,
  );
  const count = () => place.querySelectorAll('li:not([aria-hidden])').length;
  expect(count()).toBeLessThanOrEqual(1);
  place.querySelector('dialog')!.showModal();
  await expect.poll(count).toBeGreaterThan(5);
  expect(count()).toBeLessThan(40);
});

test('a list whose end one jumps to settles, however uneven its rows are', async () => {
  const heights = [79, 45, 27, 65, 65, 38, 57, 32, 63, 50, 56, 43, 77, 70, 40, 23, 67, 25, 43, 60, 25];
  const list = (count: number) => (
    <div style={{ height: 400, overflowY: 'auto' }}>
      <LongList items={NUMBERS.slice(0, count)} style={{ display: 'grid', gap: 10, margin: 0, padding: 0 }}>
        {(number) => (
          <li key={number} style={{ height: heights[number] }}>
            {number}
          </li>
        )}
      </LongList>
    </div>
  );
  const { place, update } = show(list(14));
  const scroller = place.querySelector('div')!;
  scroller.scrollTop = 307;
  await expect.poll(() => place.textContent).toMatch(/13$/);
  update(list(20));
  await expect.poll(() => place.textContent).toMatch(/17$/);
  update(list(21));
  scroller.scrollTop = 1_000_000;
  await expect.poll(() => place.textContent).toMatch(/20$/);
});
