import type { PlainValue } from '../../model/graph/operation';

const numbers = new Intl.NumberFormat(undefined, { maximumFractionDigits: 6 });

/** The output of a block as a readable text. */
export function formatOperationValue(value: PlainValue | undefined): string {
  if (value === undefined) return '';
  if (typeof value === 'number') return numbers.format(value);
  return typeof value === 'string' ? value : JSON.stringify(value);
}
