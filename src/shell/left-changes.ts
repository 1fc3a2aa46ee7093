import { errorCode } from '../base/refuse';
import { addToJournal } from '../model/store/journal';
import { type UnconfirmedChange, unconfirmedChanges, whenSavesEnd } from '../model/store/save-project-graph';
import { readStoredText, removeStored } from './stored';

/**
 * Safari carries out no write to the database that begins when a page is left, but it writes its storage at once. So the
 * changes that the database hasn't confirmed by then are kept there, until a page loads their project.
 */
const KEY = 'korvo_left_changes:';

/**
 * To be called when the page is left, after the last save has begun, and when the database doesn't answer. Returns whether
 * that kept all that the page hadn't saved.
 */
export function keepUnconfirmedChanges(): boolean {
  const changes = unconfirmedChanges();
  if (!changes[0]) return false;
  try {
    localStorage.setItem(KEY + changes[0][0].id, JSON.stringify(changes));
    return true;
  } catch {
    // It is full or forbidden.
    return false;
  }
}

/** Stores what was left. The journal refuses changes that it has already, or whose project was changed since. */
export async function storeLeftChanges(project: string): Promise<void> {
  // The page may have been left itself, and be shown again.
  await whenSavesEnd();
  const text = readStoredText(KEY + project);
  if (!text) return;
  try {
    for (const [stored, change] of JSON.parse(text) as UnconfirmedChange[]) await addToJournal(stored, change);
  } catch (error) {
    // Otherwise the device is at fault, and the next page tries it again.
    if (errorCode(error) !== 'conflict') return;
  }
  // Meanwhile another page may have been left.
  if (readStoredText(KEY + project) === text) removeStored(KEY + project);
}

/** Calls back with the id of each project of which another page has left changes. */
export function onLeftChanges(listener: (project: string) => void, signal: AbortSignal): void {
  const listen = ({ key, newValue }: StorageEvent) => {
    if (newValue && key?.startsWith(KEY)) listener(key.slice(KEY.length));
  };
  window.addEventListener('storage', listen, { signal });
}
