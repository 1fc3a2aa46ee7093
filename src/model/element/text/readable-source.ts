/** Marks of the app that aren't readable texts. */
const MARKS =
  /^(korvo[:-]|catalogue:|atlas-derived:|atlas-visit:|manifest:|producer-item:|bib-packet:|atlas-volume:|[\da-f]{8}-[\da-f-]{27})/i;

/** Where an element comes from, as people read it. Empty if that is only a mark of the app. */
export const readableSource = (source: string): string => (MARKS.test(source) ? '' : source);
