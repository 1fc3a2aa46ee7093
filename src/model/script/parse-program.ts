/*
 * Turns the text of a program into a list of instructions, each with its line number. The first
 * word of a line selects how it is read: order lines are kept as text, and for the others the form
 * in the table of instructions cuts the line into JSON parts, which are then decoded and checked
 * for shape. Expressions aren't evaluated or checked here. The first faulty line throws a
 * ProgramError, so there is never a partial list.
 */
import { isPlainObject } from '../../base/json';
import { ownValue } from '../../base/lookup';
import { PROJECT_LIMITS } from '../graph/project-records';
import { shapeCorrection } from './corrections';
import { type ContentLine, contentLines, LITERAL, lineForm, REST } from './line-form';
import {
  type Assignment,
  EXPRESSION_LIMITS,
  fail,
  PROGRAM_LIMITS,
  ProgramError,
  type ProgramInstruction,
} from './program';
import { ORDER_LINES } from './read-order-text';

/** Parses a program. Order lines between its instructions are parsed when they are applied. */
export function parseProgram(source: string): ProgramInstruction[] {
  const isTooLong = source.length > PROJECT_LIMITS.program || source.split('\n').length > PROGRAM_LIMITS.lines;
  if (isTooLong) throw new ProgramError('limit', { line: 0 });
  // The header is dropped wherever it stands. The numbers of the other lines don't shift, as each
  // content line already carries its own.
  const lines = contentLines(source).filter(({ text }) => !HEADER.test(text));
  return lines.map(parseLine);
}

const HEADER = /^RUV\s+1$/i;

function parseLine({ line, text }: ContentLine): ProgramInstruction {
  const said = /^\S*/.exec(text)![0];
  const keyword = said.toUpperCase();
  const orderLine = ownValue<{ example: string }>(ORDER_LINES, keyword);
  // A keyword that stands alone, such as `ELEMENT`, isn't taken as an order line. It falls through
  // to the error below, which then uses the example of that order line.
  if (orderLine && said !== text) return { line, kind: 'structural', text };
  const instruction = ownValue<Instruction>(INSTRUCTIONS, keyword);
  // The list is empty both for an unknown keyword and for a line that doesn't fit the form of a
  // known one, so both end in the error.
  const [, first, second] = instruction?.form.exec(text) ?? [];
  if (instruction && first) return instruction.read(line, first, second!);
  // A known keyword gets a correction based on its example, and an unknown one gets the list of
  // all keywords to choose from.
  const { example } = instruction ?? orderLine ?? {};
  const correction = example
    ? shapeCorrection(keyword, example, text)
    : { said, right: [...Object.keys(INSTRUCTIONS), ...Object.keys(ORDER_LINES)] };
  return fail('instruction', { line }, { correction });
}

/**
 * Receives the captured parts as written, with texts still in their quotes. `second` is undefined
 * when the form captures only one part, despite its type.
 */
type Read = (line: number, first: string, second: string) => ProgramInstruction;

/**
 * A form has to capture at least one part that isn't empty, because parseLine takes an empty first
 * part for a mismatch.
 */
interface Instruction {
  form: RegExp;
  read: Read;
  /** For the reference. Names with a question mark are replaced when it is inserted. */
  example: string;
}

/** Instructions by keyword. */
export const INSTRUCTIONS = {
  SET: {
    form: lineForm('SET', REST),
    read: (line, text) => ({ line, kind: 'set', ...readAssignment(line, text) }),
    example: 'SET "Element?".status = "erledigt"',
  },
  MOVE: {
    form: lineForm('MOVE', LITERAL, '->', LITERAL),
    read: (line, target, order) => ({
      line,
      kind: 'move',
      target: decode(line, target),
      order: decode(line, order),
    }),
    example: 'MOVE "Element?" -> "Ordnung?"',
  },
  WHEN: {
    form: lineForm('WHEN', REST),
    read: readWhen,
    example:
      'WHEN {"op":"==","args":[{"field":["Element?","status"]},"offen"]} THEN SET "Element?".status = "in-arbeit"',
  },
  PRINT: {
    form: lineForm('PRINT', REST),
    read: (line, value) => ({ line, kind: 'print', value: decode(line, value) }),
    example: 'PRINT {"field":["Element?","date"]}',
  },
  LET: {
    form: lineForm('LET', LITERAL, '=', REST),
    // The empty field marks a variable, as it does for a SET without a field.
    read: (line, name, value) => ({
      line,
      kind: 'let',
      target: decode(line, name),
      field: '',
      value: decode(line, value),
    }),
    example: 'LET "x" = 3\nPRINT {"op":"*","args":[{"var":"x"},2]}',
  },
  ASSERT: {
    form: lineForm('ASSERT', REST),
    read: (line, value) => ({ line, kind: 'assert', value: decode(line, value) }),
    example: 'ASSERT {"op":"!=","args":[{"field":["Element?","label"]},""]}',
  },
  IMPORT: {
    form: lineForm('IMPORT', LITERAL),
    read: (line, id) => ({ line, kind: 'import', id: decode(line, id) }),
    example: 'IMPORT "Programm?"',
  },
  FUNCTION: {
    form: lineForm('FUNCTION', LITERAL, REST),
    read: readFunction,
    example:
      'FUNCTION "Neu?" {"params":["x"],"body":{"op":"*","args":[{"var":"x"},2]}}\nPRINT {"call":"Neu?","args":[21]}',
  },
  RULE: {
    form: lineForm('RULE', LITERAL, REST),
    read: readRule,
    example:
      'LET "n" = 1\nRULE "Neu?" {"when":{"op":"<","args":[{"var":"n"},7]},"set":{"target":"n","field":"","value":{"op":"+","args":[{"var":"n"},1]}}}\nSTEP 10',
  },
  STEP: {
    form: lineForm('STEP', String.raw`(\d+)`),
    read: (line, digits) => {
      // The digits are a text, so `0` gets past the check in parseLine and is rejected here. A
      // number too long to represent becomes Infinity and exceeds the limit too.
      const count = Number(digits);
      if (count < 1 || count > PROGRAM_LIMITS.ticks) {
        fail('limit', { line }, { correction: { said: digits, right: ['1', String(PROGRAM_LIMITS.ticks)] } });
      }
      return { line, kind: 'step', count };
    },
    example: 'STEP 1',
  },
  FLOW: { form: lineForm('FLOW', REST), read: readFlow, example: 'FLOW {"duration":10,"step":1}' },
} satisfies Record<string, Instruction>;

