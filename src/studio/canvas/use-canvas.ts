import { useStore } from 'zustand';
import { boardAtPath } from '../../model/board/board-path';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { useStudio } from '../view/studio-context';
import { type Canvas, type CanvasState, canvasOf } from './canvas';

export const useCanvas = (): Canvas => canvasOf(useStudio().studio);

export const useCanvasState = <T>(select: (state: CanvasState) => T): T => useStore(useCanvas().state, select);

/** A part of the open board. Select as little as possible: the board itself also changes with its camera. */
export const useBoard = <T>(select: (board: BoardDocument) => T): T =>
  useStore(useCanvas().store, ({ root, trail }) => select(boardAtPath(root, trail)));

export const useSelection = (): readonly string[] => useStore(useCanvas().store, ({ selection }) => selection);

/** The selected nodes in the order of the board. */
export function useSelectedNodes(): readonly BoardNode[] {
  const selection = useSelection();
  return useBoard(({ nodes }) => nodes).filter(({ id }) => selection.includes(id));
}

export const useSelectedEdge = (): string | undefined =>
  useStore(useCanvas().store, ({ selectedEdge }) => selectedEdge);
