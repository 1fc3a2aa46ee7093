/*
 * Checks the arithmetic, the faults, the reading of stored cases and the finished maps of the
 * material and supply tools. Most cases start from a default and change a field or two, so their
 * expected numbers depend on those defaults. The problem lists are checked beside the balance and
 * the comparison, so that what a form reports agrees with what can be worked out.
 */
import { expect, it } from 'vitest';
import { createBoard } from '../../model/board/create';
import { writeToolResult } from '../../model/tool-records/write-tool-result';
import { materialProblems, supplyProblems } from './case-problems';
import {
  DEFAULT_MATERIAL_CASE,
  type MaterialCase,
  type MaterialResultTexts,
  materialBalance,
  materialToolResult,
  validateMaterialCase,
} from './material-case';
import {
  compareSupply,
  DEFAULT_SUPPLY_CASE,
  supplyScenario,
  supplyToolResult,
  validateSupplyCase,
} from './supply-case';

it.each<[Partial<MaterialCase>, object]>([
  [{}, { known: 9, unassigned: 1, missing: [] }],
  [
    { amount: '0,3', reuse: '0,1', recovery: '0,2', waste: '' },
    { known: 0.3, unassigned: 0, missing: ['waste'] },
  ],
  [{ reuse: '11' }, { error: 'conservation' }],
  [{ reuse: '-1' }, { error: 'negative' }],
  [{ reuse: 'abc' }, { error: 'number' }],
  [{ amount: '1e3' }, { error: 'amount' }],
  [{ unit: ' ' }, { error: 'unit' }],
])('balances a material with %o', (fields, result) => {
  // Matches just the fields that a row names, so a failing row needs no more than its error.
  expect(materialBalance({ ...DEFAULT_MATERIAL_CASE(), ...fields })).toMatchObject(result);
});

it('compares two ways of supply', () => {
  const supply = DEFAULT_SUPPLY_CASE();
  // Both ways have 100 available: 60 + 50 - 10 and 90 + 10 - 0. Transport is 5 × 600 = 3000
  // against 2 × 100 = 200, hence -2800. Energy is blank in both, so its change is unknown.
  expect(compareSupply(supply)).toMatchObject({
    existing: { available: 100, coverage: 100, tonneKilometres: 3000 },
    regional: { available: 100, tonneKilometres: 200 },
    transportChange: -2800,
    energyChange: undefined,
  });
  const { existing } = supply;
  expect(supplyScenario(existing, 0)).not.toHaveProperty('coverage');
  // With plain floating point, 0.1 + 0.7 - 0.8 falls just below 0 and would be reported as
  // 'availability'.
  expect(supplyScenario({ ...existing, production: '0,1', imports: '0,7', exports: '0,8' }, 1)).toMatchObject({
    available: 0,
    shortfall: 1,
  });
  // In order: 90 exceeds the capacity of 80; 60 + 50 - 111 is -1; 5 tonnes have no distance; and
  // an optional figure must still be a number once it is filled in.
  for (const [fault, error] of [
    [{ production: '90' }, 'capacity'],
    [{ exports: 111 }, 'availability'],
    [{ kilometres: '' }, 'transport'],
    [{ water: 'x' }, 'number'],
  ] as const) {
    expect(compareSupply({ ...supply, existing: { ...existing, ...fault } })).toEqual({
      ok: false,
      error,
      scenario: 'existing',
    });
  }
});

it.each([
  [{}, []],
  [{ name: '', unit: ' ' }, ['name', 'unit']],
  [{ reuse: '11', waste: 'x' }, ['reuse', 'waste']],
  // 6 and 3 of 10 leave 1.
  [{ recovery: '3', waste: '2' }, ['waste']],
  [{ amount: '1e3' }, ['amount']],
])('a material with %o is balanced, or the fields at fault are named', (fields, problems) => {
  const material = { ...DEFAULT_MATERIAL_CASE(), ...fields };
  expect([...materialProblems(material, true).keys()]).toEqual(problems);
  // A blank name doesn't stop the balance itself; the row that has one fails through its blank
  // unit.
  expect(materialBalance(material).ok).toBe(problems.length === 0);
});

it('what keeps a supply from being compared is named with its limit', () => {
  const supply = DEFAULT_SUPPLY_CASE();
  const { existing } = supply;
  expect(supplyProblems(supply).size).toBe(0);
  for (const [fault, field, limit] of [
    [{ production: '90' }, 'production', 80],
    [{ exports: 111 }, 'exports', 110],
    [{ kilometres: '' }, 'kilometres', undefined],
    // How much can be passed on isn't known then.
    [{ imports: 'x', exports: 100 }, 'imports', undefined],
    [{ water: '-1' }, 'water', 0],
  ] as const) {
    // Limits follow from the other figures: production may reach the capacity of 80, and exports
    // may reach 60 + 50 = 110.
    const faulty = { ...supply, existing: { ...existing, ...fault } };
    expect([...supplyProblems(faulty)]).toMatchObject([[`existing.${field}`, limit === undefined ? {} : { limit }]]);
    expect(compareSupply(faulty).ok).toBe(false);
  }
});

it('reads stored cases', () => {
  // Unknown fields are dropped from a material case but kept in a supply case.
  expect(validateMaterialCase({ ...DEFAULT_MATERIAL_CASE(), more: 1 })).toEqual(DEFAULT_MATERIAL_CASE());
  expect(validateMaterialCase({ ...DEFAULT_MATERIAL_CASE(), dataType: 'guess' })).toBeUndefined();
  expect(validateSupplyCase({ ...DEFAULT_SUPPLY_CASE(), more: 1 })).toHaveProperty('more', 1);
  expect(validateSupplyCase({ ...DEFAULT_SUPPLY_CASE(), existing: {} })).toBeUndefined();
});

it('both become maps', () => {
  // Answers any label with its own key, so no list of words is needed.
  const texts = new Proxy({} as MaterialResultTexts, { get: (_, key) => String(key) });
  const material = writeToolResult(createBoard(''), materialToolResult(DEFAULT_MATERIAL_CASE(), true, texts));
  expect(material.root.maps).toMatchObject([{ nodes: { length: 11 }, edges: { length: 8 } }]);
  const words = { context: 'a', existing: 'b', regional: 'c', difference: 'd' };
  const result = supplyToolResult(DEFAULT_SUPPLY_CASE(), {
    ...words,
    interpretation: 'e',
    entered: { existing: 'f', regional: 'g' },
    titles: words,
  });
  // Finds a brace followed by a line break inside a text, as the source of a function would leave
  // if it were joined into one.
  expect(JSON.stringify([result, material.root.maps]), 'no code').not.toContain('{\\n');
  expect(writeToolResult(createBoard(''), result).root.maps).toMatchObject([
    { nodes: { length: 4 }, edges: { length: 4 } },
  ]);
});
