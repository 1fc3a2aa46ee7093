/** Ids of elements come from imported files too and may hold anything: only letters, digits and "-" stay as they are. */
export const drawingId = (name: string, nodeId: string): string =>
  `${name}-${nodeId.replace(/[^a-z\d-]/gi, (unit) => `_${unit.charCodeAt(0).toString(16)}`)}`;

/** For properties that take a drawing of the page, such as `fill` and `clip-path`. */
export const drawingRef = (name: string, nodeId: string): string => `url("#${drawingId(name, nodeId)}")`;
