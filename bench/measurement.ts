import type { Page } from 'playwright';
import type { BoardDocument } from '../src/model/board/types';

/** The duration of a run in milliseconds, or a list with one value per frame or edit. */
type Times = Promise<number | number[]>;

/** Opens a page in a new browser context; measurements in Node don't need it. */
export type NewPage = () => Promise<Page>;

/** The duration of a frame at 60 frames per second, in milliseconds. */
export const FRAME = 16.7;
/** The longest unnoticeable delay after a touch, in milliseconds. */
export const LONGEST_STALL = 50;

/** How long something takes, in milliseconds. */
export function timeOf(action: () => unknown): number {
  const start = performance.now();
  action();
  return performance.now() - start;
}

export interface Measurement {
  name: string;
  /** The maximum for 95 of 100 runs or frames. */
  target: number;
  /** Defaults to milliseconds. */
  unit?: string;
  run(newPage: NewPage): Times;
}

/**
 * Runs on a project of maximum size and on a tenth of it, to show what depends on the size. Pages create the project
 * themselves from its share, since it is too large to be passed to them.
 */
export interface ProjectMeasurement extends Omit<Measurement, 'run'> {
  runOn(project: BoardDocument, newPage: NewPage, share: number): Times;
}
