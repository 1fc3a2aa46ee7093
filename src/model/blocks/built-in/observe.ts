import { utcText } from '../../../base/dates';
import { hashFnv1a } from '../../../base/files/hash';
import { isPlainObject } from '../../../base/json';
import { type BlockOperation, isStorableSize, type PlainValue } from '../../graph/operation';
import type { BlockBehaviours, BlockContext, BlockInput, BlockResult } from '../block';
import { nextOperation } from '../next-operation';
import { isSame, someInputs } from '../values';

const MOST_ENTRIES = 24;
/** The longest text that an operation may contain. */
const MOST_COMPARED = 10_000;

export const OBSERVE_BLOCKS = {
  observe: {
    symbol: '◉',
    fields: [],
    run: (operation, context) => keepHistory(operation, context, (snapshot) => snapshot),
  },
  history: {
    symbol: '⌁',
    fields: [],
    run: (operation, context) => keepHistory(operation, context, (_, history) => history),
  },
  trigger: {
    symbol: '⚑',
    fields: [],
    run: ({ state }, { inputs }) => {
      const current = fingerprint(someInputs(inputs));
      return {
        out: typeof state.previous === 'string' && state.previous !== current,
        outputs: { value: inputs.map(({ value }) => value) },
        state: { previous: current },
        basis: 'snapshot',
      };
    },
  },
} satisfies BlockBehaviours;

type History = readonly PlainValue[];

/** Adds an input to the history if it has changed. The oldest entries are dropped when there is no room. */
function keepHistory(
  operation: BlockOperation,
  { now, inputs }: BlockContext,
  outOf: (snapshot: PlainValue, history: History) => PlainValue,
): BlockResult {
  const snapshot = someInputs(inputs).map(({ id, label, status, value }) => ({ id, label, status, value }));
  const resultOf = (history: History): BlockResult => ({
    out: outOf(snapshot, history),
    state: { history },
    basis: 'snapshot',
  });

  let history: History = Array.isArray(operation.state.history) ? operation.state.history : [];
  const last = history.at(-1);
  const isKnown = isPlainObject(last) && isSame(last.value, snapshot);
  if (!isKnown) history = [...history, { at: utcText(now), value: snapshot }].slice(-MOST_ENTRIES);
  while (history.length > 1 && !isStorableSize(nextOperation(operation, resultOf(history), now))) {
    history = history.slice(1);
  }
  return resultOf(history);
}

/** Detects changes since the last run. Long texts are replaced by their length and hash. */
function fingerprint(inputs: readonly BlockInput[]): string {
  const text = JSON.stringify(inputs);
  return text.length <= MOST_COMPARED ? text : `${text.length} ${hashFnv1a(text)}`;
}
