/*
 * Works out how two ways of supply meet the same demand and what changes between them. Figures are
 * kept as typed, as text or numbers, and are parsed afresh for each comparison. The comparison
 * checks the shared context and demand first, then calculates the existing way and the regional
 * way, and stops at the first fault. Building the map reads the case again and repeats the
 * comparison as a check, but takes its wording ready-made from the caller.
 */
import { oneOf, type RulesFor, readFields, readIfValid, required, type Test, text } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { exactSum, nonNegativeNumber } from '../../base/numbers/decimal';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import type { ToolResult } from '../../model/tool-records/tool-result';
import { CASE_LIMITS, DATA_TYPES, type DataType, isBlankText } from './material-case';

/** The figures of one way of supply. */
export const SUPPLY_FIGURES = [
  'production',
  'capacity',
  'imports',
  'exports',
  'tonnes',
  'kilometres',
  'energy',
  'water',
] as const;
export type SupplyFigure = (typeof SUPPLY_FIGURES)[number];
/**
 * Numbers are allowed beside text, so code that reads a figure can't assume string methods.
 */
export type SupplyFigures = Readonly<Record<SupplyFigure, string | number>>;

/** Figures that may stay blank. */
export const OPTIONAL_FIGURES: readonly SupplyFigure[] = ['capacity', 'tonnes', 'kilometres', 'energy', 'water'];

export const SUPPLY_SCENARIOS = ['existing', 'regional'] as const;
type SupplyScenario = (typeof SUPPLY_SCENARIOS)[number];

/** Two ways of supplying the same demand. */
export interface SupplyCase
  extends Readonly<Record<SupplyScenario, SupplyFigures>>,
    Readonly<Record<`${SupplyScenario}${'Resources' | 'Source'}`, string>> {
  readonly name: string;
  readonly function: string;
  readonly boundary: string;
  readonly period: string;
  readonly demand: string;
  readonly unit: string;
  readonly dataType: DataType;
}

/**
 * Returns a new object each time, so the two ways of a default case don't share their figures.
 */
export const DEFAULT_SUPPLY_FIGURES = (): SupplyFigures => ({
  production: '60',
  capacity: '80',
  imports: '50',
  exports: '10',
  tonnes: '5',
  kilometres: '600',
  energy: '',
  water: '',
});

export const DEFAULT_SUPPLY_CASE = (): SupplyCase => ({
  name: 'Versorgungsszenario',
  function: 'Dieselbe nutzbare Materialmenge bereitstellen',
  boundary: 'Ein festgelegter Ort mit seinem Bedarf',
  period: 'Ein Monat',
  demand: '100',
  unit: 'kg',
  existing: DEFAULT_SUPPLY_FIGURES(),
  regional: {
    ...DEFAULT_SUPPLY_FIGURES(),
    production: '90',
    capacity: '100',
    imports: '10',
    exports: '0',
    tonnes: '2',
    kilometres: '100',
  },
  existingResources: 'Vorhandene Materialien und Fähigkeiten notieren',
  regionalResources: 'Örtliche Möglichkeiten und nötige Ergänzungen notieren',
  existingSource: 'Fiktives Ausgangsszenario',
  regionalSource: 'Fiktive regionale Möglichkeit',
  dataType: 'example',
});

const REFUSED = 'supply-case';

/**
 * A number is measured by its written length. Whether a text can be parsed is left to
 * supplyScenario, so unfinished input can be stored.
 */
const isFigure: Test = (value) =>
  (typeof value === 'string' || typeof value === 'number') && String(value).length <= CASE_LIMITS.number;
const figure = required(isFigure, REFUSED);

const FIGURE_RULES: RulesFor<SupplyFigures> = {
  production: figure,
  capacity: figure,
  imports: figure,
  exports: figure,
  tonnes: figure,
  kilometres: figure,
  energy: figure,
  water: figure,
};

