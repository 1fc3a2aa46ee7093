import { SHAPE_OUTLINES } from '../../content/drawings/shape-outlines';
import type { BoardNode } from '../../model/board/types';
import type { NodeCardProps } from './card-props';
import { drawingId, drawingRef } from './drawing-id';
import { MapCard } from './map-cards';

const DASHES: Record<BoardNode['dash'], string | undefined> = { solid: undefined, dashed: '5 3', dotted: '1 3' };

export function ShapeCard({ node }: NodeCardProps) {
  const { id, shape, fill, fill2, gradient, stroke, strokeWidth, dash, w, h, text } = node;
  return (
    <>
      <svg className="vx-shape-background" viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden="true">
        {gradient && (
          <linearGradient id={drawingId('grad', id)} x1="0" y1="0" x2="1" y2="1">
            <stop stopColor={fill} />
            <stop offset="1" stopColor={fill2} />
          </linearGradient>
        )}
        <path
          d={SHAPE_OUTLINES[shape]}
          fillRule="evenodd"
          fill={gradient ? drawingRef('grad', id) : fill}
          stroke={stroke}
          strokeWidth={(strokeWidth * 100) / Math.min(w, h)}
          strokeDasharray={DASHES[dash]}
        />
      </svg>
      <span className="vx-shape-text" dir="auto">
        {text}
      </span>
    </>
  );
}

export function SymbolCard({ node: { symbol, w, h } }: NodeCardProps) {
  return (
    <span className="vx-symbol-content" style={{ fontSize: 0.8 * Math.min(w, h) }}>
      {symbol}
    </span>
  );
}

export function SwatchCard({ node: { text, fill } }: NodeCardProps) {
  return (
    <span className="vx-swatch-label" dir="auto">
      {text || fill}
    </span>
  );
}

export function FrameCard(props: NodeCardProps) {
  const { node, onOpenMap } = props;
  // The cards for which the first board has no room lie behind a frame.
  if (onOpenMap) return <MapCard {...props} />;
  return (
    <b className="vx-frame-title" dir="auto">
      {node.text}
    </b>
  );
}
