import { numberIn } from '../../base/checks';
import { refuse } from '../../base/refuse';
import type { BoardNode } from '../board/types';
import { type BlockOperation, type PlainValue, validateOperation } from '../graph/operation';
import type { BlockContext, BlockField, BlockLink } from './block';
import { nextOperation } from './next-operation';
import { getBlock } from './registry';
import { textForm } from './values';

interface BlockRun {
  data: BlockOperation;
  /** Changes to the element. */
  node: Partial<BoardNode>;
  /** Connections to create. */
  links: readonly BlockLink[];
}

/** Runs one block. */
export function runBlock(data: BlockOperation, context: BlockContext): BlockRun {
  const operation = validateOperation(data);
  const { fields, run } = getBlock(operation.type) ?? refuse('block-missing');
  if (!fields.every((field) => suits(field, operation.params[field.key]))) refuse('block-parameter');
  const result = run(operation, context);
  return {
    data: validateOperation(nextOperation(operation, result, context.now)),
    node: result.node ?? {},
    links: result.links ?? [],
  };
}

function suits(field: BlockField, value: PlainValue | undefined): boolean {
  switch (field.kind) {
    case 'number':
      return value === null || numberIn(field.min, field.max)(value);
    case 'choice':
      return field.options.includes(textForm(value));
    case 'boolean':
      return typeof value === 'boolean';
    default:
      return typeof value === 'string';
  }
}
