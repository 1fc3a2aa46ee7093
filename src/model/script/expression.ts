import { isPlainObject } from '../../base/json';
import { ownValue } from '../../base/lookup';
import type { VariableValue } from '../graph/project-records';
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
export interface ExpressionScope {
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
  const fail = (code: ProgramErrorCode): never => {
    throw new ProgramError(code, scope.place);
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
  return typeof op === 'string' ? operate(op, values, fail) : fail('expression');
}

function isVariableValue(value: unknown): value is VariableValue {
  return value === null || ['boolean', 'string'].includes(typeof value) || Number.isFinite(value);
}

export function isTooLong(value: VariableValue): boolean {
  return typeof value === 'string' && value.length > EXPRESSION_LIMITS.text;
}

type Fail = (code: ProgramErrorCode) => never;

/** Unknown values give an unknown result, unless the other arguments of "and" or "or" decide alone. */
function operate(op: string, values: readonly VariableValue[], fail: Fail): VariableValue {
  if (op === 'known') return values.length === 1 ? values[0] !== null : fail('arity');
  if (op === 'and' || op === 'or' || op === 'not') {
    if (!values.every((value) => value === null || typeof value === 'boolean')) return fail('type');
    if (op !== 'not') {
      const decisive = op === 'or';
      if (values.includes(decisive)) return decisive;
      return values.includes(null) ? null : !decisive;
    }
    if (values.length !== 1) return fail('type');
    return values[0] === null ? null : !values[0];
  }
  if (values.length !== 2) return fail('arity');
  const [left, right] = values as [VariableValue, VariableValue];
  if (left === null || right === null) return null;
  if (op === '==') return left === right;
  if (op === '!=') return left !== right;
  const compute = ownValue(ARITHMETIC, op) ?? fail('operator');
  if (typeof left !== 'number' || typeof right !== 'number') return fail('type');
  if (op === '/' && right === 0) return fail('division');
  const result = compute(left, right);
  return typeof result === 'boolean' || Number.isFinite(result) ? result : fail('number');
}

const ARITHMETIC: Readonly<Record<string, (left: number, right: number) => number | boolean>> = {
  '<': (left, right) => left < right,
  '<=': (left, right) => left <= right,
  '>': (left, right) => left > right,
  '>=': (left, right) => left >= right,
  '+': (left, right) => left + right,
  '-': (left, right) => left - right,
  '*': (left, right) => left * right,
  '/': (left, right) => left / right,
};
