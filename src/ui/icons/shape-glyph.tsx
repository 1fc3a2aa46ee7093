import { SHAPE_OUTLINES, type ShapeName } from '../../content/drawings/shape-outlines';

/** A small preview of a board shape. */
export function ShapeGlyph({ shape, fill = 'currentColor' }: { shape: ShapeName; fill?: string }) {
  return (
    <svg width="36" height="36" viewBox="-3 -3 106 106" aria-hidden="true">
      <path d={SHAPE_OUTLINES[shape]} fill={fill} fillRule="evenodd" />
    </svg>
  );
}
