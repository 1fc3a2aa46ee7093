import { daysOfNode } from '../../../base/dates';
import type { BoardNode, Day } from '../../../model/board/types';
import type { Canvas } from '../canvas';

const STEP = 1300;

const running = new WeakMap<Canvas, ReturnType<typeof setInterval>>();

/** All days on which something begins or ends. */
export const datedDays = (nodes: readonly BoardNode[]): readonly Day[] =>
  [...new Set(nodes.map(daysOfNode).flatMap(({ start, end }) => [start, end]))].filter(Boolean).sort();

export function filterByDate(canvas: Canvas, dateFilter: Day): void {
  stopDates(canvas);
  canvas.state.setState({ dateFilter });
}

/** Shows one day after the other, and stops at the last. */
export function playDates(canvas: Canvas): void {
  const { state, store } = canvas;
  const days = datedDays(store.getBoard().nodes);
  if (days.length === 0) return;
  const { dateFilter } = state.getState();
  if (!dateFilter || dateFilter === days.at(-1)) state.setState({ dateFilter: days[0]! });
  state.setState({ datePlayback: true });
  clearInterval(running.get(canvas));
  running.set(
    canvas,
    setInterval(() => stepDates(canvas), STEP),
  );
}

function stepDates(canvas: Canvas): void {
  const { state, store } = canvas;
  const days = datedDays(store.getBoard().nodes);
  const { dateFilter, datePlayback } = state.getState();
  const next = days[days.indexOf(dateFilter) + 1];
  // Opening another board stops it too.
  if (!datePlayback || next === undefined) stopDates(canvas);
  else state.setState({ dateFilter: next });
}

export function stopDates(canvas: Canvas): void {
  clearInterval(running.get(canvas));
  canvas.state.setState({ datePlayback: false });
}
