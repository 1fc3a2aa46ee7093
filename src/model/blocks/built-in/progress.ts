import { compareNumbers, exactProduct, exactQuotient } from '../../../base/numbers/decimal';
import { refuse } from '../../../base/refuse';
import type { PlainRecord, PlainValue } from '../../graph/operation';
import type { BlockBehaviours, BlockInput } from '../block';
import { numberField } from '../fields';
import { finiteNumber, someInputs } from '../values';

export const PROGRESS_BLOCKS = {
  goal: {
    symbol: '◎',
    fields: [numberField('value', 'value', null), numberField('target', 'target', 1, 0)],
    run: ({ params }, { inputs }) => {
      const current = finiteNumber(params.value ?? reached(someInputs(inputs)));
      const target = finiteNumber(params.target);
      if (target <= 0) refuse('target-required');
      const out = exactQuotient(current, target);
      return {
        out,
        outputs: { current, target, percent: exactProduct(out, 100) },
        state: { current, target },
        node: { status: isReached({ current, target }) ? 'done' : 'progress' },
      };
    },
  },
  priority: {
    symbol: '◇',
    fields: [numberField('value', 'value', 0.5, 0, 1)],
    run: ({ params }) => {
      const weight = finiteNumber(params.value);
      if (weight < 0 || weight > 1) refuse('weight');
      return { out: weight, node: { priority: weight >= 0.5 } };
    },
  },
  dependency: {
    symbol: '⊣',
    fields: [],
    run: (_, { inputs }) => {
      const ready = someInputs(inputs).every(({ status, value }) => status === 'done' || value === true);
      return { out: ready, state: { ready } };
    },
  },
} satisfies BlockBehaviours;

/** Whether the run that has left this state has found its goal reached. */
export const isReached = ({ current, target }: PlainRecord): boolean =>
  typeof current === 'number' && typeof target === 'number' && compareNumbers(current, target) >= 0;

/** Counts done steps; without steps, the first input is the progress. */
function reached(inputs: readonly BlockInput[]): PlainValue {
  const values = inputs.map(({ value }) => value);
  return values.every((value) => typeof value === 'boolean') ? values.filter(Boolean).length : values[0]!;
}
