import { isPlainObject } from '../../base/json';
import { ownValue } from '../../base/lookup';
import { compareNumbers, exactProduct, exactQuotient, exactSum } from '../../base/numbers/decimal';
import type { VariableValue } from '../graph/project-records';
import type { Correction } from './corrections';
import {
  EXPRESSION_LIMITS,
  PROGRAM_LIMITS,
  ProgramError,
  type ProgramErrorCode,
  type ProgramFunction,
  type ProgramPlace,
} from './program';

/**
 * Functions for the names in an expression. Undefined means that a name doesn't exist; null, that its value is unknown.
 */
interface ExpressionScope {
  /** Used in errors. */
  place: ProgramPlace;
  variable(name: string): VariableValue | undefined;
  field(element: string, field: string): VariableValue | undefined;
  function(name: string): ProgramFunction | undefined;
  /** Called for each evaluated part; throws when there are too many. */
  count(): void;
  /** Maximum nesting depth. */
  depth?: number;
}

type Parameters = ReadonlyMap<string, VariableValue>;

/** Evaluates an expression of the program language. */
export function evaluateExpression(expression: unknown, scope: ExpressionScope): VariableValue {
  return evaluate(expression, scope, new Map(), 0);
}

function evaluate(part: unknown, scope: ExpressionScope, parameters: Parameters, depth: number): VariableValue {
  const fail: Fail = (code, correction) => {
    throw new ProgramError(code, scope.place, { correction });
  };
  const found = (value: VariableValue | undefined) => (value === undefined ? fail('unknown') : value);

  scope.count();
  if (depth > (scope.depth ?? PROGRAM_LIMITS.depth)) fail('limit');
  if (isVariableValue(part)) return isTooLong(part) ? fail('limit') : part;
  if (!isPlainObject(part)) return fail('expression');

  const { var: name, field, args, call, op } = part;
  if (typeof name === 'string') {
    const parameter = parameters.get(name);
    return parameter === undefined ? found(scope.variable(name)) : parameter;
  }
  if (Array.isArray(field) && field.length === 2) {
    const [element, member] = field;
    if (typeof element !== 'string' || typeof member !== 'string') return fail('expression');
    return found(scope.field(element, member));
  }
  if (!Array.isArray(args) || args.length > EXPRESSION_LIMITS.args) return fail('expression');
  const values = args.map((argument) => evaluate(argument, scope, parameters, depth + 1));
  if (typeof call === 'string') {
    const called = scope.function(call);
    if (called?.params.length !== values.length) return fail('function');
    const bound = new Map(called.params.map((parameter, index) => [parameter, values[index]!]));
    return evaluate(called.body, scope, bound, depth + 1);
  }
  if (typeof op !== 'string') return fail('expression');
  const operator = ownValue<Operator>(OPERATORS, op) ?? compare(() => fail('operator', unknownOperator(op)));
  return operator.apply(values, fail);
}

function isVariableValue(value: unknown): value is VariableValue {
  return value === null || ['boolean', 'string'].includes(typeof value) || Number.isFinite(value);
}

export function isEqualValue(one: VariableValue, other: VariableValue): boolean {
  return typeof one === 'number' && typeof other === 'number' ? compareNumbers(one, other) === 0 : one === other;
}

export function isTooLong(value: VariableValue): boolean {
  return typeof value === 'string' && value.length > EXPRESSION_LIMITS.text;
}

type Fail = (code: ProgramErrorCode, correction?: Correction) => never;
type Values = readonly VariableValue[];

interface Operator {
  /** Arguments for the reference. */
  example: Values;
  apply(values: Values, fail: Fail): VariableValue;
}

/** Unknown values give an unknown result. */
const compare = (apply: (left: VariableValue, right: VariableValue, fail: Fail) => VariableValue): Operator => ({
  example: [2, 3],
  apply([left, right, ...others], fail) {
    if (left === undefined || right === undefined || others.length > 0) return fail('arity');
    return left === null || right === null ? null : apply(left, right, fail);
  },
});

const calculate = (apply: (left: number, right: number, fail: Fail) => number | boolean): Operator =>
  compare((left, right, fail) => {
    if (typeof left !== 'number') return fail('type', numberInsteadOf(left));
    if (typeof right !== 'number') return fail('type', numberInsteadOf(right));
    const result = apply(left, right, fail);
    return typeof result === 'boolean' || Number.isFinite(result) ? result : fail('number');
  });

/** The number in quotation marks, or any. */
const numberInsteadOf = (said: VariableValue): Correction => ({
  said: String(said),
  right: [String(Number(said) || 1)],
});

const isTruth = (value: VariableValue): value is boolean | null => value === null || typeof value === 'boolean';

/** For conditions that are something else. */
export const TRUTH: Correction = { said: '', right: ['true', 'false'] };

/** One argument may decide alone, even when others are unknown. */
const combine = (decisive: boolean): Operator => ({
  example: [true, false],
  apply(values, fail) {
    if (!values.every(isTruth)) return fail('type', TRUTH);
    if (values.includes(decisive)) return decisive;
    return values.includes(null) ? null : !decisive;
  },
});

/** The operators of expressions. */
export const OPERATORS = {
  '==': compare(isEqualValue),
  '!=': compare((left, right) => !isEqualValue(left, right)),
  '<': calculate((left, right) => compareNumbers(left, right) < 0),
  '<=': calculate((left, right) => compareNumbers(left, right) <= 0),
  '>': calculate((left, right) => compareNumbers(left, right) > 0),
  '>=': calculate((left, right) => compareNumbers(left, right) >= 0),
  '+': calculate((left, right) => exactSum(left, right)),
  '-': calculate((left, right) => exactSum(left, -right)),
  '*': calculate((left, right) => exactProduct(left, right)),
  '/': calculate((left, right, fail) => (right === 0 ? fail('division') : exactQuotient(left, right))),
  and: combine(false),
  or: combine(true),
  not: {
    example: [true],
    apply([value, ...others], fail) {
      if (value === undefined || others.length > 0 || !isTruth(value)) return fail('type', TRUTH);
      return value === null ? null : !value;
    },
  },
  known: {
    example: [null],
    apply: (values, fail) => (values.length === 1 ? values[0] !== null : fail('arity')),
  },
} satisfies Record<string, Operator>;

const unknownOperator = (said: string): Correction => ({ said, right: Object.keys(OPERATORS) });
