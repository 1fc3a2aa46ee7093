import { readStoredJson, writeStoredJson } from '../../shell/stored';

const MAIN_MAP_STORAGE_PREFIX = 'korvo_plexa_mainmap_v5:';

/** What the device remembers of one project's map. */
export interface MapRecords {
  /** Stored values may come from anywhere: `check` makes something usable of each, and of `undefined` the default. */
  read<T>(key: string, check: (value: unknown) => T): T;
  write(key: string, value: unknown): void;
}

export const mapRecords = (rootId: string): MapRecords => {
  const prefix = MAIN_MAP_STORAGE_PREFIX + rootId;
  return {
    read: (key, check) => check(readStoredJson<unknown>(prefix + key, undefined)),
    write: (key, value) => writeStoredJson(prefix + key, value),
  };
};

/** For practice, which leaves no traces. */
export const noRecords: MapRecords = { read: (_key, check) => check(undefined), write: () => {} };
