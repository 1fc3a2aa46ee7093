import type { BoardNode } from '../board/types';
import { isPort } from '../board/validation/validate-edges';
import { getBlock } from './registry';

/** The output ports of an element to choose from, including the one that a connection uses already. */
export function outputPorts(node: BoardNode | undefined, chosen = 'out'): string[] {
  const operation = node?.operation;
  const named = operation ? [...(getBlock(operation.type)?.ports ?? []), ...Object.keys(operation.outputs)] : [];
  // Names from files or people may not be valid port names.
  return [...new Set(['out', ...named.filter(isPort), chosen])];
}
