import { type Dated, daysOfNode } from '../../../base/dates';
import type { Day } from '../../../model/board/types';
import { cardsOn } from '../../../model/element/due';
import type { Canvas } from '../canvas';

const STEP = 1300;

const running = new WeakMap<Canvas, ReturnType<typeof setInterval>>();

/** All days on which something begins or ends. */
export const datedDays = (nodes: readonly Dated[]): readonly Day[] =>
  [...new Set(nodes.map(daysOfNode).flatMap(({ start, end }) => [start, end]))].filter(Boolean).sort();

const daysToPlay = (canvas: Canvas) => datedDays(cardsOn(canvas.store.getRoot(), canvas.store.getBoard()));

export function filterByDate(canvas: Canvas, dateFilter: Day): void {
  stopDates(canvas);
  canvas.state.setState({ dateFilter });
}

/** Shows one day after the other, and stops at the last. */
export function playDates(canvas: Canvas): void {
  const { state } = canvas;
  const days = daysToPlay(canvas);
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
  const { state } = canvas;
  const days = daysToPlay(canvas);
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
