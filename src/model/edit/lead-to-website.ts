import { refuse } from '../../base/refuse';
import { findBoard } from '../board/board-path';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import type { ElementRef } from '../records/element-ref';
import { onRoot } from './edit-root';
import { entryRef } from './element-index';
import { removeNodesEverywhere } from './removing/remove-nodes';

/** How many elements lie inside an element. */
export const countInside = (root: BoardDocument, { submapId }: BoardNode): number => {
  const inner = submapId && findBoard(root, submapId);
  return inner ? flattenBoardTree(inner).length : 0;
};

/** Lets an element lead to a web site in place of a board of its own. What lies on that board is deleted with it. */
export const leadToWebsite = onRoot((draft, ref: ElementRef, url: string) => {
  const { node } = draft.find(ref) ?? refuse('element-reference');
  if (node.locked) refuse('locked');
  const insideRefs = () => {
    const inner = node.submapId && findBoard(draft.tree, node.submapId);
    return inner ? flattenBoardTree(inner).map(entryRef) : [];
  };
  const inside = insideRefs();
  if (inside.length > 0) draft.replaceRoot(removeNodesEverywhere(draft.root, inside));
  // A locked element would be left on a board that nothing opens.
  if (insideRefs().length > 0) refuse('locked');
  draft.changeNode(ref, { url, submapId: undefined, ...(node.kind === 'map' && { kind: 'link' }) });
});
