import { useState } from 'react';
import type { ProgramStep } from '../../model/graph/project-records';
import { useLocale } from '../../shell/language/locale';
import { PROGRAM_TEXTS } from './texts';

const ROW_HEIGHT = 32;
/** More than fit on any screen. */
const ROWS_DRAWN = 60;

/** The log of a run. Only rows near the visible area are rendered. */
export function RunLog({ steps }: { steps: readonly ProgramStep[] }) {
  const { p } = useLocale();
  const [top, setTop] = useState(0);
  const first = Math.max(0, Math.floor(top / ROW_HEIGHT) - ROWS_DRAWN / 3);
  const describe = ({ action, before, after }: ProgramStep) => {
    if (action === 'UNKNOWN') return p(PROGRAM_TEXTS.undecided);
    if (action === 'STRUCTURE') return p(PROGRAM_TEXTS.ordered);
    return `${action}: ${before} → ${after}`;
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
