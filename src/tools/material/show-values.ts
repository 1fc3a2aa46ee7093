/*
 * Turns balances and comparisons into labelled lines for one language, for use on screen and in
 * saved text. Numbers pass through one formatter, and a missing value becomes the word for
 * unknown, so it can't be mistaken for 0. The larger texts are built from word and text pairs,
 * which are joined into lines at the end.
 */
import { colonIn, type Locale, textForLocale } from '../../base/languages';
import { numberFormat } from '../../base/numbers/number-format';
import { fillText } from '../../base/text';
import { MATERIAL_SUPPLY_LABELS as LABELS } from '../../content/workshop/material-supply-labels';
import type { MaterialBalanceResult } from './material-case';
import {
  SUPPLY_FIGURES,
  type SupplyCase,
  type SupplyComparisonResult,
  type SupplyFigures,
  type SupplyOutcome,
} from './supply-case';

/**
 * Tied to the label table, so a word without a label is a type error.
 */
type Word = keyof typeof LABELS;

/** Puts the results of both tools into lines of text, in one language. */
export function valueWriter(locale: Locale) {
  // Rounds what is shown, not what is calculated: 1.23456 appears with three decimals, as 1.235 in
  // English.
  const numbers = numberFormat(locale, { maximumFractionDigits: 3 });
  const label = (word: Word) => textForLocale(LABELS[word], locale);
  // 0 is a known value and keeps its unit; undefined gives the word alone, without a unit.
  const show = (value: number | undefined, unit: string) =>
    value === undefined ? label('unknown') : `${numbers(value)} ${unit}`;
  // {text} has no dollar sign: it stays in the template as a placeholder, and fillText puts the
  // typed text there.
  const line = (word: Word, text: string) => fillText(`${label(word)}${colonIn(locale)}{text}`, { text });

  /** The label and value of each result of one way of supply. */
  const supplyValues = (outcome: SupplyOutcome, unit: string): [Word, string][] => [
    ['available', show(outcome.available, unit)],
    ['coverage', outcome.coverage === undefined ? label('noDemand') : show(outcome.coverage, '%')],
    ['shortfall', show(outcome.shortfall, unit)],
    ['surplus', show(outcome.surplus, unit)],
    ['transport', show(outcome.tonneKilometres, 't·km')],
  ];
  const lines = (values: readonly [Word, string][]) => values.map(([word, text]) => line(word, text)).join('\n');

  return {
    label,
    show,
    line,
    supplyValues,

    balance(result: MaterialBalanceResult | undefined): string {
      // Covers both a balance that wasn't asked for and one that failed.
      if (!result?.ok) return label('unknown');
      const { unit, amount, reuse, recovery, waste, unassigned } = result;
      return lines([
        ['amount', show(amount, unit)],
        ['reuse', show(reuse, unit)],
        ['recovery', show(recovery, unit)],
        ['waste', show(waste, unit)],
        ['unassigned', show(unassigned, unit)],
      ]);
    },

    // `function` is a reserved word and can't name a variable, hence purpose. Demand and unit come
    // from the comparison, already parsed and trimmed.
    context({ dataType, function: purpose, boundary, period }: SupplyCase, demand: number, unit: string): string {
      const scope = lines([
        ['function', purpose],
        ['boundary', boundary],
        ['period', period],
        ['demand', show(demand, unit)],
      ]);
      return `${label(dataType)}\n${scope}`;
    },

    /** The figures as they were typed; blank ones are left out. */
    entered: (figures: SupplyFigures): string =>
      lines(SUPPLY_FIGURES.flatMap((word) => (figures[word] === '' ? [] : [[word, String(figures[word])]]))),

    scenario: (outcome: SupplyOutcome, unit: string): string =>
      lines([
        ...supplyValues(outcome, unit),
        ['energy', show(outcome.energy, 'kWh')],
        ['water', show(outcome.water, 'm³')],
      ]),

    // Accepts only a successful comparison. A minus means that the regional way needs less: 200 -
    // 3000 is shown as -2800.
    difference: ({ transportChange, energyChange, waterChange }: Extract<SupplyComparisonResult, { ok: true }>) =>
      lines([
        ['transport', show(transportChange, 't·km')],
        ['energy', show(energyChange, 'kWh')],
        ['water', show(waterChange, 'm³')],
      ]),
  };
}
