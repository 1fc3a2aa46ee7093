import { exactSum, nonNegativeNumber } from '../../base/numbers/decimal';
import { MATERIAL_SUPPLY_LABELS as LABELS } from '../../content/workshop/material-supply-labels';
import {
  type FieldProblem,
  type FormProblems,
  formProblems,
  numberProblem,
  textProblem,
} from '../public-tool/field-problems';
import { isBlankText, MATERIAL_PARTS, type MaterialCase } from './material-case';
import {
  OPTIONAL_FIGURES,
  SUPPLY_FIGURES,
  SUPPLY_SCENARIOS,
  type SupplyCase,
  type SupplyFigure,
  type SupplyFigures,
} from './supply-case';

type Problems = Record<string, FieldProblem | undefined>;

const NOT_NEGATIVE = { least: 0 };

/** What keeps a material from being saved, and its amounts from being balanced. */
export const materialProblems = (material: MaterialCase, useBalance: boolean): FormProblems =>
  formProblems({
    name: textProblem(material.name),
    currentFunction: textProblem(material.currentFunction),
    ...(useBalance && balanceProblems(material)),
  });

/** The parts may use up the amount, but not exceed it. */
function balanceProblems(material: MaterialCase): Problems {
  const problems: Problems = { amount: numberProblem(material.amount, NOT_NEGATIVE) };
  let rest = nonNegativeNumber(material.amount);
  for (const part of MATERIAL_PARTS) {
    const problem = numberProblem(material[part], { least: 0, most: rest, isOptional: true });
    problems[part] = problem;
    if (rest && !problem) rest = exactSum(rest, -(nonNegativeNumber(material[part]) ?? 0));
  }
  return { ...problems, unit: textProblem(material.unit) };
}

/** What keeps two ways of supply from being compared. The fields of each way are named "existing.imports". */
export const supplyProblems = (supply: SupplyCase): FormProblems =>
  formProblems({
    name: textProblem(supply.name),
    function: textProblem(supply.function),
    boundary: textProblem(supply.boundary),
    period: textProblem(supply.period),
    demand: numberProblem(supply.demand, NOT_NEGATIVE),
    unit: textProblem(supply.unit),
    ...Object.fromEntries(
      SUPPLY_SCENARIOS.flatMap((scenario) =>
        Object.entries(figureProblems(supply[scenario])).map(([figure, problem]) => [`${scenario}.${figure}`, problem]),
      ),
    ),
  });

function figureProblems(figures: SupplyFigures): Problems {
  const { production, capacity, imports, tonnes, kilometres } = figures;
  const [made, bought] = [nonNegativeNumber(production), nonNegativeNumber(imports)];
  // Nothing can be said about what is passed on before both are known.
  const available = made === undefined || bought === undefined ? undefined : exactSum(made, bought);
  const most: Partial<Record<SupplyFigure, number>> = { production: nonNegativeNumber(capacity), exports: available };
  const problems: Problems = Object.fromEntries(
    SUPPLY_FIGURES.map((figure) => {
      const isOptional = OPTIONAL_FIGURES.includes(figure);
      return [figure, numberProblem(figures[figure], { least: 0, most: most[figure], isOptional })];
    }),
  );
  // Each of these two says nothing without the other.
  if (!isBlankText(kilometres)) problems.tonnes ??= textProblem(tonnes, LABELS.together);
  if (!isBlankText(tonnes)) problems.kilometres ??= textProblem(kilometres, LABELS.together);
  return problems;
}
