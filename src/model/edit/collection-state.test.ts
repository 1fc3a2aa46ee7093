import { expect, test } from 'vitest';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { collectionRemovalMode, isInstalledCollection } from './collection-state';

const from = (fields: Partial<ElementStandard>, record: FunctionalRecord = {}): FunctionalRecord => ({
  ...record,
  element: { version: 1, kind: 'link', visibility: 'personal', ...fields },
});

test.each<[FunctionalRecord | undefined, isInstalled: boolean, removal?: 'uninstall' | 'unlist']>([
  [undefined, false],
  [{ collectionState: 'installed' }, false, 'unlist'],
  [from({ importId: 'catalogue:x' }), true, 'unlist'],
  [from({ importId: 'catalogue:x' }, { atlasOrders: [] }), true, 'uninstall'],
  [from({ importId: 'manifest:x' }, { collectionState: 'installed' }), true, 'uninstall'],
  [from({ importId: 'catalogue:x' }, { collectionState: 'personal', atlasOrders: [] }), false, 'unlist'],
  [from({ importId: 'catalogue:x', originSource: 'korvo:element-editor:v1' }), false, 'unlist'],
  [from({ originSource: 'korvo:element-import:v1' }), true, 'uninstall'],
  [from({ originSource: 'korvo:package-citation' }), true, 'unlist'],
  [from({ originSource: 'Verlag' }, { collectionState: 'installed' }), false, 'unlist'],
])('%o was installed with a collection: %s', (record, isInstalled, removal) => {
  expect(isInstalledCollection(record)).toBe(isInstalled);
  if (record) expect(collectionRemovalMode(record)).toBe(removal);
});
