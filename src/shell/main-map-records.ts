import { writeStoredJson } from './stored';

/** Prefix for a project's map settings on this device. */
export const mainMapPrefix = (rootId: string): string => `korvo_plexa_mainmap_v5:${rootId}`;

/** Key of the plane on which the next map opens: the prefix alone. */
export const LEVEL_KEY = '';
/** Set once a map of the project has been opened. */
export const ARRIVAL_KEY = ':standard-arrival-v1';

/** The next map opens on its order instead of the home pages that a first map begins with. */
export function openMapsOnOrder(rootId: string): void {
  const prefix = mainMapPrefix(rootId);
  writeStoredJson(prefix + LEVEL_KEY, { level: 0 });
  writeStoredJson(prefix + ARRIVAL_KEY, true);
}
