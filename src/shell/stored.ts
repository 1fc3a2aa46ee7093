/** Storage may be full, blocked or missing; the app treats that like an empty one. */
type Store = () => Storage;

export const deviceStore: Store = () => localStorage;
/** Cleared when the tab is closed. */
export const pageStore: Store = () => sessionStorage;

export function readStoredText(key: string, store = deviceStore): string | undefined {
  return attempt(() => store().getItem(key)) ?? undefined;
}

export function writeStoredText(key: string, text: string, store = deviceStore): void {
  attempt(() => store().setItem(key, text));
}

export function removeStored(key: string, store = deviceStore): void {
  attempt(() => store().removeItem(key));
}

/** Reads a stored value without validation: callers check its fields. */
export function readStoredJson<T>(key: string, fallback: T, store = deviceStore): T {
  return attempt(() => JSON.parse(store().getItem(key) ?? 'null') as T | null) ?? fallback;
}

export function writeStoredJson(key: string, value: unknown, store = deviceStore): void {
  attempt(() => store().setItem(key, JSON.stringify(value)));
}

function attempt<T>(action: () => T): T | undefined {
  try {
    return action();
  } catch {
    return undefined;
  }
}
