import { readStoredText, writeStoredText } from './stored';

const KEY = 'korvo_reference_introduction_v1';

/**
 * How far a person has come with the two lines that introduce the app: "ruv" until the first was closed, then "cue"
 * until the tutorial was opened, "tutorial" until that was closed as well.
 */
const STATES = ['ruv', 'cue', 'tutorial', 'complete'] as const;

export type ReferenceIntroState = (typeof STATES)[number];

export const readReferenceIntroState = (): ReferenceIntroState =>
  STATES.find((state) => state === readStoredText(KEY)) ?? 'ruv';

export const writeReferenceIntroState = (state: ReferenceIntroState): void => writeStoredText(KEY, state);
