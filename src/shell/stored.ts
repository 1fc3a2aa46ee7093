/** Storage may be full, blocked or missing; the app treats that like an empty one. */
export type Store = () => Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

let tellStored: ((key: string, text: string | null) => void) | undefined;

/** Calls back with each entry that this page stores on the device; null for a removed one. */
export function onStored(listener: typeof tellStored): void {
  tellStored = listener;
}

export const deviceStore: Store = () => ({
  getItem: (key) => localStorage.getItem(key),
  setItem(key, text) {
    localStorage.setItem(key, text);
    tellStored?.(key, text);
  },
  removeItem(key) {
    localStorage.removeItem(key);
    tellStored?.(key, null);
  },
});
/** Cleared when the tab is closed. What people type belongs into the `draftStore`. */
export const pageStore = () => sessionStorage;

export function readStoredText(key: string, store: Store = deviceStore): string | undefined {
  return attempt(() => store().getItem(key)) ?? undefined;
}

export function writeStoredText(key: string, text: string, store: Store = deviceStore): void {
  attempt(() => store().setItem(key, text));
}

export function removeStored(key: string, store: Store = deviceStore): void {
  attempt(() => store().removeItem(key));
}

/** Whether the browser lets this page store nothing, as when the person has blocked cookies. */
export const isStorageRefused = (): boolean => attempt(() => localStorage) === undefined;

/** The keys that begin with a text, those of the device if no other storage is named. */
export const storedKeys = (start: string, storage = () => localStorage): string[] =>
  attempt(() => Object.keys(storage()).filter((key) => key.startsWith(start))) ?? [];

/** Reads a stored value without validation: callers check its fields. */
export function readStoredJson<T>(key: string, fallback: T, store: Store = deviceStore): T {
  return attempt(() => JSON.parse(store().getItem(key) ?? 'null') as T | null) ?? fallback;
}

export function writeStoredJson(key: string, value: unknown, store: Store = deviceStore): void {
  attempt(() => store().setItem(key, JSON.stringify(value)));
}

function attempt<T>(action: () => T): T | undefined {
  try {
    return action();
  } catch {
    return undefined;
  }
}
