import { DESIGN_LABELS } from '../../content/texts/design-labels';
import type { TileSpan } from '../../model/board/types';
import { TILE_SPANS } from '../../model/records/grid-cell';
import { useLocale } from '../../shell/language/locale';
import { FieldLabel } from '../fields/field-label';
import { Choice } from '../pieces/choice';

const nameOf = ({ cols, rows }: TileSpan) => `${cols} × ${rows}`;

/** Selects how many cells a tile covers. */
export function SpanChoice({ span, onChange }: { span: TileSpan; onChange: (span: TileSpan) => void }) {
  const { p } = useLocale();
  const label = p(DESIGN_LABELS.size);
  return (
    <FieldLabel name={label}>
      <Choice
        label={label}
        options={TILE_SPANS.map((option) => ({ value: nameOf(option), label: nameOf(option) }))}
        value={nameOf(span)}
        onChange={(name) => onChange(TILE_SPANS.find((option) => nameOf(option) === name)!)}
      />
    </FieldLabel>
  );
}
