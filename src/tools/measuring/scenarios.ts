import { exactProduct, exactQuotient, exactSum, nonNegativeNumber, parseDecimal } from '../../base/numbers/decimal';
import { MOST_ROWS, type WorkbenchRow } from './workbench-row';

/** An indicator in two scenarios. Normalised values are deviations in units of the scale. */
export interface ScenarioRow {
  name: string;
  unit: string;
  a: number;
  b: number;
  reference: number;
  scale: number;
  weight: number;
  deviationA: number;
  deviationB: number;
  normalizedA: number;
  normalizedB: number;
  distanceA: number;
  distanceB: number;
  closer: 'a' | 'b' | 'same';
}

export interface ScenarioComparison {
  rows: readonly ScenarioRow[];
  totalWeight: number;
  weightedA?: number;
  weightedB?: number;
}

/** An unreadable row refuses the whole comparison. */
export function compareIndicatorScenarios(
  typed: readonly WorkbenchRow[],
  weighted = false,
): ScenarioComparison | undefined {
  if (!typed.length || typed.length > MOST_ROWS) return undefined;
  const rows: ScenarioRow[] = [];
  for (const entry of typed) {
    const row = readRow(entry);
    if (!row) return undefined;
    rows.push(row);
  }
  const totalWeight = exactSum(...rows.map(({ weight }) => weight));
  if (!weighted) return { rows, totalWeight };
  const mean = (distance: 'distanceA' | 'distanceB') =>
    exactQuotient(exactSum(...rows.map((row) => exactProduct(row.weight, row[distance]))), totalWeight);
  const [weightedA, weightedB] = [mean('distanceA'), mean('distanceB')];
  if (!Number.isFinite(weightedA) || !Number.isFinite(weightedB)) return undefined;
  return { rows, totalWeight, weightedA, weightedB };
}

function readRow(row: WorkbenchRow): ScenarioRow | undefined {
  const name = row.name.trim();
  const unit = row.unit.trim();
  const a = parseDecimal(row.a);
  const b = parseDecimal(row.b);
  const reference = parseDecimal(row.reference);
  const scale = parseDecimal(row.scale);
  const weight = nonNegativeNumber(row.weight);
  if (!name || !unit || a === undefined || b === undefined || reference === undefined) return undefined;
  if (scale === undefined || scale <= 0 || weight === undefined) return undefined;
  const deviationA = exactSum(a, -reference);
  const deviationB = exactSum(b, -reference);
  const normalizedA = exactQuotient(deviationA, scale);
  const normalizedB = exactQuotient(deviationB, scale);
  if (!Number.isFinite(normalizedA) || !Number.isFinite(normalizedB)) return undefined;
  const distanceA = Math.abs(normalizedA);
  const distanceB = Math.abs(normalizedB);
  const closer = distanceA < distanceB ? 'a' : distanceB < distanceA ? 'b' : 'same';
  const typed = { name, unit, a, b, reference, scale, weight };
  return { ...typed, deviationA, deviationB, normalizedA, normalizedB, distanceA, distanceB, closer };
}
