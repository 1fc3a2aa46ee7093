import { exactSum } from '../../../base/numbers/decimal';
import { refuse } from '../../../base/refuse';
import type { BlockBehaviours } from '../block';
import { isSame, someInputs, twoInputs } from '../values';

export const RELATION_BLOCKS = {
  sequence: {
    symbol: '☷',
    fields: [],
    run: (_, { inputs }) => ({
      out: someInputs(inputs).map(({ id, label, value }, at) => ({ index: at + 1, id, label, value })),
    }),
  },
  connect: {
    symbol: '↔',
    fields: [],
    manual: true,
    run: (_, { inputs }) => {
      const [{ id: from }, { id: to }] = twoInputs(inputs);
      if (from === to) refuse('two-inputs');
      return { out: { from, to }, links: [{ from, to }] };
    },
  },
  compare: {
    symbol: '⇄',
    fields: [],
    run: (_, { inputs }) => {
      const [{ value: left }, { value: right }] = twoInputs(inputs);
      const areNumbers = typeof left === 'number' && typeof right === 'number';
      return {
        out: isSame(left, right),
        outputs: { left, right, ...(areNumbers && { difference: exactSum(left, -right) }) },
      };
    },
  },
  merge: {
    symbol: '⋈',
    fields: [],
    run: (_, { inputs }) => ({ out: someInputs(inputs).flatMap(({ value }) => value) }),
  },
} satisfies BlockBehaviours;
