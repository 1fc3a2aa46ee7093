import { textForLocale } from '../../base/languages';
import type { NodeShape } from '../../model/board/types';
import { NODE_SHAPES } from '../../model/board/vocabulary';
import { useLocale } from '../../shell/language/locale';
import { ShapeGlyph } from '../../ui/icons/shape-glyph';
import { useArrowKeys } from '../../ui/pieces/use-arrow-keys';
import { CANVAS_LABELS } from '../canvas/canvas-labels';
import { SHAPE_DRAG } from '../canvas/surface/bind-drops';
import { SHAPE_LABELS } from './shape-labels';

/** All shapes. They can be pressed, or dragged onto the board. */
export function ShapeGallery({ onAdd }: { onAdd(shape: NodeShape): void }) {
  const { locale, p } = useLocale();
  const { group, tabIndexOf } = useArrowKeys(0);
  return (
    <div role="toolbar" aria-label={p(CANVAS_LABELS.shapes)} className="vx-shape-gallery" {...group}>
      {NODE_SHAPES.map((shape, index) => {
        const name = textForLocale(SHAPE_LABELS[shape], locale);
        return (
          <button
            key={shape}
            type="button"
            draggable
            aria-label={name}
            title={name}
            tabIndex={tabIndexOf(index)}
            data-once
            onClick={() => onAdd(shape)}
            onDragStart={({ dataTransfer }) =>
              dataTransfer.setData(SHAPE_DRAG, JSON.stringify({ kind: 'shape', shape }))
            }
          >
            <ShapeGlyph shape={shape} />
            <span>{name}</span>
          </button>
        );
      })}
    </div>
  );
}
