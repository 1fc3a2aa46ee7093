import { writeStoredJson } from './stored';

/** What the device remembers of the maps of a project lies under this prefix and the project's id. */
export const mainMapPrefix = (rootId: string): string => `korvo_plexa_mainmap_v5:${rootId}`;

/** The key of the plane on which the next map opens: the prefix alone. */
export const LEVEL_KEY = '';
/** Set once a map of the project was open. */
export const ARRIVAL_KEY = ':standard-arrival-v1';

/** The next map opens on its order; the first one ever would begin with the home pages. */
export function openMapsOnOrder(rootId: string): void {
  const prefix = mainMapPrefix(rootId);
  writeStoredJson(prefix + LEVEL_KEY, { level: 0 });
  writeStoredJson(prefix + ARRIVAL_KEY, true);
}
