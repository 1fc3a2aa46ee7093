import { utcText } from '../../base/dates';
import type { BlockOperation } from '../graph/operation';
import type { BlockResult } from './block';

/** The operation after a run. Not validated. */
export function nextOperation(operation: BlockOperation, result: BlockResult, now: number): BlockOperation {
  const { error: _, ...kept } = operation;
  return {
    ...kept,
    state: { ...operation.state, ...result.state },
    outputs: { out: result.out, ...result.outputs },
    at: utcText(now),
    basis: result.basis ?? 'computed',
    runs: (operation.runs ?? 0) + 1,
  };
}
