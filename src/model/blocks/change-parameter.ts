import { type BlockOperation, type PlainValue, validateOperation } from '../graph/operation';

/** Sets what a person can set on a block. What it found out before no longer holds. */
export function changeParameter(operation: BlockOperation, key: string, value: PlainValue): BlockOperation {
  const { error: _, ...kept } = operation;
  // A loop goes on with what came back around it, so a new start needs it to forget that.
  const startsAnew = operation.type === 'feedback' && key === 'seed';
  return validateOperation({
    ...kept,
    params: { ...operation.params, [key]: value },
    state: startsAnew ? {} : operation.state,
    outputs: {},
  });
}
