import type { ReactNode } from 'react';
import { wordClassOf } from '../../model/graph/word-classes';

const LINE = (
  <>
    <path d="M7.5 12h9" />
    <Dot x={7.5} />
    <Dot x={16.5} />
  </>
);
const SCOPE = (
  <>
    <rect x={7.5} y={7.5} width={9} height={9} rx={1.5} />
    <Dot x={12} />
  </>
);
const STROKE = (
  <>
    <path d="M8 16l8-8" />
    <Dot x={16} y={8} />
  </>
);

const SIGNS: Readonly<Record<string, ReactNode>> = {
  process: <path d="M7 12h10m-4-4 4 4-4 4" />,
  relation: LINE,
  junction: LINE,
  scope: SCOPE,
  composite: SCOPE,
  property: STROKE,
  modifier: STROKE,
};

function Dot({ x, y = 12, r = 1.2 }: { x: number; y?: number; r?: number }) {
  return <circle cx={x} cy={y} r={r} fill="currentColor" stroke="none" />;
}

/** The icon of a word by its word class. */
export function WordGlyph({ pos = 'unknown' }: { pos?: string }) {
  return (
    <svg
      className="vx-word-glyph"
      viewBox="0 0 24 24"
      fill="none"
      stroke="currentColor"
      strokeWidth={1.5}
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden="true"
      focusable="false"
    >
      <rect x={3.5} y={3.5} width={17} height={17} rx={3} />
      {SIGNS[wordClassOf(pos).structural_role] ?? <Dot x={12} r={2} />}
    </svg>
  );
}