/**
 * Checks for a plain object first and then reads each figure by its own rule, so an empty object
 * is invalid: blank figures must be present as ''.
 */
const figures = required(isPlainObject, REFUSED, (record) => readFields(record, FIGURE_RULES));
const short = required(text(CASE_LIMITS.number), REFUSED);
const scope = required(text(CASE_LIMITS.scope), REFUSED);
const long = required(text(CASE_LIMITS.area), REFUSED);

const SUPPLY_RULES: RulesFor<SupplyCase> = {
  name: required(text(CASE_LIMITS.name), REFUSED),
  function: scope,
  boundary: scope,
  period: scope,
  demand: short,
  unit: short,
  existingResources: long,
  regionalResources: long,
  existingSource: long,
  regionalSource: long,
  dataType: required(oneOf(DATA_TYPES), REFUSED),
  existing: figures,
  regional: figures,
};

/** Reads a stored case; nothing if any part is invalid. Fields that it doesn't know are kept. */
export function validateSupplyCase(value: unknown): SupplyCase | undefined {
  const supply = readIfValid(value, SUPPLY_RULES);
  // The checked fields are spread last, so they win over the raw ones, and what remains of the raw
  // value is just its extra fields.
  return supply && { ...(value as SupplyCase), ...supply };
}

/**
 * The figures are partial because optional ones that were left blank have no key.
 */
export interface SupplyOutcome extends Partial<Record<SupplyFigure, number>> {
  available: number;
  /**
   * The part of the demand that is met: with 120 available for a demand of 100 it is 100, and the
   * other 20 are surplus.
   */
  supplied: number;
  shortfall: number;
  surplus: number;
  /** In percent; missing without a demand. */
  coverage?: number;
  tonneKilometres?: number;
}

type SupplyError = { error: 'number' | 'capacity' | 'availability' | 'transport' };
/**
 * The two are told apart by the presence of `error`, so an outcome must never gain a field of that
 * name.
 */
export type SupplyScenarioResult = SupplyError | SupplyOutcome;

export function supplyScenario(figures: SupplyFigures, demand: number): SupplyScenarioResult {
  const given: Partial<Record<SupplyFigure, number>> = {};
  for (const figure of SUPPLY_FIGURES) {
    // Just the optional figures may be skipped. A 0, as text or number, isn't blank and counts as
    // given.
    if (OPTIONAL_FIGURES.includes(figure) && isBlankText(figures[figure])) continue;
    const value = nonNegativeNumber(figures[figure]);
    if (value === undefined) return { error: 'number' };
    given[figure] = value;
  }
  // The zeros satisfy the types: these three are never skipped, so the loop has either set them or
  // returned.
  const { production = 0, imports = 0, exports = 0, capacity, tonnes, kilometres } = given;
  // Production equal to the capacity is allowed; 90 with a capacity of 80 is not. A blank capacity
  // sets no limit.
  if (capacity !== undefined && production > capacity) return { error: 'capacity' };
  // Summed exactly, because 0.1 + 0.7 - 0.8 in floating point is slightly negative and would fail
  // the next line.
  const available = exactSum(production, imports, -exports);
  if (available < 0) return { error: 'availability' };
  // True when exactly one of the two is given. With both blank there is simply no transport
  // figure.
  if ((tonnes === undefined) !== (kilometres === undefined)) return { error: 'transport' };
  // For 50 available and a demand of 80: supplied 50, shortfall 30, surplus 0, coverage 62.5.
  // Spreading false adds nothing, so without a demand the coverage key is absent and there is no
  // division by 0. Coverage stops at 100, and anything beyond the demand shows up as surplus.
  return {
    ...given,
    available,
    supplied: Math.min(available, demand),
    shortfall: Math.max(0, exactSum(demand, -available)),
    surplus: Math.max(0, exactSum(available, -demand)),
    ...(demand > 0 && { coverage: Math.min(available / demand, 1) * 100 }),
    ...(tonnes !== undefined && kilometres !== undefined && { tonneKilometres: tonnes * kilometres }),
  };
}

