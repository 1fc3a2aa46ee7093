import { UPLOAD_LIMITS } from '../../content/files/uploads';

/** Limits of one board. `points` is per stroke. */
export const BOARD_LIMITS = { nodes: 200, edges: 1000, strokes: 1000, points: 5000, ...UPLOAD_LIMITS } as const;

/** The longest text of an element, in UTF-16 units as fields count them. */
export const LONGEST_BODY = 10_000;

/** Limits of a whole project. The root has depth 0. */
export const BOARD_TREE_LIMITS = { depth: 10, maps: 64, nodes: 4000 } as const;

/** Limits of a stored project; `bytes` is the size of its JSON text. */
export const STORED_LIMITS = { relations: 32_000, bytes: 75 * 1024 * 1024 } as const;