// biome-ignore lint/suspicious/noExplicitAny: a literal decodes to a text, and all else is looked at where it is used
function decode(line: number, json: string): any {
  try {
    return JSON.parse(json);
  } catch (cause) {
    throw new ProgramError('json', { line }, { cause });
  }
}

/**
 * Splits `"a.b".status = "offen"` into `"a.b"`, `status` and `"offen"`. The field takes letters
 * only, so `.b1` doesn't match. With the `s` flag, the value may contain characters such as
 * U+2028, at which a dot would otherwise stop.
 */
const ASSIGNMENT = new RegExp(String.raw`^${LITERAL}(?:\.([a-z]+))?\s*=\s*(.+)$`, 'is');

/** Parses the target after SET, which is a variable or a field of an element, and the value. */
function readAssignment(line: number, text: string): Assignment {
  const [, target, field = '', value] = ASSIGNMENT.exec(text) ?? [];
  if (!target || !value) return fail('instruction', { line }, shapeOf('SET', text));
  return { target: decode(line, target), field, value: decode(line, value) };
}

/**
 * Matches texts too, so that THEN inside a text isn't taken for the keyword. Those without their closing mark end with
 * the line: trying again at each mark in them takes too long.
 */
const TEXT_OR_THEN = /"[^"\\]*(?:\\.[^"\\]*)*(?:"|\\?$)|\sTHEN\s+SET\s+/gis;

/**
 * Texts are matched as a whole, so the first match without a leading quote is the real keyword. In
 * `true THEN SET "a" = 1` it starts at 4 and is 10 long, which leaves `true` as the condition and
 * `"a" = 1` from 14 on as the assignment.
 */
function readWhen(line: number, text: string): ProgramInstruction {
  for (const { 0: found, index } of text.matchAll(TEXT_OR_THEN)) {
    if (found.startsWith('"')) continue;
    // Decoded before the assignment is read, so if both are faulty, the error is about the
    // condition.
    const when = decode(line, text.slice(0, index));
    return { line, kind: 'when', when, assignment: readAssignment(line, text.slice(index + found.length)) };
  }
  return fail('instruction', { line }, shapeOf('WHEN', text));
}

const shapeOf = (keyword: keyof typeof INSTRUCTIONS, said: string) => ({
  correction: shapeCorrection(keyword, INSTRUCTIONS[keyword].example, said),
});

function readRule(line: number, id: string, json: string): ProgramInstruction {
  const rule = decode(line, json);
  const set = isPlainObject(rule) ? rule.set : undefined;
  if (!isPlainObject(set) || typeof set.target !== 'string' || typeof set.field !== 'string') {
    fail('rule', { line }, shapeOf('RULE', json));
  }
  // Only these three members are taken over, which gives a rule the same kind of assignment as
  // SET. The value and the condition are passed on unchecked.
  const assignment = { target: set.target, field: set.field, value: set.value };
  return { line, kind: 'rule', id: decode(line, id), when: rule.when, assignment };
}

function readFlow(line: number, json: string): ProgramInstruction {
  // JSON `null` can't be destructured, hence the empty object. Lists and plain values have neither
  // member, so they fail the type check below.
  const { duration, step } = decode(line, json) ?? {};
  if (typeof duration !== 'number' || typeof step !== 'number') fail('type', { line }, shapeOf('FLOW', json));
  return { line, kind: 'flow', duration, step };
}

function readFunction(line: number, name: string, json: string): ProgramInstruction {
  const { params, body } = decode(line, json) ?? {};
  // The list check has to come first, as the others rely on it. Names must differ: `["a","a"]`
  // makes a set of 1 from 2 parameters and is rejected.
  const isSound =
    Array.isArray(params) &&
    params.length <= EXPRESSION_LIMITS.args &&
    params.every((parameter) => typeof parameter === 'string') &&
    new Set(params).size === params.length;
  if (!isSound) fail('function', { line }, shapeOf('FUNCTION', json));
  return { line, kind: 'function', id: decode(line, name), params, body };
}
