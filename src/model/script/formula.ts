import { ownValue } from '../../base/lookup';
import { ModelError, refuse } from '../../base/refuse';
import { isGraphId } from '../graph/graph-id';
import type { VariableValue } from '../graph/project-records';
import { evaluateExpression } from './expression';
import { ProgramError } from './program';

/** An arithmetic expression of the program language. */
type FormulaExpression =
  number | { var: string } | { op: '+' | '-' | '*' | '/'; args: readonly [FormulaExpression, FormulaExpression] };

const LIMITS = { characters: 500, tokens: 100, depth: 20, size: 1e12 } as const;

const TOKEN = /(?:\d+(?:\.\d*)?|\.\d+)(?:e[+-]?\d+)?|[a-z][a-z0-9_]*|[-()+*/]/gi;

/** What is wrong in a formula, and where. */
export interface FormulaFault {
  kind: 'empty' | 'sign' | 'value' | 'operator' | 'bracket' | 'long' | 'deep' | 'large';
  /** The part at which it was found. */
  said: string;
  /** The part after it, if something is missing between them. */
  next?: string;
}

class FormulaError extends ModelError {
  readonly fault: FormulaFault;

  constructor(fault: FormulaFault) {
    super(fault.kind === 'deep' ? 'formula-limit' : fault.kind === 'large' ? 'formula-number' : 'formula');
    this.fault = fault;
  }
}

/** The reason why a formula can't be parsed. */
export function formulaFault(text: string): FormulaFault | undefined {
  try {
    parseFormula(text);
    return undefined;
  } catch (error) {
    return error instanceof FormulaError ? error.fault : undefined;
  }
}

/** Parses a formula such as "x + y * 2". */
export function parseFormula(text: string): FormulaExpression {
  const fail = (kind: FormulaFault['kind'], said = '', next?: string): never => {
    throw new FormulaError({ kind, said, next });
  };
  if (text.trim() === '') fail('empty');
  const tokens = text.match(TOKEN) ?? [];
  if (text.length > LIMITS.characters || tokens.length > LIMITS.tokens) fail('long');
  const [unknownSign] = text.replace(TOKEN, ' ').trim();
  if (unknownSign) fail('sign', unknownSign);
  let at = 0;
  let depth = 0;

  const take = <T extends string>(...wanted: readonly T[]): T | undefined => {
    const token = wanted.find((candidate) => candidate === tokens[at]);
    if (token) at += 1;
    return token;
  };

  const chain = (readOperand: () => FormulaExpression, ...operators: ('+' | '-' | '*' | '/')[]): FormulaExpression => {
    let left = readOperand();
    for (let op = take(...operators); op; op = take(...operators)) left = { op, args: [left, readOperand()] };
    return left;
  };
  const readSum = () => chain(readProduct, '+', '-');
  const readProduct = () => chain(readFactor, '*', '/');

  const readFactor = (): FormulaExpression => {
    depth += 1;
    if (depth > LIMITS.depth) fail('deep');
    const factor = readOpenFactor();
    depth -= 1;
    return factor;
  };
  const readOpenFactor = (): FormulaExpression => {
    if (take('+')) return readFactor();
    if (take('-')) return { op: '-', args: [0, readFactor()] };
    if (take('(')) {
      const inner = readSum();
      return take(')') ? inner : fail('bracket', '(');
    }
    const token = tokens[at] ?? '';
    if (!/^[a-z\d.]/i.test(token)) return fail('value', tokens[at - 1] ?? token);
    at += 1;
    if (/^[a-z]/i.test(token)) return { var: token };
    const value = Number(token);
    return value <= LIMITS.size ? value : fail('large', token);
  };

  const expression = readSum();
  const left = tokens[at];
  if (left === ')') fail('bracket', left);
  return left === undefined ? expression : fail('operator', tokens[at - 1], left);
}

/** The names in a formula, and those by which it divides. */
export function namesInFormula(text: string): { names: string[]; divisors: string[] } {
  const found = { names: new Set<string>(), divisors: new Set<string>() };
  const visit = (part: FormulaExpression) => {
    if (typeof part === 'number') return;
    if ('var' in part) {
      found.names.add(part.var);
      return;
    }
    const [, divisor] = part.args;
    if (part.op === '/' && typeof divisor === 'object' && 'var' in divisor) found.divisors.add(divisor.var);
    part.args.forEach(visit);
  };
  visit(parseFormula(text));
  return { names: [...found.names], divisors: [...found.divisors] };
}

/** Evaluates a formula with named values. Errors are those of a program with one value per line. */
export function evaluateFormula(text: string, values: Readonly<Record<string, VariableValue>>): number {
  const expression = parseFormula(text);
  const names = Object.keys(values);
  for (const [index, name] of names.entries()) {
    if (!isGraphId(name)) throw new ProgramError('variable', { line: index + 1 });
  }
  const result = evaluateExpression(expression, {
    place: { line: names.length + 1 },
    variable: (name) => ownValue(values, name),
    field: () => undefined,
    function: () => undefined,
    count: () => {},
    // A sum with many terms is nested as deeply.
    depth: LIMITS.tokens,
  });
  return typeof result === 'number' && Math.abs(result) <= LIMITS.size ? result : refuse('formula-result');
}
