import { expect, test } from 'vitest';
import type { MeasuringAction } from '../../content/projects/public-tools';
import { FIELD_PROBLEMS } from '../../content/workshop/tool-labels';
import { workbenchOutcome } from './workbench-outcome';
import { workbenchProblems } from './workbench-problems';
import { emptyIndicatorRow } from './workbench-row';
import { type WorkbenchState, workbenchDefaults } from './workbench-state';

const row = { ...emptyIndicatorRow(), name: 'Miete', unit: '€', a: '1', b: '2', reference: '3', scale: '4' };
const group = { ...emptyIndicatorRow(), name: 'Altstadt', amount: '1', denominator: '2' };

type Named = [field: string, code: keyof typeof FIELD_PROBLEMS, limit?: number | string];

test.each<[action: MeasuringAction, fields: Partial<WorkbenchState>, problems: Named[]]>([
  ['flow', {}, []],
  [
    'flow',
    { unit: ' ', period: '0' },
    [
      ['unit', 'missing'],
      ['period', 'above', 0],
    ],
  ],
  [
    'flow',
    { inflow: '-1', loss: '1.000,5' },
    [
      ['inflow', 'least', 0],
      ['loss', 'number'],
    ],
  ],
  ['flow', { outflow: '9999999999999' }, [['outflow', 'most', 1e12]]],
  ['tolerance', { lower: '8', upper: '7' }, [['upper', 'least', 8]]],
  ['tolerance', { lower: 'x', upper: '7' }, [['lower', 'number']]],
  ['feedback', { previousDate: '2026-03-02', currentDate: '2026-03-02' }, [['currentDate', 'after', '2026-03-02']]],
  [
    'feedback',
    { nextReview: '2000-01-01', measure: '' },
    [
      ['nextReview', 'notBefore', '2026-10-01'],
      ['measure', 'missing'],
    ],
  ],
  [
    'scenario',
    { scenarioB: '', rows: [row, { ...row, scale: '0' }] },
    [
      ['scenarioB', 'missing'],
      ['1.scale', 'above', 0],
    ],
  ],
  ['scenario', { aggregate: true, rows: [{ ...row, weight: '0' }] }, [['0.weight', 'above', 0]]],
  ['scenario', { rows: [{ ...row, weight: '0' }] }, []],
  ['distribution', { rows: [group, { ...group, name: '' }] }, [['1.name', 'missing']]],
])('%s with %o has a result, or names what is wrong', (action, fields, problems) => {
  const state = { ...workbenchDefaults(action, 'de'), ...fields };
  const found = workbenchProblems(state);
  expect([...found].map(([field, { text, limit }]) => [field, text, limit])).toEqual(
    problems.map(([field, code, limit]) => [field, FIELD_PROBLEMS[code], limit]),
  );
  const isNumber = problems.some(([, code]) => code !== 'missing');
  if (isNumber || found.size === 0) expect(workbenchOutcome(state) === undefined).toBe(found.size > 0);
});