/**
 * The scenario is named only for faults in the figures of one way; context and demand belong to
 * both.
 */
export type SupplyComparisonResult =
  | { ok: false; error: SupplyError['error'] | 'context' | 'demand'; scenario?: SupplyScenario }
  | ({ ok: true; demand: number; unit: string } & Record<SupplyScenario, SupplyOutcome> & {
        /** Regional minus existing, where both are known. */
        transportChange?: number;
        energyChange?: number;
        waterChange?: number;
      });

export function compareSupply(supply: SupplyCase): SupplyComparisonResult {
  const { unit, period, function: purpose, boundary } = supply;
  // These four say what is being compared, so none may be blank, though none but the unit is used
  // in the result.
  if ([unit, period, purpose, boundary].some(isBlankText)) return { ok: false, error: 'context' };
  const demand = nonNegativeNumber(supply.demand);
  if (demand === undefined) return { ok: false, error: 'demand' };
  const existing = supplyScenario(supply.existing, demand);
  // If both ways have a fault, this one is reported and the regional one isn't looked at.
  if ('error' in existing) return { ok: false, error: existing.error, scenario: 'existing' };
  const regional = supplyScenario(supply.regional, demand);
  if ('error' in regional) return { ok: false, error: regional.error, scenario: 'regional' };
  // A change needs both values: 12 and 8 give -4, but 12 and a blank give undefined rather than
  // -12.
  const changeOf = (key: 'tonneKilometres' | 'energy' | 'water') =>
    existing[key] === undefined || regional[key] === undefined ? undefined : exactSum(regional[key], -existing[key]);
  return {
    ok: true,
    demand,
    unit: cutText(unit.trim(), CASE_LIMITS.number),
    existing,
    regional,
    transportChange: changeOf('tonneKilometres'),
    energyChange: changeOf('energy'),
    waterChange: changeOf('water'),
  };
}

/** The words with which a comparison becomes an element, in the person's language. */
export interface SupplyResultTexts extends Readonly<Record<'context' | SupplyScenario | 'difference', string>> {
  interpretation: string;
  /** What was entered for each way of supply. */
  entered: Readonly<Record<SupplyScenario, string>>;
  titles: Readonly<Record<'context' | SupplyScenario | 'difference', string>>;
}

export function supplyToolResult(typed: SupplyCase, texts: SupplyResultTexts): ToolResult {
  const supply = validateSupplyCase(typed);
  // A case can be valid as stored text and still not be comparable, so both are tested before
  // anything is built.
  if (!supply?.name.trim() || !compareSupply(supply).ok) return refuse('supply-case');
  const { titles, difference, interpretation, entered } = texts;
  // Empty texts are filtered out, so a way without a source leaves no gap of blank lines at the
  // end.
  const scenario = (key: SupplyScenario) => ({
    key,
    title: titles[key],
    body: [texts[key], entered[key], supply[`${key}Resources`], supply[`${key}Source`]].filter(Boolean).join('\n\n'),
  });
  // The links form a diamond from the context through both ways to the comparison. They refer to
  // entries by key, so a key changed among the children has to change here too.
  return {
    title: supply.name.trim(),
    body: [texts.context, difference, interpretation].join('\n\n'),
    category: 'projects',
    kind: 'map',
    source: 'korvo:supply:comparison',
    tags: 'Nachhaltigkeit, Versorgung',
    children: [
      { key: 'context', title: titles.context, body: texts.context },
      scenario('existing'),
      scenario('regional'),
      { key: 'comparison', title: titles.difference, body: `${difference}\n\n${interpretation}` },
    ],
    relations: [
      { from: 'context', to: 'existing', label: titles.existing },
      { from: 'context', to: 'regional', label: titles.regional },
      { from: 'existing', to: 'comparison', label: titles.difference },
      { from: 'regional', to: 'comparison', label: titles.difference },
    ],
  };
}
