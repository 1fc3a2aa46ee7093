import { useMemo } from 'react';
import { useStore } from 'zustand';
import { isDarkPaper } from '../../base/colours';
import { boardAtPath } from '../../model/board/board-path';
import type { DatedNode } from '../../model/board/stored-dates';
import type { BoardBackground, BoardDocument, Day } from '../../model/board/types';
import { cardsOn } from '../../model/element/due';
import { readPlaneColours } from '../../shell/workspace-records';
import { useToday } from '../../ui/use-minute';
import { useStudio } from '../view/studio-context';
import { type Canvas, type CanvasState, canvasOf } from './canvas';

export const useCanvas = (): Canvas => canvasOf(useStudio().studio);

export const useCanvasState = <T>(select: (state: CanvasState) => T): T => useStore(useCanvas().state, select);

/** A part of the open board. Select as little as possible: the board itself also changes with its camera. */
export const useBoard = <T>(select: (board: BoardDocument) => T): T =>
  useStore(useCanvas().store, ({ root, trail }) => select(boardAtPath(root, trail)));

/** The cards of the open board with the dates that they have on a day, or today. */
export function useCards(day?: Day): readonly DatedNode[] {
  const canvas = useCanvas();
  const today = useToday();
  const nodes = useBoard((board) => board.nodes);
  const records = useStore(canvas.store, ({ root }) => root.mainmap);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the dates follow from the nodes and their records
  return useMemo(
    () => cardsOn(canvas.store.getRoot(), canvas.store.getBoard(), day || today),
    [canvas, nodes, records, day, today],
  );
}

/** The ground of the open board. That with dots, on which boards begin, is dark where the pages of the order are. */
export function useBackground(): BoardBackground {
  const background = useBoard((board) => board.background);
  return useDarkPaper() && background === 'dots' ? 'dark' : background;
}

/** The ground of the pages of the order, if the person has chosen a dark one. */
export function useDarkPaper(): string | undefined {
  const rootId = useStore(useCanvas().store, ({ root }) => root.id);
  return useMemo(() => {
    const { order } = readPlaneColours(rootId);
    return isDarkPaper(order) ? order : undefined;
  }, [rootId]);
}

export const useSelection = (): readonly string[] => useStore(useCanvas().store, ({ selection }) => selection);

/** The selected nodes in the order of the board. */
export function useSelectedNodes(): readonly DatedNode[] {
  const selection = useSelection();
  return useCards().filter(({ id }) => selection.includes(id));
}

export const useSelectedEdge = (): string | undefined =>
  useStore(useCanvas().store, ({ selectedEdge }) => selectedEdge);
