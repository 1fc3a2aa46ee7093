import { useEffect } from 'react';
import { boardPath } from '../../model/board/board-path';
import { LEFT_MAP, mapEntryOf, withMapEntry } from '../../ui/links/map-entry';
import { pageHistory } from '../../ui/overlay/history';
import type { EntryState } from '../../ui/overlay/trail';
import type { Studio } from '../core/studio';

/**
 * Synchronises the open board with the browser's history: opening a board adds an entry, and each step opens the board
 * of its entry. Entries without a board, or with a deleted one, show the workspace.
 */
export function useBoardHistory({ store }: Studio): void {
  useEffect(() => {
    const { getRoot, openBoard } = store;
    const shownBoard = () => store.getState().trail.at(-1);

    /**
     * The entry to which a step has led during a long operation, which lets no other board open. The map may have added further
     * ones by the end, such as that of a photo that it has read.
     */
    let awaited: EntryState | undefined;
    const follow = (state: EntryState) => {
      awaited = store.getState().tasks > 0 ? state : undefined;
      const board = mapEntryOf(state)?.board;
      const wanted = board !== undefined && boardPath(getRoot(), board) ? board : getRoot().id;
      if (wanted !== (shownBoard() ?? getRoot().id)) openBoard(wanted);
    };

    const note = (isLeaving: boolean) =>
      pageHistory.whenKnown(() => {
        const { state } = pageHistory.current();
        const board = shownBoard();
        const entry = mapEntryOf(state);
        if (entry?.board === board) return;
        if (board !== undefined) {
          if (entry && isLeaving) pageHistory.replace(withMapEntry(state, { board, left: true }));
          else pageHistory.push(withMapEntry(state, { board }));
          return;
        }
        // Going back from the workspace must not reopen the map that was just closed.
        pageHistory.push({ ...withMapEntry(state, undefined), korvoMapsBelow: 0, [LEFT_MAP]: true });
      });

    /** How many boards and folders lie around what an entry shows. */
    const depthOf = (state: EntryState): number => {
      const entry = mapEntryOf(state);
      if (!entry) return 0;
      const { board, folderPath = [], publicPath = [] } = entry;
      return (boardPath(getRoot(), board)?.length ?? 0) + 1 + folderPath.length + publicPath.length;
    };
    pageHistory.passOver((from, to) => {
      if (from[LEFT_MAP]) return depthOf(to) > 0 || to.korvoMap === from.korvoMap;
      const deeper = depthOf(to) - depthOf(from);
      // A card on the same board has led to the place that was left.
      return mapEntryOf(from)?.left === true && (deeper > 0 || (deeper === 0 && !!mapEntryOf(to)?.functionId));
    });

    if (store.getState().phase === 'ready') follow(pageHistory.current().state);
    const stops = [
      // The map that closes handles the step first, to clean up.
      pageHistory.onArrival((state) => queueMicrotask(() => follow(state))),
      store.subscribe((now, before) => {
        if (now.phase !== 'ready') return;
        if (before.phase !== 'ready') follow(pageHistory.current().state);
        else if (now.trail !== before.trail) note(now.trail.every((id, at) => id === before.trail[at]));
        else if (awaited && now.tasks === 0) follow(awaited);
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [store]);
}
