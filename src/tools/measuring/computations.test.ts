import { describe, expect, test } from 'vitest';
import { computeDistribution } from './distribution';
import { computeDrift, computeFeedbackPeriod } from './drift';
import { compareIndicatorScenarios } from './scenarios';
import { computeStockFlow } from './stock-flow';
import { checkTolerance } from './tolerance';
import type { WorkbenchRow } from './workbench-row';

const ROW: WorkbenchRow = {
  name: ' Miete ',
  unit: '€',
  a: '12',
  b: '7,5',
  reference: '10',
  scale: '2',
  weight: '1',
  amount: '3',
  denominator: '12',
};

describe('drift', () => {
  test('a value that approaches its reference', () => {
    expect(computeDrift({ previous: '50', current: '65', reference: '80', period: '4' })).toMatchObject({
      previousDeviation: -30,
      currentDeviation: -15,
      change: 15,
      rate: 3.75,
      distanceChange: -15,
      trend: 'closer',
    });
  });

  test('an equal distance on the other side is neither closer nor further', () => {
    expect(computeDrift({ previous: 70, current: 90, reference: 80, period: 1 })?.trend).toBe('same');
  });

  test.each(['0', '-1', '', `0,${'0'.repeat(320)}1`])('no result over the period "%s"', (period) => {
    expect(computeDrift({ previous: 1, current: 2, reference: 0, period })).toBeUndefined();
  });

  test('dated readings count whole days, also across summer time', () => {
    const input = {
      previousDate: '2026-03-28',
      currentDate: '2026-03-30',
      nextReview: '2026-03-30',
      measure: ' Lüften ',
      previous: 4,
      current: 2,
      reference: 0,
    };
    expect(computeFeedbackPeriod(input)).toMatchObject({ period: 2, rate: -1, measure: 'Lüften', trend: 'closer' });
    for (const fault of [
      { currentDate: '2026-03-28' },
      { currentDate: '2026-02-30' },
      { nextReview: '2026-03-29' },
      { measure: ' ' },
    ]) {
      expect(computeFeedbackPeriod({ ...input, ...fault })).toBeUndefined();
    }
  });
});

test('rounding noise decides nothing', () => {
  expect(computeStockFlow({ initial: '0,3', inflow: '0', outflow: '0,1', loss: '0,2', period: '1' })).toMatchObject({
    stock: 0,
    deficit: 0,
  });
  expect(computeDrift({ previous: '0,1', current: '0,5', reference: '0,3', period: '1' })?.trend).toBe('same');
  expect(computeDrift({ previous: '1e', current: 1e-7, reference: 0, period: '1' })).toBeUndefined();
  expect(computeDrift({ previous: 3e-7, current: 1e-7, reference: 0, period: '1' })?.change).toBe(-2e-7);
});

test('an overdrawn stock has a deficit', () => {
  const input = { initial: '10', inflow: '5', outflow: '20', loss: '0', period: '2' };
  expect(computeStockFlow(input)).toMatchObject({ stock: -5, deficit: 5, change: -15, rate: -7.5 });
  expect(computeStockFlow({ ...input, inflow: '-1' })).toBeUndefined();
});

test('both bounds belong to the range', () => {
  expect(checkTolerance({ value: '10', lower: '10', upper: '12' })).toMatchObject({ position: 'within', deviation: 0 });
  expect(checkTolerance({ value: '9,5', lower: 10, upper: 12 })).toMatchObject({ position: 'below', deviation: -0.5 });
  expect(checkTolerance({ value: 11, lower: 12, upper: 10 })).toBeUndefined();
});

describe('scenarios', () => {
  test('distances are compared in units of the scale', () => {
    const second = { ...ROW, name: 'Weg', a: '10', b: '14', weight: '3' };
    const comparison = compareIndicatorScenarios([ROW, second], true);
    expect(comparison?.rows.map((row) => [row.name, row.distanceA, row.distanceB, row.closer])).toEqual([
      ['Miete', 1, 1.25, 'a'],
      ['Weg', 0, 2, 'a'],
    ]);
    expect(comparison).toMatchObject({ totalWeight: 4, weightedA: 0.25, weightedB: 1.8125 });
  });

  test('the mean has no rounding noise, as it is saved with all its digits', () => {
    const row = { ...ROW, reference: '0', scale: '1' };
    const rows = [
      { ...row, a: '0,1', b: '0,7' },
      { ...row, a: '0,2', b: '0,1' },
    ];
    expect(compareIndicatorScenarios(rows, true)).toMatchObject({ weightedA: 0.15, weightedB: 0.4 });
  });

  test('with all weights zero there is no mean, but a comparison', () => {
    const rows = [{ ...ROW, weight: '0' }];
    expect(compareIndicatorScenarios(rows, true)).toBeUndefined();
    expect(compareIndicatorScenarios(rows)).not.toHaveProperty('weightedA');
  });

  test.each([[[]], [new Array(13).fill(ROW)], [[ROW, { ...ROW, scale: '0' }]], [[{ ...ROW, unit: ' ' }]]])(
    'a row too many or an unreadable one refuses all (%#)',
    (rows) => {
      expect(compareIndicatorScenarios(rows)).toBeUndefined();
    },
  );
});

test('a distribution has rates, and shares unless the total is zero', () => {
  const rows = [ROW, { ...ROW, name: 'Strom', amount: '1', denominator: '4' }];
  expect(computeDistribution(rows)).toMatchObject({ total: 4, overallRate: 25, rows: [{ share: 75 }, { share: 25 }] });
  const empty = computeDistribution([{ ...ROW, amount: '0' }]);
  expect(empty).toMatchObject({ overallRate: 0, rows: [{ rate: 0 }] });
  expect(empty?.rows[0]).not.toHaveProperty('share');
  expect(computeDistribution([{ ...ROW, denominator: '0' }])).toBeUndefined();
});
