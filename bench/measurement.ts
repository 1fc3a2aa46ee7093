import type { Page } from 'playwright';
import type { BoardDocument } from '../src/model/board/types';

/** How many milliseconds one run took, or a list with one figure for each frame or edit. */
type Times = Promise<number | number[]>;

/** Gives a page to somebody who has never opened the app; what runs in Node does without. */
export type NewPage = () => Promise<Page>;

/** A frame of a screen that shows 60 a second. */
export const FRAME = 16.7;
/** A pause in the answer to a touch that nobody notices. */
export const LONGEST_STALL = 50;

export interface Measurement {
  name: string;
  /** 95 of 100 runs or frames take no longer. */
  target: number;
  /** Where it isn't milliseconds. */
  unit?: string;
  run(newPage: NewPage): Times;
}

/**
 * Runs on a project of full size and on a tenth of it, so that it shows what grows with the project. Pages make it
 * themselves by its share, since it's too large to be handed to them.
 */
export interface ProjectMeasurement extends Omit<Measurement, 'run'> {
  runOn(project: BoardDocument, newPage: NewPage, share: number): Times;
}
