import { isolated } from '../../base/text';
import { summaryRows, type WorkbenchOutcome, type WorkbenchVoice, withUnit } from './workbench-outcome';
import type { WorkbenchState } from './workbench-state';

interface WorkbenchResultsProps {
  outcome: WorkbenchOutcome;
  state: WorkbenchState;
  voice: WorkbenchVoice;
}

export function WorkbenchResults({ outcome, state, voice }: WorkbenchResultsProps) {
  const { label } = voice;
  const summary = summaryRows(outcome, state, voice);
  return (
    <div className="vx-tool-results" aria-live="polite">
      <h3 className="k-h4">
        {label('result')} <small className="k-small">{label(state.status)}</small>
      </h3>
      {summary.length > 0 && (
        <dl>
          {summary.map(([key, value]) => (
            <div key={key} className="vx-meta-dl-row">
              <dt>{label(key)}</dt>
              <dd>
                <bdi>{value}</bdi>
              </dd>
            </div>
          ))}
        </dl>
      )}
      {outcome.kind === 'flow' && outcome.deficit > 0 && <p className="k-wrong">{label('deficit')}</p>}
      {outcome.kind === 'scenario' && <Scenarios {...{ outcome, state, voice }} />}
      {outcome.kind === 'distribution' && <Groups {...{ outcome, state, voice }} />}
    </div>
  );
}

type PartProps<Kind extends string> = Omit<WorkbenchResultsProps, 'outcome'> & {
  outcome: Extract<WorkbenchOutcome, { kind: Kind }>;
};

function Scenarios({ outcome, state, voice: { label, show, line } }: PartProps<'scenario'>) {
  const { scenarioA, scenarioB } = state;
  const { rows, weightedA = 0, weightedB = 0 } = outcome;
  return (
    <>
      {rows.map((row, index) => {
        const values = [
          [scenarioA, 'deviation', withUnit(show(row.deviationA), row.unit)],
          [scenarioB, 'deviation', withUnit(show(row.deviationB), row.unit)],
          [scenarioA, 'normalized', show(row.normalizedA)],
          [scenarioB, 'normalized', show(row.normalizedB)],
        ] as const;
        return (
          <article key={index} className="vx-meta-result-row">
            <h4 className="k-h4">
              {row.name} · {row.unit}
            </h4>
            <p className="k-small">
              {(['reference', 'scale', 'weight'] as const).map((key) => line(key, show(row[key]))).join(' · ')}
            </p>
            <dl>
              {values.map(([scenario, key, value]) => (
                <div key={scenario + key}>
                  <dt>
                    {scenario} · {label(key)}
                  </dt>
                  <dd>
                    <bdi>{value}</bdi>
                  </dd>
                </div>
              ))}
            </dl>
            <p>{row.closer === 'same' ? label('same') : line('closer', row.closer === 'a' ? scenarioA : scenarioB)}</p>
          </article>
        );
      })}
      {state.aggregate && (
        <article className="vx-meta-result-row">
          <h4 className="k-h4" dir="ltr">
            Σw|d| / Σw
          </h4>
          <p>
            {scenarioA}: {show(weightedA)} · {scenarioB}: {show(weightedB)}
          </p>
          <p className="vx-tool-note">{label('weightedNote')}</p>
        </article>
      )}
    </>
  );
}

function Groups({ outcome, state: { unit }, voice: { label, show, line } }: PartProps<'distribution'>) {
  const inUnit = (value: number) => withUnit(show(value), unit);
  const total = `${inUnit(outcome.total)} / ${inUnit(outcome.denominator)} · ${show(outcome.overallRate)} %`;
  return (
    <>
      {outcome.rows.map(({ name, amount, denominator, share, rate }, index) => (
        <article key={index} className="vx-meta-result-row">
          <h4 className="k-h4">{name}</h4>
          <p className="k-small">
            <bdi>
              {inUnit(amount)} / {inUnit(denominator)}
            </bdi>
          </p>
          <dl>
            <div>
              <dt>{label('share')}</dt>
              <dd>{share === undefined ? label('undefined') : <bdi>{show(share)} %</bdi>}</dd>
            </div>
            <div>
              <dt>{label('groupRate')}</dt>
              <dd>
                <bdi>{show(rate)} %</bdi>
              </dd>
            </div>
          </dl>
        </article>
      ))}
      <p>
        <b>{line('total', isolated(total))}</b>
      </p>
    </>
  );
}
