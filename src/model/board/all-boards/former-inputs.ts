import { isPlainObject } from '../../../base/json';
import { patched } from '../../../base/patched';
import { reuseIfEqual } from '../../../base/reuse-if-equal';
import type { BlockOperation, PlainRecord, PlainValue } from '../../graph/operation';
import { mapEntries } from '../../records/map/map-references';
import { flattenBoardTree } from '../tree';
import type { BoardDocument } from '../types';
import { mapBoards } from './map-boards';

/** What a function block has kept of an input, as "Beobachten" does: its element, with its name and its value. */
const isInput = (value: PlainValue): value is PlainRecord =>
  isPlainObject(value) && ['id', 'label', 'status', 'value'].every((name) => Object.hasOwn(value, name));

/** Removes what function blocks remember of deleted elements. */
export function withoutFormerInputs(root: BoardDocument): BoardDocument {
  const ids = new Set<unknown>(flattenBoardTree(root).map(({ node }) => node.id));
  const known = (value: PlainValue): PlainValue => {
    if (Array.isArray(value)) return value.filter((item) => !isInput(item) || ids.has(item.id)).map(known);
    return isPlainObject(value) ? knownIn(value as PlainRecord) : value;
  };
  const knownIn = (record: PlainRecord): PlainRecord =>
    Object.fromEntries(Object.entries(record).map(([name, value]) => [name, known(value)]));
  const tidied = (operation: BlockOperation): BlockOperation =>
    reuseIfEqual(operation, {
      ...operation,
      state: knownIn(operation.state),
      outputs: knownIn(operation.outputs),
    });
  return mapBoards(root, (board) =>
    patched(board, {
      nodes: mapEntries(board.nodes, (node) =>
        node.operation ? patched(node, { operation: tidied(node.operation) }) : node,
      ),
    }),
  );
}
