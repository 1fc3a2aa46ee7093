import type { BoardNode } from '../board/types';
import { isPort } from '../board/validate-edges';
import { getBlock } from './registry';

/** The outputs of an element to choose from. The one that a connection has already is always among them. */
export function outputPorts(node: BoardNode | undefined, chosen = 'out'): string[] {
  const operation = node?.operation;
  const named = operation ? [...(getBlock(operation.type)?.ports ?? []), ...Object.keys(operation.outputs)] : [];
  // What a file or a person has named needn't do as the name of a port.
  return [...new Set(['out', ...named.filter(isPort), chosen])];
}
