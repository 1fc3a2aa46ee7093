/*
 * Turns a stored list of template bindings into checked ones. Each entry first passes a reader
 * that looks at its own fields alone; then its slots are compared with those that its template
 * expects. All bindings draw from one pool of project variables, and a variable leaves the pool
 * once a slot has taken it. Its current value must also suit the type and name of the slot, so the
 * variables have to be read before the bindings.
 */
import { numberIn, oneOf, required, type Test, text } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import {
  FUNCTION_TEMPLATE_KEYS,
  FUNCTION_TEMPLATE_SLOTS,
  type FunctionSlotType,
  type FunctionTemplateKey,
} from '../../content/concepts/function-templates';
import type { ProjectVariable } from './project-records';
import { indexById, readList, recordReader } from './record-list';
import { TIME_UNITS, type TimeUnit } from './time-model';

/** Binds the slots of a function template to project variables. Unknown fields are kept. */
export interface FunctionBlockBinding {
  version: 1;
  /** Id of the block's graph node. */
  id: string;
  template: FunctionTemplateKey;
  /** Slot name to variable id. */
  slots: Readonly<Record<string, string>>;
  timeOrigin: number;
  clockUnit: TimeUnit;
  order: string;
  edge: string;
}

const INVALID = 'function-model';
const isName = text(150, 1);

/**
 * Slot names and ids aren't compared with anything yet: `slots` only has to be a plain object
 * here. `order` and `edge` must not be empty.
 */
const readBinding = recordReader<FunctionBlockBinding>(
  {
    template: required(oneOf(FUNCTION_TEMPLATE_KEYS), INVALID),
    version: required(oneOf([1]), INVALID),
    id: required(isName, INVALID),
    slots: required(isPlainObject, INVALID),
    timeOrigin: required(numberIn(0, Number.MAX_VALUE), INVALID),
    clockUnit: required(oneOf(TIME_UNITS), INVALID),
    order: required(isName, INVALID),
    edge: required(isName, INVALID),
  },
  INVALID,
);

/** Slots of every template. */
const COMMON_SLOTS = { state: 'state', value: 'number', elapsed: 'number' } as const;

/** Each variable may be used in one slot only, over all bindings. */
export function validateFunctionBlocks(
  value: unknown,
  variables: readonly ProjectVariable[],
): readonly FunctionBlockBinding[] {
  const bindings = readList(value, 50, readBinding, 'function-limit');
  indexById(bindings, INVALID);
  const free = new Map(variables.map((variable) => [variable.id, variable]));
  for (const { template, slots } of bindings) {
    // COMMON_SLOTS is spread last, so its type wins if a template has a slot of the same name.
    const expected = Object.entries({ ...FUNCTION_TEMPLATE_SLOTS[template], ...COMMON_SLOTS });
    // Equal counts rule out extra names, since the loop below finds each expected one. A template
    // with two further slots needs exactly five entries.
    if (Object.keys(slots).length !== expected.length) refuse('function-slots');
    for (const [name, type] of expected) {
      // A missing slot, an unknown id and a variable that an earlier slot took all end in this
      // refusal.
      const variable = free.get(ownValue(slots, name) ?? '') ?? refuse('function-reference');
      free.delete(variable.id);
      if (!isSlotValue(variable.value, name, type)) refuse('function-value');
    }
  }
  return bindings;
}

const isNumber = numberIn(-1e12, 1e12);

/** Null means unknown; only texts need a value from the start. */
const VALUE_TESTS: Readonly<Record<FunctionSlotType | 'state', Test>> = {
  number: (value) => value === null || isNumber(value),
  boolean: (value) => value === null || typeof value === 'boolean',
  text: text(4000),
  node: text(4000),
  assessment: oneOf([null, 'supported', 'refuted', 'contested']),
  direction: oneOf([null, 'higher', 'lower']),
  state: (value) => value === null || text(80)(value),
};

/**
 * Limits by slot name, on top of those by type; other names may have 4000 characters.
 */
const MOST_CHARACTERS: Readonly<Record<string, number>> = { source: 2000, boundary: 2000, label: 120, unit: 120 };
const NEVER_NEGATIVE: readonly string[] = ['window', 'delay', 'tolerance'];

function isSlotValue(value: ProjectVariable['value'], name: string, type: FunctionSlotType | 'state'): boolean {
  if (!VALUE_TESTS[type](value)) return false;
  if (typeof value === 'string') return value.length <= (ownValue(MOST_CHARACTERS, name) ?? 4000);
  // A value of -1 fails in "delay" but passes in "value". Null and booleans have no sign to check.
  return typeof value !== 'number' || value >= 0 || !NEVER_NEGATIVE.includes(name);
}
