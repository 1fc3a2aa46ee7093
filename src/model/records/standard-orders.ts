import { isPlainObject } from '../../base/json';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { remembered } from '../../base/remembered';
import { type ElementKey, parseElementKey, type RefMapping } from './element-ref';
import { mapKeys } from './map-references';
import { type StandardRecord, validateStandardRecord } from './standard-record';

export interface StandardOrders {
  version: 1;
  records: Readonly<Record<ElementKey, StandardRecord>>;
}

export const STANDARD_RECORD_LIMIT = 10_000;

export const validateStandardOrders = remembered((value): StandardOrders => {
  const sound =
    isPlainObject(value) &&
    value.version === 1 &&
    isPlainObject(value.records) &&
    Object.keys(value.records).length <= STANDARD_RECORD_LIMIT;
  if (!sound) return refuse('standard-orders');
  const records: Record<ElementKey, StandardRecord> = {};
  for (const [key, record] of Object.entries(value.records as object)) {
    parseElementKey(key);
    records[key] = validateStandardRecord(record);
  }
  return { version: 1, records };
});

export function remapStandardOrders(orders: StandardOrders, at: RefMapping): StandardOrders {
  return validateStandardOrders(patched(orders, { records: mapKeys(orders.records, at) }));
}
