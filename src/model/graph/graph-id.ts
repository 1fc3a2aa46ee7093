import { RESERVED_KEYS } from '../../base/json';

/** Ids that no element, order or record of a graph may have. "ORDNUNG" names the project itself in programs. */
export const RESERVED_GRAPH_IDS: ReadonlySet<string> = new Set(['ORDNUNG', ...RESERVED_KEYS]);

export function isGraphId(value: unknown): value is string {
  return typeof value === 'string' && value !== '' && value.length <= 150 && !RESERVED_GRAPH_IDS.has(value);
}
