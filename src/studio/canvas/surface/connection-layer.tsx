import { memo } from 'react';
import { readableTextColor } from '../../../base/colours';
import { BOARD_BACKGROUNDS } from '../../../content/looks/card-palettes';
import { nodesById } from '../../../model/board/board-path';
import { type EdgeGeometry, edgePath } from '../../../model/board/edge-path';
import type { BoardEdge, BoardNode } from '../../../model/board/types';
import { useLocale } from '../../../shell/language/locale';
import { drawingId, drawingRef } from '../../../ui/cards/drawing-id';
import { connectedNames } from '../../core/card-name';
import type { Canvas } from '../canvas';
import { useBackground, useCanvas } from '../use-canvas';
import { HIDDEN, partRef } from './sight';

const ARROW = 'vx-arrow';

interface ConnectionLayerProps {
  boardId: string;
  nodes: readonly BoardNode[];
  edges: readonly BoardEdge[];
  /** Id of the selected connection. */
  selected: string | undefined;
  onSelect(edge: BoardEdge): void;
}

/** The connections of a board, in board units. Pointers are handled by the viewport. */
export function ConnectionLayer({ boardId, nodes, edges, selected, onSelect }: ConnectionLayerProps) {
  const canvas = useCanvas();
  const ground = BOARD_BACKGROUNDS[useBackground()];
  const { locale } = useLocale();
  const byId = nodesById(nodes);
  const connect = (edge: BoardEdge) => {
    const path = edgePath(edge, nodes);
    const cards = connectedNames(edge, byId, locale);
    const isSelected = edge.id === selected;
    return (
      path && <Connection key={edge.id} {...{ canvas, edge, cards, path, ground, isSelected, boardId, onSelect }} />
    );
  };
  return (
    <>
      {/* biome-ignore lint/a11y/noSvgWithoutTitle: the connections are named by their labels */}
      <svg className="vx-connections" width="1" height="1">
        <marker
          id={drawingId(ARROW, boardId)}
          viewBox="0 0 10 10"
          refX="9"
          refY="5"
          markerWidth="7"
          markerHeight="7"
          orient="auto-start-reverse"
        >
          <path d="M1 1L9 5L1 9" fill="none" stroke="context-stroke" strokeWidth="1.5" />
        </marker>
        {edges.filter((edge) => edge.style !== 'pulse').map(connect)}
      </svg>
      {/* Apart, so that their motion doesn't make the browser paint all others again. */}
      {/* biome-ignore lint/a11y/noSvgWithoutTitle: see above */}
      <svg className="vx-connections vx-flowing" width="1" height="1">
        {edges.filter((edge) => edge.style === 'pulse').map(connect)}
      </svg>
    </>
  );
}

interface ConnectionProps {
  canvas: Canvas;
  edge: BoardEdge;
  /** The names of the cards that it connects. */
  cards: string | undefined;
  path: EdgeGeometry;
  /** The colour of the board. */
  ground: string;
  isSelected: boolean;
  boardId: string;
  onSelect(edge: BoardEdge): void;
}

const Connection = memo(({ canvas, edge, cards, path, ground, isSelected, boardId, onSelect }: ConnectionProps) => {
  const { id, style, color, width, label } = edge;
  const { d, from, to, labelAt } = path;
  const head = drawingRef(ARROW, boardId);
  return (
    <g
      ref={partRef(canvas.parts.edges, id)}
      data-edge-id={id}
      className={`vx-edge vx-edge-${style}${isSelected ? ' is-selected' : ''}`}
      style={HIDDEN}
    >
      <path
        className={style === 'pulse' ? 'vx-flow' : undefined}
        d={d}
        stroke={color}
        strokeWidth={style === 'ribbon' ? 5 * width : width}
        markerEnd={style === 'arrow' || style === 'double' ? head : undefined}
        markerStart={style === 'double' ? head : undefined}
      />
      {style === 'thread' &&
        [from, to].map(({ x, y }, index) => <circle key={index ? 'to' : 'from'} cx={x} cy={y} r="5" fill={color} />)}
      {/* Presses are the viewport's, so this only answers to keys. */}
      {/* biome-ignore lint/a11y/useSemanticElements: a button can't be part of a drawing */}
      <text
        className="vx-edge-label"
        x={labelAt.x}
        y={labelAt.y}
        fill={readableTextColor(ground, color)}
        role="button"
        tabIndex={0}
        aria-label={label || '↔'}
        aria-description={cards}
        onKeyDown={(event) => {
          if (event.key !== 'Enter' && event.key !== ' ') return;
          event.preventDefault();
          event.stopPropagation();
          onSelect(edge);
        }}
      >
        {path.label || '↔'}
      </text>
    </g>
  );
});
