import { tableKey } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import type { GridCell } from '../../model/board/types';
import { normalizePageLayout } from '../../model/pages/page-layout';
import { normalizeCatalogueFilter } from '../../model/public-map/catalogue-filter';
import { pickDiscoveryKinds } from '../../model/public-map/discovery';
import { isGridCell } from '../../model/records/grid-cell';
import type { MapRecords } from './map-records';
import type { MapSettings } from './map-state';

/** The key of each setting, after the prefix of its project. */
export const SETTING_KEYS = {
  pageLayouts: ':page-layouts',
  elementLayout: ':elements-layout',
  appsLayout: ':apps-layout',
  priorities: ':priorities',
  hiddenMenuItems: ':hidden-menu-items',
  discoveryKinds: ':discovery-kinds',
  publicFilter: ':public-filter',
  learned: ':learned',
} as const satisfies Record<keyof MapSettings, string>;

const MOST_ENTRIES = 5000;
const isKey = tableKey(1000) as (value: unknown) => value is string;

const READERS: { [Name in keyof MapSettings]: (value: unknown) => MapSettings[Name] } = {
  pageLayouts: (value) => tableOf(value, isPlainObject, normalizePageLayout),
  elementLayout: readCells,
  appsLayout: readCells,
  priorities: readKeys,
  hiddenMenuItems: readKeys,
  discoveryKinds: pickDiscoveryKinds,
  publicFilter: normalizeCatalogueFilter,
  learned: (value) =>
    isPlainObject(value) ? { line: value.line === true, map: value.map === true, tap: value.tap === true } : {},
};

/** The settings as they were stored. What can't be read gives its default. */
export function readSettings(records: MapRecords): MapSettings {
  const read = <Name extends keyof MapSettings>(name: Name) => records.read(SETTING_KEYS[name], READERS[name]);
  return {
    pageLayouts: read('pageLayouts'),
    elementLayout: read('elementLayout'),
    appsLayout: read('appsLayout'),
    priorities: read('priorities'),
    hiddenMenuItems: read('hiddenMenuItems'),
    discoveryKinds: read('discoveryKinds'),
    publicFilter: read('publicFilter'),
    learned: read('learned'),
  };
}

function readCells(value: unknown): Record<string, GridCell> {
  return tableOf(value, isGridCell, ({ col, row }) => ({ col, row }));
}

function readKeys(value: unknown): string[] {
  return Array.isArray(value) ? [...new Set(value.filter(isKey))].slice(0, MOST_ENTRIES) : [];
}

function tableOf<Entry, T>(
  value: unknown,
  test: (entry: unknown) => entry is Entry,
  read: (entry: Entry) => T,
): Record<string, T> {
  const entries = isPlainObject(value) ? Object.entries(value).slice(0, MOST_ENTRIES) : [];
  return Object.fromEntries(entries.flatMap(([key, entry]) => (isKey(key) && test(entry) ? [[key, read(entry)]] : [])));
}
