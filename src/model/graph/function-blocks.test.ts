/*
 * Checks the bindings that connect the slots of a template with project variables. The first tests
 * change the binding and keep the variables; the last keeps the binding sound and changes a value.
 * The error codes tell whether the limit, the model, the slots, a reference or a value was at
 * fault.
 */
import { expect, test } from 'vitest';
import { validateFunctionBlocks } from './function-blocks';
import type { ProjectVariable } from './project-records';

const variable = (id: string, value: ProjectVariable['value'] = null): ProjectVariable => ({
  id,
  value,
  unit: '',
  measurement: '',
  source: '',
  origin: 'assumed',
});

const slots = { window: 'w', condition: 'c', state: 's', value: 'v', elapsed: 'e' };
const binding = {
  version: 1,
  id: 'block',
  template: 'geduld',
  slots,
  timeOrigin: 0,
  clockUnit: 'min',
  order: 'o',
  edge: 'r',
};
const variables = [variable('w', 5), variable('c', true), variable('s'), variable('v'), variable('e', 0)];
/**
 * Leaving out `window` keeps the number of slots at five when a misspelt one is added. The count
 * is then right, and the wrong name has to be noticed.
 */
const { window: _, ...withoutWindow } = slots;

test('a binding with different variables in all slots is valid', () => {
  expect(validateFunctionBlocks([binding], variables)).toEqual([binding]);
});

test.each([
  ['an inherited name as template', [{ ...binding, template: 'constructor' }], 'function-model'],
  ['an id used twice', [binding, binding], 'function-model'],
  ['a slot too many', [{ ...binding, slots: { ...slots, more: 'm' } }], 'function-slots'],
  ['a misspelt slot', [{ ...binding, slots: { ...withoutWindow, windwo: 'w' } }], 'function-reference'],
  ['one variable in two slots', [{ ...binding, slots: { ...slots, value: 'w' } }], 'function-reference'],
  ['one variable in two bindings', [binding, { ...binding, id: 'other' }], 'function-reference'],
  ['51 bindings', new Array(51).fill(binding), 'function-limit'],
])('%s is refused', (_title, bindings, code) => {
  // The 51 bindings share one id, which alone would give "function-model", so the limit has to be
  // checked first. The two bindings with one variable have different ids for the same reason.
  expect(() => validateFunctionBlocks(bindings, variables)).toThrow(code);
});

test.each([
  ['geduld', { window: -1 }],
  ['geduld', { condition: 'yes' }],
  ['pruefung', { statement: null }],
  ['pruefung', { assessment: 'open' }],
  ['beziehung', { label: 'a'.repeat(121) }],
])('a value that its slot in "%s" can\'t hold is refused: %j', (template, wrong) => {
  // Values that each template accepts. `null` is allowed for the condition, the assessment and the
  // connection, but not for a statement, as a case above shows.
  const sound: Record<string, Record<string, ProjectVariable['value']>> = {
    geduld: { window: 1, condition: null },
    pruefung: { statement: '', source: '', criterion: '', assessment: null },
    beziehung: { from: '', to: '', connected: null, label: '' },
  };
  const check = (values: Record<string, ProjectVariable['value']>) => {
    const all = { ...values, state: null, value: null, elapsed: null };
    // Each slot is bound to a variable of its own name, such as `window` to "window", so a value
    // can be changed by the name of its slot.
    const bound = { ...binding, template, slots: Object.fromEntries(Object.keys(all).map((name) => [name, name])) };
    return validateFunctionBlocks(
      [bound],
      Object.entries(all).map(([id, value]) => variable(id, value)),
    );
  };
  // Shows that the unchanged values pass, so the error in the next line can only come from the
  // wrong one.
  expect(check(sound[template]!)).toHaveLength(1);
  expect(() => check({ ...sound[template], ...wrong })).toThrow('function-value');
});
