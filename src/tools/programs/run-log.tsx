import { useState } from 'react';
import { ownValue } from '../../base/lookup';
import type { ProgramStep, VariableValue } from '../../model/graph/project-records';
import { useLocale } from '../../shell/language/locale';
import { ELEMENT_FIELD_TEXTS, FIELD_TEXTS, PROGRAM_TEXTS } from './texts';
import { valueText } from './value-text';

const ROW_HEIGHT = 32;
/** More than fit on any screen. */
const ROWS_DRAWN = 60;

interface RunLogProps {
  steps: readonly ProgramStep[];
  /** The names of elements and orders by id. */
  names: ReadonlyMap<string, string>;
}

/** The log of a run. Only rows near the visible area are rendered. */
export function RunLog({ steps, names }: RunLogProps) {
  const { p, locale } = useLocale();
  const [top, setTop] = useState(0);
  const first = Math.max(0, Math.floor(top / ROW_HEIGHT) - ROWS_DRAWN / 3);
  const describe = ({ action, before, after }: ProgramStep) => {
    if (action === 'UNKNOWN') return p(PROGRAM_TEXTS.undecided);
    if (action === 'STRUCTURE') return p(PROGRAM_TEXTS.ordered);
    const [, id = '', field = ''] = /^(.*)\.(\w+)$/s.exec(action) ?? [];
    const name = names.get(id);
    const fieldText = field === 'order' ? FIELD_TEXTS.order : ownValue(ELEMENT_FIELD_TEXTS, field);
    if (name === undefined || !fieldText)
      return `${action}: ${valueText('', before, locale)} → ${valueText('', after, locale)}`;
    const readable = (value: VariableValue) =>
      (field === 'order' && names.get(String(value))) || valueText(field, value ?? '', locale);
    return `${name} · ${p(fieldText)}: ${readable(before)} → ${readable(after)}`;
  };
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: a list that scrolls has to be reached by the keyboard
    <div className="log" tabIndex={0} onScroll={(event) => setTop(event.currentTarget.scrollTop)}>
      <ol style={{ height: steps.length * ROW_HEIGHT, paddingTop: first * ROW_HEIGHT }}>
        {steps.slice(first, first + ROWS_DRAWN).map((step, index) => (
          <li key={first + index} style={{ height: ROW_HEIGHT }}>
            <span className="k-num">{step.line}</span>
            <bdi>{describe(step)}</bdi>
          </li>
        ))}
      </ol>
    </div>
  );
}
