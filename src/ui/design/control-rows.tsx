import { isHexColor } from '../../base/checks';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { useLocale } from '../../shell/language/locale';
import { CheckField } from '../fields/check-field';
import { ColourInput } from '../fields/colour-input';
import { FieldLabel } from '../fields/field-label';
import { RangeField } from '../fields/panel-field';
import { Chip } from '../pieces/chip';
import { Choice } from '../pieces/choice';
import type { DesignControl } from './design-controls';

interface ControlRowsProps<Subject> {
  controls: readonly DesignControl<Subject>[];
  subject: Subject;
  onChange: (changes: Partial<Subject>) => void;
}

/** Renders the rows of a design panel. */
export function ControlRows<Subject>({ controls, subject, onChange }: ControlRowsProps<Subject>) {
  return (
    <div className="vx-design-rows">
      {controls.map(
        (control) =>
          (control.isShown?.(subject) ?? true) && (
            <div key={control.label + control.kind} data-half={control.half}>
              <Control control={control} subject={subject} onChange={onChange} />
            </div>
          ),
      )}
    </div>
  );
}

const MOST_SEGMENTS = 5;

function Control<Subject>({
  control,
  subject,
  onChange,
}: Omit<ControlRowsProps<Subject>, 'controls'> & { control: DesignControl<Subject> }) {
  const { p } = useLocale();
  const label = p(DESIGN_LABELS[control.label]);
  switch (control.kind) {
    case 'range':
      return (
        <RangeField
          label={label}
          min={control.min}
          max={control.max}
          step={control.step}
          value={control.read(subject)}
          onChange={(value) => onChange(control.write(value, subject))}
        />
      );
    case 'colour': {
      const colour = control.read(subject);
      return (
        <FieldLabel name={label}>
          {/* The browser's colour field can't show "transparent" and would be black. */}
          <ColourInput
            value={isHexColor(colour) ? colour : '#ffffff'}
            onChange={(value) => onChange(control.write(value, subject))}
          />
        </FieldLabel>
      );
    }
    case 'check':
      return (
        <CheckField
          label={label}
          checked={control.read(subject)}
          onChange={(value) => onChange(control.write(value, subject))}
        />
      );
    case 'choice': {
      const options = control.options.map(({ value, style }) => ({ value, style, label: p(DESIGN_LABELS[value]) }));
      const chosen = control.read(subject);
      const choose = (value: string) => onChange(control.write(value, subject));
      if (options.length <= MOST_SEGMENTS) {
        const segments = <Choice<string> label={label} options={options} value={chosen} onChange={choose} />;
        return control.isBare ? segments : <FieldLabel name={label}>{segments}</FieldLabel>;
      }
      return (
        <fieldset className="vx-design-chips" aria-label={label}>
          {options.map(({ value, style, label: name }) => (
            <Chip key={value} style={style} aria-pressed={value === chosen} onClick={() => choose(value)}>
              {name}
            </Chip>
          ))}
        </fieldset>
      );
    }
  }
}
