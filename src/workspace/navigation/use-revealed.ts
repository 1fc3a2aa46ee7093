/*
 * Turns two kinds of request into a call of show: the reveal ids passed as props, and a window
 * event that carries an element reference. Both look the element up in the current project first,
 * so an unknown one shows nothing.
 */
import { useEffect, useEffectEvent } from 'react';
import { findTreeEntry } from '../../model/board/tree';
import { findElement } from '../../model/edit/element-index';
import { type ElementRef, isElementRef } from '../../model/records/element-ref';
import type { TilesViewProps } from '../../ui/tiles-view-props';

type Asked = Pick<TilesViewProps, 'getRoot' | 'revealId' | 'revealBoardId' | 'onRevealed'>;

/** Opens elements that the studio or another screen requests. */
export function useRevealed({ getRoot, revealId, revealBoardId, onRevealed }: Asked, show: (ref: ElementRef) => void) {
  const reveal = useEffectEvent((nodeId: string, boardId: string) => {
    // With an empty board id the tree is searched by the node alone, and the entry found supplies
    // the board.
    const entry = boardId ? findElement(getRoot(), { boardId, nodeId }) : findTreeEntry(getRoot(), nodeId);
    if (entry) show({ boardId: entry.board.id, nodeId });
    // Reported even when nothing was found, so that the request is finished either way.
    onRevealed();
  });
  useEffect(() => {
    if (revealId) reveal(revealId, revealBoardId);
  }, [revealId, revealBoardId]);

  const onFolder = useEffectEvent((event: Event) => {
    const ref: unknown = (event as CustomEvent).detail;
    if (isElementRef(ref) && findElement(getRoot(), ref)) show({ boardId: ref.boardId, nodeId: ref.nodeId });
  });
  useEffect(() => {
    const listener = (event: Event) => onFolder(event);
    window.addEventListener('korvo:open-order-folder', listener);
    return () => window.removeEventListener('korvo:open-order-folder', listener);
  }, []);
}
