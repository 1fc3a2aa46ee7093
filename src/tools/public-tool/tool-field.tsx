import { type ComponentProps, useState } from 'react';
import { parseDecimal } from '../../base/numbers/decimal';
import { exactNumber } from '../../base/numbers/number-format';
import { fillText, westernDigits } from '../../base/text';
import { TOOL_LABELS } from '../../content/workshop/tool-labels';
import { useLocale } from '../../shell/language/locale';
import { DateInput } from '../../ui/fields/date-input';
import { PanelField } from '../../ui/fields/panel-field';
import { describeProblem, type FieldProblem } from './field-problems';

interface ToolFieldProps extends Pick<ComponentProps<'input'>, 'aria-label' | 'placeholder' | 'maxLength'> {
  label: string;
  value: string | number;
  onChange(text: string): void;
  kind?: 'text' | 'number' | 'date' | 'area';
  /** The lines of an empty area. */
  rows?: number;
  className?: string;
  problem?: FieldProblem;
  /** The person tried to go on without a value. */
  isDemanded?: boolean;
  [data: `data-${string}`]: string;
}

/** One field of a tool, which says what is wrong with its value. A field that is still empty waits for the first try. */
export function ToolField({
  label,
  value,
  onChange,
  kind = 'text',
  rows = 2,
  className,
  problem,
  isDemanded = false,
  ...attributes
}: ToolFieldProps) {
  const { locale, p } = useLocale();
  const [isTouched, setTouched] = useState(false);
  const reason =
    problem && (isDemanded || isTouched || !problem.isMissing) ? describeProblem(problem, locale) : undefined;
  const number = kind === 'number' && couldBeThousands(value) ? parseDecimal(value) : undefined;
  const hint =
    number === undefined ? undefined : fillText(p(TOOL_LABELS.readAs), { number: exactNumber(locale, number) });
  const control = {
    // Without these the text below the control would be part of its name.
    'aria-label': label,
    'aria-description': reason ?? hint,
    'aria-invalid': reason ? true : undefined,
    'data-problem': problem ? true : undefined,
    ...attributes,
  };
  const typed = {
    ...control,
    value,
    onChange: ({ target }: { target: { value: string } }) => {
      setTouched(true);
      onChange(target.value);
    },
  };
  return (
    <PanelField {...{ label, className, hint }} wrong={reason}>
      {kind === 'area' ? (
        <textarea rows={rows} {...typed} />
      ) : kind === 'date' ? (
        <DateInput max="9999-12-31" {...control} value={String(value)} onChange={onChange} />
      ) : (
        <input
          {...typed}
          {...(kind === 'number' && { inputMode: 'decimal', autoComplete: 'off', spellCheck: false })}
        />
      )}
    </PanelField>
  );
}

/** "1.000" is 1 here, which not everybody expects. */
const couldBeThousands = (value: string | number): boolean => /[.,]\d{3}$/.test(westernDigits(String(value).trim()));
