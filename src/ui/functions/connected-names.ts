import { isPlainObject } from '../../base/json';
import type { Locale } from '../../base/languages';
import { joinNames } from '../../base/text';
import { nodesById } from '../../model/board/board-path';
import type { BoardDocument } from '../../model/board/types';
import { shownName } from '../../model/edit/naming';
import type { BlockOperation } from '../../model/graph/operation';

/** The elements that a block has connected, since its result has only their ids. Nothing for other blocks. */
export function connectedNames(
  board: BoardDocument,
  { type, outputs: { out } }: BlockOperation,
  locale: Locale,
): string | undefined {
  if (type !== 'connect' || !isPlainObject(out)) return undefined;
  const names = [out.from, out.to].map((id) => {
    const node = nodesById(board.nodes).get(String(id));
    return node ? shownName(node, board, locale) : '–';
  });
  return joinNames(names, ' ↔ ');
}
