import { readStoredText, writeStoredText } from '../stored';

const KEY = 'korvo_reference_introduction_v1';

/**
 * Progress through the two introductory lines: "ruv" until the first was closed, "cue" until the tutorial was opened,
 * "tutorial" until it was closed.
 */
const STATES = ['ruv', 'cue', 'tutorial', 'complete'] as const;

type ReferenceIntroState = (typeof STATES)[number];

export const readReferenceIntroState = (): ReferenceIntroState =>
  STATES.find((state) => state === readStoredText(KEY)) ?? 'ruv';

export const writeReferenceIntroState = (state: ReferenceIntroState): void => writeStoredText(KEY, state);
