/*
 * Renders both small maps and checks what a person would notice: whether a press counts as hold or
 * tap, and where elements come to lie around a word. Places are read from the custom properties in
 * the style of the elements, not from measured layout.
 */
import { expect, test, vi } from 'vitest';
import { createBoard, createNode } from '../../model/board/create';
import { show } from '../../testing/show';
import { InnerMap } from './inner-map';
import { PriorityMap } from './priority-map';

/**
 * The text doubles as the id, which keeps the ids within a board distinct and known in advance.
 */
const note = (text: string) => ({ ...createNode('note', 0, 0, { text }), id: text });

test('a held tile of the small map is not tapped as well, unless the finger moved', async () => {
  const board = { ...createBoard('Wohnung'), nodes: [note('Stuhl')] };
  const [onSelect, onHold] = [vi.fn(), vi.fn()];
  const { place } = show(<InnerMap value={board} onSelect={onSelect} onHold={onHold} />);
  const tile = place.querySelector('button')!;
  const send = (type: string) => tile.dispatchEvent(new PointerEvent(type, { bubbles: true }));

  send('pointerdown');
  await vi.waitFor(() => expect(onHold).toHaveBeenCalledOnce());
  send('pointerup');
  tile.click();
  expect(onSelect).not.toHaveBeenCalled();

  send('pointerdown');
  send('pointermove');
  // The wait has to outlast the delay of a hold. If it were shorter, onHold would still count one
  // call even if moving did not stop the timer.
  await new Promise((resolve) => setTimeout(resolve, 500));
  tile.click();
  expect(onHold).toHaveBeenCalledOnce();
  expect(onSelect).toHaveBeenCalledOnce();
});

// Eight fill the first ring and the ninth opens the second at its corner. Of thirty, 24 are drawn,
// so the last in sight is the one with index 23.
test.each([
  [8, 3, -1, 0],
  [9, 5, -2, -2],
  [30, 5, -2, -1],
])('of %i elements around a word, %i fill a row, and the last in sight lies at %i, %i', (count, across, col, row) => {
  const board = { ...createBoard('Garten'), nodes: Array.from({ length: count }, (_, at) => note(`${at}`)) };
  const items = board.nodes.map((node) => ({ node, board }));
  const { place } = show(<PriorityMap term="Garten" items={items} onSelect={() => {}} />);
  const last = [...place.querySelectorAll('button')].at(-1)!.style;
  expect([last.getPropertyValue('--col'), last.getPropertyValue('--row')].map(Number)).toEqual([col, row]);
  const widget = place.querySelector<HTMLElement>('.vx-ruv-priority-map')!;
  expect(widget.style.getPropertyValue('--across')).toBe(String(across));
});
