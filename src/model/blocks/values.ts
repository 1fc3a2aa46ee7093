import { compareNumbers } from '../../base/numbers/decimal';
import { refuse } from '../../base/refuse';
import type { PlainValue } from '../graph/operation';
import type { BlockInput } from './block';

export function finiteNumber(value: unknown): number {
  return Number.isFinite(value) ? (value as number) : refuse('value-required');
}

/** A parameter takes precedence over the input. */
export function paramOrInput(param: PlainValue | undefined, input: BlockInput | undefined): PlainValue | undefined {
  return param ?? input?.value;
}

export function someInputs(inputs: readonly BlockInput[]): readonly BlockInput[] {
  return inputs.length > 0 ? inputs : refuse('input-required');
}

export function twoInputs([first, second]: readonly BlockInput[]): readonly [BlockInput, BlockInput] {
  return first && second ? [first, second] : refuse('two-inputs');
}

/** Returns texts as they are, other values as compact JSON. */
export function textForm(value: PlainValue = ''): string {
  return typeof value === 'string' ? value : JSON.stringify(value);
}

export function isSame(one: unknown, other: unknown): boolean {
  if (typeof one === 'number' && typeof other === 'number') return compareNumbers(one, other) === 0;
  return JSON.stringify(one) === JSON.stringify(other);
}
