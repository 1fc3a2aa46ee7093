import { nodesById } from '../board/board-path';
import type { BoardDocument, BoardEdge, BoardNode } from '../board/types';
import type { BlockInput } from './block';
import { blockInputs, hasOutput } from './inputs';

const operationOf = ({ nodes }: BoardDocument, id: string) => nodesById(nodes).get(id)?.operation;

/** The connections to a block. A feedback block uses the value of its last run instead, which breaks the loop. */
export function incomingOf(board: BoardDocument, id: string): BoardEdge[] {
  return operationOf(board, id)?.type === 'feedback' ? [] : board.edges.filter(({ to }) => to === id);
}

/** The connections whose values a block needs. Where the ways of a branch meet again, one of them is enough. */
function neededBy(board: BoardDocument, id: string): BoardEdge[] {
  const incoming = incomingOf(board, id);
  if (operationOf(board, id)?.type !== 'merge') return incoming;
  const taken = incoming.filter((edge) => !isOtherWay(board, edge));
  return taken.length > 0 ? taken : incoming;
}

export const neededInputs = (board: BoardDocument, id: string): BlockInput[] =>
  blockInputs({ ...board, edges: neededBy(board, id) }, id);

/** The connected elements that have no value for a block. */
export function missingInputs(
  board: BoardDocument,
  id: string,
): { node: BoardNode | undefined; isOtherWay: boolean }[] {
  return neededBy(board, id)
    .filter((edge) => !handsOn(board, edge))
    .map((edge) => ({ node: nodesById(board.nodes).get(edge.from), isOtherWay: isOtherWay(board, edge) }));
}

/** Whether a block has no result because a branch has sent the value the other way, which is no fault. */
export const isPassedOver = (board: BoardDocument, { id, operation }: BoardNode): boolean =>
  operation?.error === 'input-waiting' && missingInputs(board, id).some((missing) => missing.isOtherWay);

function handsOn(board: BoardDocument, edge: BoardEdge): boolean {
  const operation = operationOf(board, edge.from);
  if (!operation) return nodesById(board.nodes).has(edge.from);
  if (!hasOutput(operation, edge.flowPort)) return false;
  return operation.type === 'trigger' ? operation.outputs.out === true : !isOtherWay(board, edge);
}

/** Whether a branch has sent its value the other way, so that nothing comes along this connection. */
function isOtherWay(board: BoardDocument, { from, flowPort }: BoardEdge, passed: readonly string[] = []): boolean {
  const operation = operationOf(board, from);
  if (!operation || passed.includes(from)) return false;
  if (operation.error === 'input-waiting') {
    return incomingOf(board, from).some((edge) => isOtherWay(board, edge, [...passed, from]));
  }
  return (
    operation.type === 'branch' && (flowPort === 'yes' || flowPort === 'no') && operation.outputs[flowPort] === null
  );
}
