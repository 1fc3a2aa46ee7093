import { useEffect } from 'react';
import { boardPath } from '../../model/board/board-path';
import { mapEntryOf, withMapEntry } from '../../ui/links/map-entry';
import { pageHistory } from '../../ui/overlay/history';
import type { EntryState } from '../../ui/overlay/trail';
import type { Studio } from '../core/studio';

/**
 * Synchronises the open board with the browser's history: opening and closing a board adds an entry, and each step
 * opens the board of its entry. Entries without a board, or with a deleted one, show the workspace.
 */
export function useBoardHistory({ store }: Studio): void {
  useEffect(() => {
    const { getRoot, openBoard } = store;
    const shownBoard = () => store.getState().trail.at(-1);

    const follow = (state: EntryState) => {
      const board = mapEntryOf(state)?.board;
      const wanted = board !== undefined && boardPath(getRoot(), board) ? board : getRoot().id;
      if (wanted !== (shownBoard() ?? getRoot().id)) openBoard(wanted);
    };

    const note = () =>
      pageHistory.whenKnown(() => {
        const { state } = pageHistory.current();
        const board = shownBoard();
        if (mapEntryOf(state)?.board === board) return;
        // Going back from the workspace must not reopen the map that was just closed.
        const next = board === undefined ? { ...state, korvoMapsBelow: 0 } : state;
        pageHistory.push(withMapEntry(next, board === undefined ? undefined : { board }));
      });

    if (store.getState().phase === 'ready') follow(pageHistory.current().state);
    const stops = [
      // The map that closes handles the step first, to clean up.
      pageHistory.onArrival((state) => queueMicrotask(() => follow(state))),
      store.subscribe((now, before) => {
        if (now.phase !== 'ready') return;
        if (before.phase !== 'ready') follow(pageHistory.current().state);
        else if (now.trail !== before.trail) note();
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [store]);
}
