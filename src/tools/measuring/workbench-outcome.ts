import type { MeasuringAction } from '../../content/projects/public-tools';
import type { WORKBENCH_LABELS } from '../../content/workshop/workbench-labels';
import { computeDistribution, type DistributionResult } from './distribution';
import { computeFeedbackPeriod, type FeedbackResult } from './drift';
import { compareIndicatorScenarios, type ScenarioComparison } from './scenarios';
import { computeStockFlow, type StockFlowResult } from './stock-flow';
import { checkTolerance, type ToleranceResult } from './tolerance';
import type { WorkbenchState } from './workbench-state';

export type WorkbenchWord = keyof typeof WORKBENCH_LABELS;

/** How a result is put into words and numbers. */
export interface WorkbenchVoice {
  label(key: WorkbenchWord): string;
  show(value: number): string;
  /** A label with its value. */
  line(key: WorkbenchWord, value: string | number): string;
}

/** The result of an action, with its kind. */
export type WorkbenchOutcome =
  | ({ kind: 'flow' } & StockFlowResult)
  | ({ kind: 'tolerance' } & ToleranceResult)
  | ({ kind: 'scenario' } & ScenarioComparison)
  | ({ kind: 'distribution' } & DistributionResult)
  | ({ kind: 'feedback' } & FeedbackResult);

/** The result of a form that has no problems. */
export function workbenchOutcome(state: WorkbenchState): WorkbenchOutcome | undefined {
  const named = <Kind extends string, Result extends object>(kind: Kind, result: Result | undefined) =>
    result && { kind, ...result };
  switch (state.action) {
    case 'flow':
      return named('flow', computeStockFlow(state));
    case 'tolerance':
      return named('tolerance', checkTolerance(state));
    case 'scenario':
      return named('scenario', compareIndicatorScenarios(state.rows, state.aggregate));
    case 'distribution':
      return named('distribution', computeDistribution(state.rows));
    case 'feedback':
      return named('feedback', computeFeedbackPeriod(state));
  }
}

export const withUnit = (text: string, unit: string): string => (unit ? `${text} ${unit}` : text);

/** The main values of a result. Scenarios and distributions show their rows instead. */
export function summaryRows(
  outcome: WorkbenchOutcome,
  { unit, periodUnit }: WorkbenchState,
  { label, show }: WorkbenchVoice,
): [WorkbenchWord, string][] {
  const inUnit = (value: number) => withUnit(show(value), unit);
  switch (outcome.kind) {
    case 'flow':
      return [
        ['stock', inUnit(outcome.stock)],
        ['change', inUnit(outcome.change)],
        ['rate', `${inUnit(outcome.rate)} / ${periodUnit}`],
      ];
    case 'tolerance':
      return [
        ['result', label(outcome.position)],
        ['distance', inUnit(outcome.distance)],
      ];
    case 'feedback':
      return [
        ['oldDeviation', inUnit(outcome.previousDeviation)],
        ['newDeviation', inUnit(outcome.currentDeviation)],
        ['changeDeviation', inUnit(outcome.change)],
        ['rate', `${inUnit(outcome.rate)} / ${label('days')}`],
        ['distanceChange', inUnit(outcome.distanceChange)],
        ['trend', label(outcome.trend)],
      ];
    default:
      return [];
  }
}

/** The note of each action, which also stands in the collected text. */
export const WORKBENCH_NOTES: Readonly<Record<MeasuringAction, WorkbenchWord>> = {
  flow: 'flowNote',
  tolerance: 'toleranceNote',
  scenario: 'scopeRequired',
  distribution: 'distributionNote',
  feedback: 'feedbackNote',
};

/** The text of the element that is made from the form. */
export function describeOutcome(outcome: WorkbenchOutcome, state: WorkbenchState, voice: WorkbenchVoice): string {
  const { label, line } = voice;
  const period =
    outcome.kind === 'feedback' ? `${outcome.period} ${label('days')}` : `${state.period} ${state.periodUnit}`;
  return [
    label(state.status),
    state.title,
    line('function', state.function),
    line('boundary', state.boundary),
    outcome.kind !== 'scenario' && line('unit', state.unit),
    line('period', period),
    line('source', state.source || '—'),
    ...detailLines(outcome, state, voice),
    ...summaryRows(outcome, state, voice).map(([key, value]) => line(key, value)),
  ]
    .filter(Boolean)
    .join('\n');
}

function detailLines(
  outcome: WorkbenchOutcome,
  state: WorkbenchState,
  { label, show, line }: WorkbenchVoice,
): (string | false)[] {
  switch (outcome.kind) {
    case 'flow':
      return [
        ...(['initial', 'inflow', 'outflow', 'loss'] as const).map((key) => line(key, outcome[key])),
        label('flowNote'),
        outcome.deficit !== 0 && label('deficit'),
      ];
    case 'tolerance':
      return [...(['value', 'lower', 'upper'] as const).map((key) => line(key, outcome[key])), label('toleranceNote')];
    case 'scenario': {
      const { rows, weightedA, weightedB } = outcome;
      return [
        'D = L − V',
        line('scenarioA', state.scenarioA),
        line('scenarioB', state.scenarioB),
        ...rows.map((row) =>
          [
            `${row.name} [${row.unit}]: A=${row.a}`,
            `B=${row.b}`,
            `V=${row.reference}`,
            `${label('scale')}=${row.scale}`,
            `${label('weight')}=${row.weight}`,
            `D(A)=${row.deviationA}`,
            `D(B)=${row.deviationB}`,
            `D(A)/scale=${row.normalizedA}`,
            `D(B)/scale=${row.normalizedB}`,
          ].join('; '),
        ),
        state.aggregate && `Σw|D/scale|/Σw: A=${weightedA}; B=${weightedB}`,
        state.aggregate && label('weightedNote'),
      ];
    }
    case 'distribution': {
      const { rows, total, denominator, overallRate } = outcome;
      return [
        ...rows.map(({ name, amount, denominator: size, share, rate }) => {
          const part = share === undefined ? label('undefined') : `${show(share)}%`;
          return `${name}: ${amount} / ${size} ${state.unit}; ${line('share', part)}; ${line('groupRate', `${show(rate)}%`)}`;
        }),
        line('total', `${total} / ${denominator} ${state.unit}; ${show(overallRate)}%`),
        label('distributionNote'),
      ];
    }
    case 'feedback':
      return [
        line('previousDate', outcome.previousDate),
        line('currentDate', outcome.currentDate),
        line('previous', outcome.previous),
        line('current', outcome.current),
        line('reference', outcome.reference),
        line('measure', outcome.measure),
        line('nextReview', outcome.nextReview || '—'),
        label('feedbackNote'),
      ];
  }
}
