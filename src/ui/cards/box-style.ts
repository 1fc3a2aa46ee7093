import type { CSSProperties } from 'react';
import type { BoardNode } from '../../model/board/types';
import { FONT_STACKS } from '../../model/board/vocabulary';

/** Style properties of a card that are equal everywhere. */
const lookOf = ({ radius, color, opacity, font, fontSize, bold, italic, align }: BoardNode) =>
  ({
    borderRadius: radius,
    color,
    opacity,
    fontFamily: FONT_STACKS[font],
    fontSize,
    fontWeight: bold ? 700 : 400,
    fontStyle: italic ? 'italic' : 'normal',
    // "left" is the default, with which Arabic texts begin on the right.
    textAlign: align === 'left' ? 'start' : align,
  }) satisfies CSSProperties;

export const nodeFill = ({ gradient, fill, fill2 }: BoardNode, angle = 135): string =>
  gradient ? `linear-gradient(${angle}deg, ${fill}, ${fill2})` : fill;

const borderOf = ({ strokeWidth, dash, stroke }: BoardNode) => `${strokeWidth}px ${dash} ${stroke}`;

const SHADOWS: Record<BoardNode['shadow'], (stroke: string) => string> = {
  none: () => 'none',
  soft: () => '0 8px 24px #0000001c',
  hard: () => '5px 5px 0 #00000035',
  glow: (stroke) => `0 0 22px ${stroke === 'transparent' ? stroke : `${stroke}55`}`,
};

/** The box of a tile. */
export function nodeBoxStyle(node: BoardNode): CSSProperties {
  return {
    ...lookOf(node),
    background: nodeFill(node),
    border: borderOf(node),
    boxShadow: SHADOWS[node.shadow](node.stroke),
  };
}

/** The box of a card on the free canvas, in board units. Shapes and symbols draw their own background. */
export function nodeFrameStyle(node: BoardNode): CSSProperties {
  const { kind, x, y, w, h, rotation, stroke } = node;
  return {
    ...lookOf(node),
    left: x,
    top: y,
    width: w,
    height: h,
    transform: `rotate(${rotation}deg)`,
    background: kind === 'shape' || kind === 'symbol' ? 'transparent' : nodeFill(node),
    border: kind === 'shape' ? 'none' : borderOf(node),
    '--vx-node-stroke': stroke,
  } as CSSProperties;
}
