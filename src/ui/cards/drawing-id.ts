/** Ids may come from imported files and contain any characters: all except letters, digits and "-" are escaped. */
export const drawingId = (name: string, nodeId: string): string =>
  `${name}-${nodeId.replace(/[^a-z\d-]/gi, (unit) => `_${unit.charCodeAt(0).toString(16)}`)}`;

/** For CSS properties that refer to an SVG element, such as `fill` and `clip-path`. */
export const drawingRef = (name: string, nodeId: string): string => `url("#${drawingId(name, nodeId)}")`;
