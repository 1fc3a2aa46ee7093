import { isIsoDate } from '../../base/dates';
import { nonNegativeNumber, parseDecimal } from '../../base/numbers/decimal';
import { FIELD_PROBLEMS } from '../../content/workshop/tool-labels';
import {
  type FieldProblem,
  type FormProblems,
  formProblems,
  numberProblem,
  textProblem,
} from '../public-tool/field-problems';
import type { WorkbenchRow } from './workbench-row';
import type { WorkbenchState, WorkbenchText } from './workbench-state';

type Problem = FieldProblem | undefined;
type Problems = Partial<Record<WorkbenchText, Problem>>;

const NOT_NEGATIVE = { least: 0 };
const POSITIVE = { above: 0 };

/**
 * What keeps the form from a result. A number without its purpose and boundary says nothing, so these are needed too.
 * The fields of rows are named by the row's index: "0.scale".
 */
export function workbenchProblems(state: WorkbenchState): FormProblems {
  const { action } = state;
  return formProblems({
    title: textProblem(state.title),
    unit: action !== 'scenario' && textProblem(state.unit),
    period: action !== 'feedback' && numberProblem(state.period, POSITIVE),
    periodUnit: action !== 'feedback' && textProblem(state.periodUnit),
    function: textProblem(state.function),
    boundary: textProblem(state.boundary),
    ...problemsOfAction(state),
  });
}

function problemsOfAction(state: WorkbenchState): Problems | Record<string, Problem> {
  switch (state.action) {
    case 'flow':
      return {
        initial: numberProblem(state.initial, NOT_NEGATIVE),
        inflow: numberProblem(state.inflow, NOT_NEGATIVE),
        outflow: numberProblem(state.outflow, NOT_NEGATIVE),
        loss: numberProblem(state.loss, NOT_NEGATIVE),
      };
    case 'tolerance':
      return {
        value: numberProblem(state.value),
        lower: numberProblem(state.lower),
        upper: numberProblem(state.upper, { least: parseDecimal(state.lower) }),
      };
    case 'feedback':
      return {
        ...dateProblems(state),
        previous: numberProblem(state.previous),
        current: numberProblem(state.current),
        reference: numberProblem(state.reference),
        measure: textProblem(state.measure),
      };
    case 'scenario':
      return {
        scenarioA: textProblem(state.scenarioA),
        scenarioB: textProblem(state.scenarioB),
        ...rowProblems(state.rows, scenarioRowProblems),
        ...(state.aggregate && weightProblem(state.rows)),
      };
    case 'distribution':
      return rowProblems(state.rows, groupProblems);
  }
}

function dateProblems({ previousDate, currentDate, nextReview }: WorkbenchState): Problems {
  return {
    previousDate: dayProblem(previousDate),
    currentDate:
      dayProblem(currentDate) ??
      (currentDate <= previousDate ? { text: FIELD_PROBLEMS.after, limit: previousDate } : undefined),
    nextReview: nextReview
      ? (dayProblem(nextReview) ??
        (nextReview < currentDate ? { text: FIELD_PROBLEMS.notBefore, limit: currentDate } : undefined))
      : undefined,
  };
}

const dayProblem = (day: string): Problem => textProblem(isIsoDate(day) ? day : '');

type RowProblems = Partial<Record<keyof WorkbenchRow, Problem>>;

const rowProblems = (
  rows: readonly WorkbenchRow[],
  problemsOf: (row: WorkbenchRow) => RowProblems,
): Record<string, Problem> =>
  Object.fromEntries(
    rows.flatMap((row, index) =>
      Object.entries(problemsOf(row)).map(([field, problem]) => [`${index}.${field}`, problem]),
    ),
  );

const scenarioRowProblems = (row: WorkbenchRow): RowProblems => ({
  name: textProblem(row.name),
  unit: textProblem(row.unit),
  a: numberProblem(row.a),
  b: numberProblem(row.b),
  reference: numberProblem(row.reference),
  scale: numberProblem(row.scale, POSITIVE),
  weight: numberProblem(row.weight, NOT_NEGATIVE),
});

const groupProblems = (row: WorkbenchRow): RowProblems => ({
  name: textProblem(row.name),
  amount: numberProblem(row.amount, NOT_NEGATIVE),
  denominator: numberProblem(row.denominator, POSITIVE),
});

/** A weighted mean needs at least one weight. */
const weightProblem = (rows: readonly WorkbenchRow[]): Record<string, Problem> =>
  rows.every(({ weight }) => nonNegativeNumber(weight) === 0)
    ? { '0.weight': numberProblem(rows[0]!.weight, POSITIVE) }
    : {};
