import { memoizeWeak } from '../../base/memoize';
import { MAGAZINE_DATE_SOURCE, MAGAZINE_SOURCE } from '../../content/library/magazine';
import { boardPath, listBoards } from '../board/board-path';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import { isMagazineSource } from '../pictures/magazine';

const magazinesAmong = memoizeWeak((nodes: readonly BoardNode[]): readonly BoardNode[] =>
  nodes.filter(({ source, url }) => source !== MAGAZINE_DATE_SOURCE && isMagazineSource(source, url)),
);

/** The element of the magazine: the app's own, else the first with its address. */
export const findMagazineElement = memoizeWeak((root: BoardDocument): BoardTreeEntry | undefined => {
  const found = listBoards(root).flatMap((board) =>
    magazinesAmong(board.nodes).map((node) => ({ node, board, path: boardPath(root, board.id)! })),
  );
  return found.find(({ node }) => node.source === MAGAZINE_SOURCE) ?? found[0];
});
