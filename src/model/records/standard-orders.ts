import type { ElementKey } from './element-ref';
import type { StandardRecord } from './standard-record';

export interface StandardOrders {
  version: 1;
  records: Readonly<Record<ElementKey, StandardRecord>>;
}
