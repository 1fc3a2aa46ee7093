import { isHexColor } from '../base/checks';
import { DEFAULT_PLANE_PAPERS, PLANES, type Plane } from '../content/vocabulary/planes';
import { isElementStorageKey } from './element-storage';
import { mainMapPrefix } from './main-map-records';
import { readStoredText, storedKeys, writeStoredText } from './stored';

/** Prefix of the storage keys for a project's pages. */
export const scopeOf = (projectId: string): string => `korvo_functional_view:${projectId}`;

/** Set once the maker's site was added to the project: when the person has removed it, it doesn't come back. */
export const homepageKey = (projectId: string): string => `${scopeOf(projectId)}:homepage-v1`;

export type PlaneColours = Readonly<Record<Plane, string>>;

const keyOf = (projectId: string, plane: Plane) => `${scopeOf(projectId)}:color:${plane}`;

/** The grounds that the person has chosen for the pages of each plane. */
export function readPlaneColours(projectId: string): PlaneColours {
  const colourOf = (plane: Plane) => {
    const stored = readStoredText(keyOf(projectId, plane));
    return stored && isHexColor(stored) ? stored : DEFAULT_PLANE_PAPERS[plane];
  };
  return { atlas: colourOf('atlas'), elements: colourOf('elements'), order: colourOf('order') };
}

export const storePlaneColour = (projectId: string, plane: Plane, colour: string): void =>
  writeStoredText(keyOf(projectId, plane), colour);

/** Gives a new project the colours that the person has chosen in another one. */
export function copyPlaneColours(from: string, to: string): void {
  for (const plane of PLANES) {
    const colour = readStoredText(keyOf(from, plane));
    if (colour) storePlaneColour(to, plane, colour);
  }
}

/**
 * Lets a copy of a project go on as the person has left it, also when it comes back from another device as a file: with what
 * the device keeps about its map and its elements, under keys with the project's id.
 */
export function copyProjectRecords(from: string, to: string): void {
  const map = mainMapPrefix(from);
  for (const key of storedKeys('korvo')) {
    if (!key.includes(from) || !(key.startsWith(map) || isElementStorageKey(key))) continue;
    writeStoredText(key.replaceAll(from, to), readStoredText(key)!.replaceAll(from, to));
  }
}
