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

/** What an expression can ask for. Undefined means that there is no such thing; null, that its value isn't known. */
export interface ExpressionScope {
  /** Named in errors. */
  place: ProgramPlace;
  variable(name: string): VariableValue | undefined;
  field(element: string, field: string): VariableValue | undefined;
  function(name: string): ProgramFunction | undefined;
  /** Called for each part that is evaluated; throws when there were too many. */
  count(): void;
  /** How deep parts may lie inside each other. */
  depth?: number;
}

type Parameters = ReadonlyMap<string, VariableValue>;

/** Computes an expression of the program language. */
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

export function isVariableValue(value: unknown): value is VariableValue {
  return value === null || ['boolean', 'string'].includes(typeof value) || Number.isFinite(value);
}

export function isTooLong(value: VariableValue): boolean {
  return typeof value === 'string' && value.length > EXPRESSION_LIMITS.text;
}

type Fail = (code: ProgramErrorCode) => never;

/** What isn't known stays unknown, unless the rest of "and" or "or" decides alone. */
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
