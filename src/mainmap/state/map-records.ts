import { mainMapPrefix } from '../../shell/main-map-records';
import { readStoredJson, type Store, writeStoredJson } from '../../shell/stored';

/** What the device remembers of one project's map. */
export interface MapRecords {
  /** Stored values may come from anywhere: `check` makes something usable of each, and of `undefined` the default. */
  read<T>(key: string, check: (value: unknown) => T, store?: Store): T;
  write(key: string, value: unknown, store?: Store): void;
}

export const mapRecords = (rootId: string): MapRecords => {
  const prefix = mainMapPrefix(rootId);
  return {
    read: (key, check, store) => check(readStoredJson<unknown>(prefix + key, undefined, store)),
    write: (key, value, store) => writeStoredJson(prefix + key, value, store),
  };
};

/** For practice, which leaves no traces. */
export const noRecords: MapRecords = { read: (_key, check) => check(undefined), write: () => {} };
