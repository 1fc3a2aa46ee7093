import { memo } from 'react';
import { isDarkPaper } from '../../../base/colours';
import { BOARD_BACKGROUNDS } from '../../../content/looks/card-palettes';
import { strokeInk } from '../../../model/board/node-style';
import type { BoardStroke } from '../../../model/board/types';
import type { Canvas } from '../canvas';
import { useBackground, useCanvas } from '../use-canvas';
import { HIDDEN, partRef } from './sight';

/** What was drawn by hand. It lies above the cards, so that they can be marked, and lets all presses through. */
export function InkLayer({ strokes }: { strokes: readonly BoardStroke[] }) {
  const canvas = useCanvas();
  const isOnDark = isDarkPaper(BOARD_BACKGROUNDS[useBackground()]);
  return (
    // biome-ignore lint/a11y/noSvgWithoutTitle: handwriting has no name
    <svg className="vx-connections" width="1" height="1">
      {strokes.map((stroke) => (
        <Ink key={stroke.id} {...{ canvas, stroke, isOnDark }} />
      ))}
    </svg>
  );
}

/** Its path is written when it comes into sight, since most of a large board is never looked at. */
const Ink = memo(({ canvas, stroke, isOnDark }: { canvas: Canvas; stroke: BoardStroke; isOnDark: boolean }) => (
  <path
    ref={partRef(canvas.parts.strokes, stroke.id)}
    data-stroke-id={stroke.id}
    style={HIDDEN}
    stroke={strokeInk(isOnDark, stroke.color)}
    strokeWidth={stroke.width}
    opacity={stroke.opacity}
  />
));
