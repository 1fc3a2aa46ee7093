import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { isGraphId } from '../graph/graph-id';
import type { VariableValue } from '../graph/project-records';
import { evaluateExpression } from './expression';
import { ProgramError } from './program';

/** An arithmetic expression of the program language. */
export type FormulaExpression =
  number | { var: string } | { op: '+' | '-' | '*' | '/'; args: readonly [FormulaExpression, FormulaExpression] };

const LIMITS = { characters: 500, tokens: 100, depth: 20, size: 1e12 } as const;

const TOKEN = /(?:\d+(?:\.\d*)?|\.\d+)(?:e[+-]?\d+)?|[a-z][a-z0-9_]*|[-()+*/]/gi;

/** Parses a formula such as "x + y * 2". */
export function parseFormula(text: string): FormulaExpression {
  if (text.trim() === '' || text.length > LIMITS.characters) refuse('formula');
  const tokens = text.match(TOKEN) ?? [];
  if (tokens.length > LIMITS.tokens || tokens.join('') !== text.replace(/\s/g, '')) refuse('formula');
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
    if (depth > LIMITS.depth) refuse('formula-limit');
    const factor = readOpenFactor();
    depth -= 1;
    return factor;
  };
  const readOpenFactor = (): FormulaExpression => {
    if (take('+')) return readFactor();
    if (take('-')) return { op: '-', args: [0, readFactor()] };
    if (take('(')) {
      const inner = readSum();
      return take(')') ? inner : refuse('formula');
    }
    const token = tokens[at] ?? refuse('formula');
    at += 1;
    if (/^[a-z]/i.test(token)) return { var: token };
    if (!/^[\d.]/.test(token)) refuse('formula');
    const value = Number(token);
    return value <= LIMITS.size ? value : refuse('formula-number');
  };

  const expression = readSum();
  return at === tokens.length ? expression : refuse('formula');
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
