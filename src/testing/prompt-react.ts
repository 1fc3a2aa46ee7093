/**
 * Loaded before React in every browser test. React does what isn't urgent in later tasks, between which a test could
 * see the page half changed: a closed panel whose effects are still to come. Here it finishes in the task in which it
 * began, so whatever a test has waited for, all that React does with it is done too.
 */
globalThis.setImmediate = ((run: () => void) => queueMicrotask(run)) as typeof setImmediate;
