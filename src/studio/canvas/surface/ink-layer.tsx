import { memo } from 'react';
import type { BoardStroke } from '../../../model/board/types';
import type { Canvas } from '../canvas';
import { useCanvas } from '../use-canvas';
import { HIDDEN, partRef } from './sight';

/** What was drawn by hand. It lies above the cards, so that they can be marked, and lets all presses through. */
export function InkLayer({ strokes }: { strokes: readonly BoardStroke[] }) {
  const canvas = useCanvas();
  return (
    // biome-ignore lint/a11y/noSvgWithoutTitle: handwriting has no name
    <svg className="vx-connections vx-ink" width="1" height="1">
      {strokes.map((stroke) => (
        <Ink key={stroke.id} {...{ canvas, stroke }} />
      ))}
    </svg>
  );
}

/** Its path is written when it comes into sight, since most of a large board is never looked at. */
const Ink = memo(({ canvas, stroke }: { canvas: Canvas; stroke: BoardStroke }) => (
  <path
    ref={partRef(canvas.parts.strokes, stroke.id)}
    data-stroke-id={stroke.id}
    style={HIDDEN}
    stroke={stroke.color}
    strokeWidth={stroke.width}
    opacity={stroke.opacity}
  />
));
