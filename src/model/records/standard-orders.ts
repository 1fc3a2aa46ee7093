/*
 * Checks a versioned table of records, one per element key, and gives the table new keys when
 * references change. Remapping ends in the same validator as reading, so a remapped table has to
 * meet the same rules as a stored one.
 */
import { oneOf, type RulesFor, recordValidator, required, type Test } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { patched } from '../../base/patched';
import type { ElementKey, RefMapping } from './element-ref';
import { readElementTable } from './element-table';
import { mapKeys } from './map/map-references';
import { type StandardRecord, validateStandardRecord } from './standard-record';

export interface StandardOrders {
  version: 1;
  records: Readonly<Record<ElementKey, StandardRecord>>;
}

export const STANDARD_RECORD_LIMIT = 10_000;

/**
 * The limit itself is still allowed: 10,000 entries pass and 10,001 fail.
 */
const isTable: Test = (value) => isPlainObject(value) && Object.keys(value).length <= STANDARD_RECORD_LIMIT;

const ORDERS_RULES: RulesFor<StandardOrders> = {
  version: required(oneOf([1]), 'standard-orders'),
  records: required(isTable, 'standard-orders', (records) => readElementTable(records, validateStandardRecord)),
};

export const validateStandardOrders = recordValidator(ORDERS_RULES, 'standard-orders');

export function remapStandardOrders(orders: StandardOrders, at: RefMapping): StandardOrders {
  return validateStandardOrders(patched(orders, { records: mapKeys(orders.records, at) }));
}
