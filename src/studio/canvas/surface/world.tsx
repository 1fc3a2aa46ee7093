import { startTransition, useEffect, useLayoutEffect, useMemo, useState } from 'react';
import type { DatedNode } from '../../../model/board/stored-dates';
import { isNodeActiveOn } from '../../../model/edit/node-patch';
import { openPanel } from '../commands/panels';
import {
  useBackground,
  useBoard,
  useCanvas,
  useCanvasState,
  useCards,
  useSelectedEdge,
  useSelection,
} from '../use-canvas';
import { CanvasNode } from './canvas-node';
import { useFoundCards } from './card-search';
import { ConnectionLayer } from './connection-layer';
import { InkLayer } from './ink-layer';

const NONE: readonly never[] = [];

/** Everything on the board, from the back to the front: frames, connections, cards, handwriting. */
export function World() {
  const canvas = useCanvas();
  const boardId = useBoard(({ id }) => id);
  const allEdges = useBoard((board) => board.edges);
  const allStrokes = useBoard((board) => board.strokes);
  // The cards come first, so that a full board opens quickly.
  const [hasCards, setHasCards] = useState(false);
  useEffect(() => startTransition(() => setHasCards(true)), []);
  const edges = hasCards ? allEdges : NONE;
  const strokes = hasCards ? allStrokes : NONE;
  const assets = useBoard((board) => board.assets);
  const background = useBackground();
  const selection = useSelection();
  const selectedEdge = useSelectedEdge();
  const start = useCanvasState(({ connectionStart }) => connectionStart);
  const found = useFoundCards();
  const date = useCanvasState(({ dateFilter }) => dateFilter);
  const nodes = useCards(date);

  // Cards need the board only for its files. It stays the same until those change, so that only changed cards render.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  const files = useMemo(() => canvas.store.getBoard(), [canvas, boardId, assets]);
  const selected = useMemo(() => new Set(selection), [selection]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: new connections and strokes are hidden at first
  useLayoutEffect(() => canvas.parts.look?.(), [canvas, boardId, nodes, edges, strokes]);

  const cardOf = (node: DatedNode) => (
    <CanvasNode
      key={node.id}
      node={node}
      files={files}
      background={background}
      isSelected={selected.has(node.id)}
      isStart={node.id === start}
      isDimmed={!isNodeActiveOn(node, date) || found?.has(node.id) === false}
    />
  );
  const onSelect = useMemo(
    () =>
      ({ id }: { id: string }) => {
        canvas.store.setState({ selection: [], selectedEdge: id });
        openPanel(canvas, 'design');
      },
    [canvas],
  );
  return (
    <>
      {nodes.filter(({ kind }) => kind === 'frame').map(cardOf)}
      <ConnectionLayer {...{ boardId, nodes, edges, onSelect }} selected={selectedEdge} />
      {nodes.filter(({ kind }) => kind !== 'frame').map(cardOf)}
      <InkLayer strokes={strokes} />
    </>
  );
}
