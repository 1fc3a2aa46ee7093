import { type BlockOperation, type PlainValue, validateOperation } from '../graph/operation';

/** Sets a parameter of a block and clears its former results. */
export function changeParameter(operation: BlockOperation, key: string, value: PlainValue): BlockOperation {
  const { error: _, ...kept } = operation;
  // A feedback block continues with its last value, so changing the start value must clear that.
  const startsAnew = operation.type === 'feedback' && key === 'seed';
  return validateOperation({
    ...kept,
    params: { ...operation.params, [key]: value },
    state: startsAnew ? {} : operation.state,
    outputs: {},
  });
}
