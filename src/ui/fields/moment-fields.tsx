import { clockOfNode, type Dated, dateOfNode, localTime, utcText } from '../../base/dates';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';
import { DateInput } from './date-input';
import { PanelField } from './panel-field';

interface MomentFieldsProps {
  dated: Dated;
  disabled: boolean;
  /** Both are empty without a day, and the moment is without an hour. */
  onChange(day: string, moment: string): void;
}

/** The day of an element, and the hour, which it may do without. */
export function MomentFields({ dated, disabled, onChange }: MomentFieldsProps) {
  const { p } = useLocale();
  const [day, clock] = [dateOfNode(dated), clockOfNode(dated)];
  const change = (newDay: string, newClock: string) =>
    onChange(newDay, newDay && newClock && utcText(localTime(newDay, newClock)));
  return (
    <div className="k-moment">
      <PanelField label={p(WORDS.day)}>
        <DateInput value={day} disabled={disabled} onChange={(value) => change(value, clock)} />
      </PanelField>
      <PanelField label={p(WORDS.time)}>
        <DateInput type="time" value={clock} disabled={disabled || !day} onChange={(value) => change(day, value)} />
      </PanelField>
    </div>
  );
}
