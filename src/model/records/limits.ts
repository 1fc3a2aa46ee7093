import { UPLOAD_LIMITS } from '../../content/files/uploads';

/** What one board holds. `points` counts those of one stroke. */
export const BOARD_LIMITS = { nodes: 200, edges: 1000, strokes: 1000, points: 5000, ...UPLOAD_LIMITS } as const;

/** What a whole project holds. The root has depth 0. */
export const BOARD_TREE_LIMITS = { depth: 10, maps: 64, nodes: 4000 } as const;

/** What a project's record in the database holds; `bytes` are those of its JSON text. */
export const STORED_LIMITS = { relations: 32_000, bytes: 75 * 1024 * 1024 } as const;
