import { isPlainObject } from '../../base/json';
import { contentLines, LITERAL, lineForm, REST } from './line-form';
import { type Assignment, EXPRESSION_LIMITS, PROGRAM_LIMITS, ProgramError, type ProgramInstruction } from './program';
import { ORDER_LINES } from './read-order-text';

/** Parses a program. Order lines between its instructions are parsed when they are applied. */
export function parseProgram(source: string): ProgramInstruction[] {
  const isTooLong = source.length > PROGRAM_LIMITS.characters || source.split('\n').length > PROGRAM_LIMITS.lines;
  if (isTooLong) throw new ProgramError('limit', { line: 0 });
  const lines = contentLines(source).filter(({ text }) => !HEADER.test(text));
  return lines.map(({ line, text }) => {
    if (ORDER_LINE.test(text)) return { line, kind: 'structural', text };
    for (const [form, read] of INSTRUCTIONS) {
      const pieces = form.exec(text);
      if (pieces) return read(line, pieces[1]!, pieces[2]!);
    }
    throw new ProgramError('instruction', { line });
  });
}

const HEADER = /^RUV\s+1$/i;
/** Matches the keyword only: the rest is parsed when the line is applied. */
const ORDER_LINE = new RegExp(`^(?:${Object.keys(ORDER_LINES).join('|')})\\s`, 'i');

type Read = (line: number, first: string, second: string) => ProgramInstruction;

const INSTRUCTIONS: readonly (readonly [form: RegExp, read: Read])[] = [
  [
    lineForm('LET', LITERAL, '=', REST),
    (line, name, value) => ({
      line,
      kind: 'let',
      target: decode(line, name),
      field: '',
      value: decode(line, value),
    }),
  ],
  [lineForm('SET', REST), (line, text) => ({ line, kind: 'set', ...readAssignment(line, text) })],
  [lineForm('WHEN', REST), readWhen],
  [lineForm('RULE', LITERAL, REST), readRule],
  [lineForm('FLOW', REST), readFlow],
  [
    lineForm('STEP', String.raw`(\d+)`),
    (line, digits) => {
      const count = Number(digits);
      if (count < 1 || count > PROGRAM_LIMITS.ticks) throw new ProgramError('limit', { line });
      return { line, kind: 'step', count };
    },
  ],
  [lineForm('PRINT', REST), (line, value) => ({ line, kind: 'print', value: decode(line, value) })],
  [lineForm('ASSERT', REST), (line, value) => ({ line, kind: 'assert', value: decode(line, value) })],
  [lineForm('FUNCTION', LITERAL, REST), readFunction],
  [lineForm('IMPORT', LITERAL), (line, id) => ({ line, kind: 'import', id: decode(line, id) })],
  [
    lineForm('MOVE', LITERAL, '->', LITERAL),
    (line, target, order) => ({ line, kind: 'move', target: decode(line, target), order: decode(line, order) }),
  ],
];

// biome-ignore lint/suspicious/noExplicitAny: a literal decodes to a text, and all else is looked at where it is used
function decode(line: number, json: string): any {
  try {
    return JSON.parse(json);
  } catch (cause) {
    throw new ProgramError('json', { line }, { cause });
  }
}

const ASSIGNMENT = new RegExp(String.raw`^${LITERAL}(?:\.([a-z]+))?\s*=\s*(.+)$`, 'is');

/** Parses the target after SET, which is a variable or a field of an element, and the value. */
function readAssignment(line: number, text: string): Assignment {
  const [, target, field = '', value] = ASSIGNMENT.exec(text) ?? [];
  if (!target || !value) throw new ProgramError('instruction', { line });
  return { target: decode(line, target), field, value: decode(line, value) };
}

/** Matches texts too, so that THEN inside a text isn't taken for the keyword. */
const TEXT_OR_THEN = /"[^"\\]*(?:\\.[^"\\]*)*"|\sTHEN\s+SET\s+/gis;

function readWhen(line: number, text: string): ProgramInstruction {
  for (const { 0: found, index } of text.matchAll(TEXT_OR_THEN)) {
    if (found.startsWith('"')) continue;
    const when = decode(line, text.slice(0, index));
    return { line, kind: 'when', when, assignment: readAssignment(line, text.slice(index + found.length)) };
  }
  throw new ProgramError('instruction', { line });
}

function readRule(line: number, id: string, json: string): ProgramInstruction {
  const rule = decode(line, json);
  const set = isPlainObject(rule) ? rule.set : undefined;
  if (!isPlainObject(set) || typeof set.target !== 'string' || typeof set.field !== 'string') {
    throw new ProgramError('rule', { line });
  }
  const assignment = { target: set.target, field: set.field, value: set.value };
  return { line, kind: 'rule', id: decode(line, id), when: rule.when, assignment };
}

function readFlow(line: number, json: string): ProgramInstruction {
  const { duration, step } = decode(line, json) ?? {};
  if (typeof duration !== 'number' || typeof step !== 'number') throw new ProgramError('type', { line });
  return { line, kind: 'flow', duration, step };
}

function readFunction(line: number, name: string, json: string): ProgramInstruction {
  const { params, body } = decode(line, json) ?? {};
  const isSound =
    Array.isArray(params) &&
    params.length <= EXPRESSION_LIMITS.args &&
    params.every((parameter) => typeof parameter === 'string') &&
    new Set(params).size === params.length;
  if (!isSound) throw new ProgramError('function', { line });
  return { line, kind: 'function', id: decode(line, name), params, body };
}
