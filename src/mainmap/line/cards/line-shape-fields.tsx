import type { ElementPresentation } from '../../../model/records/element-presentation';
import { useLocale } from '../../../shell/language/locale';
import { FieldLabel } from '../../../ui/fields/field-label';
import { Choice } from '../../../ui/pieces/choice';
import { LINE_LABELS } from '../line-labels';

const STEPS = [3, 4, 5] as const;

interface LineShapeFieldsProps extends Pick<ElementPresentation, 'axis' | 'steps'> {
  onAxis(axis: ElementPresentation['axis']): void;
  onSteps(steps: ElementPresentation['steps']): void;
}

/** How the line of an element is laid out, and how many sizes it has. */
export function LineShapeFields({ axis, steps, onAxis, onSteps }: LineShapeFieldsProps) {
  const { p } = useLocale();
  return (
    <>
      <FieldLabel name={p(LINE_LABELS.axis)}>
        <Choice
          label={p(LINE_LABELS.axis)}
          options={(['vertical', 'horizontal'] as const).map((value) => ({ value, label: p(LINE_LABELS[value]) }))}
          value={axis}
          onChange={onAxis}
        />
      </FieldLabel>
      <FieldLabel name={p(LINE_LABELS.sizes)}>
        <Choice
          label={p(LINE_LABELS.sizes)}
          options={STEPS.map((value) => ({ value: String(value), label: String(value) }))}
          value={String(steps)}
          onChange={(value) => onSteps(STEPS.find((step) => String(step) === value) ?? steps)}
        />
      </FieldLabel>
    </>
  );
}
