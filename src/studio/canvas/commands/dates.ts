import { daysOfNode, localDateOf } from '../../../base/dates';
import type { BoardNode, Day } from '../../../model/board/types';
import { entryToday } from '../../../model/element/due';
import { mapEntries } from '../../../model/records/map/map-references';
import type { Canvas } from '../canvas';

const STEP = 1300;

const running = new WeakMap<Canvas, ReturnType<typeof setInterval>>();

/** The cards of the open board with the dates that they have on a day. */
export function cardsOn({ store }: Canvas, day: Day): readonly BoardNode[] {
  const { root } = store.getState();
  const { id: boardId, nodes } = store.getBoard();
  return mapEntries(nodes, (node) => entryToday(root, { boardId, nodeId: node.id }, day)?.node ?? node);
}

/** All days on which something begins or ends. */
export const datedDays = (nodes: readonly BoardNode[]): readonly Day[] =>
  [...new Set(nodes.map(daysOfNode).flatMap(({ start, end }) => [start, end]))].filter(Boolean).sort();

const daysToPlay = (canvas: Canvas) => datedDays(cardsOn(canvas, localDateOf(Date.now())));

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
