/*
 * Tests the parser of programs: which instruction a line becomes, which code and line an error
 * gets, the size limits, and the time taken by very long lines. Most cases go through one helper
 * that turns a ProgramError into a short text, so that results and errors can be compared in the
 * same way.
 */
import { describe, expect, test } from 'vitest';
import { processorTime } from '../../testing/processor-time';
import { parseProgram } from './parse-program';
import { ProgramError } from './program';

/** The instructions, or code and line of the error. */
function parse(source: string): unknown {
  try {
    return parseProgram(source);
  } catch (error) {
    // Other errors are thrown again, so that a crash in the parser can't pass as an expected
    // error.
    if (error instanceof ProgramError) return `${error.code} ${error.line}`;
    throw error;
  }
}

describe('a line is parsed to an instruction', () => {
  // Keywords are accepted in either case and spaces around `=` and `->` may be missing. THEN SET
  // inside a JSON text must not end the condition of WHEN.
  test.each([
    ['let "a" = 1', { kind: 'let', target: 'a', field: '', value: 1 }],
    ['SET "a"="x = y"', { kind: 'set', target: 'a', field: '', value: 'x = y' }],
    ['SET "a.b".status = "offen"', { kind: 'set', target: 'a.b', field: 'status', value: 'offen' }],
    [
      'WHEN {"var":"if THEN SET x"} then set "a" = "one THEN SET \\" two"',
      {
        kind: 'when',
        when: { var: 'if THEN SET x' },
        assignment: { target: 'a', field: '', value: 'one THEN SET " two' },
      },
    ],
    [
      'RULE "r" {"when":true,"set":{"target":"a","field":"","value":2}}',
      { kind: 'rule', id: 'r', when: true, assignment: { target: 'a', field: '', value: 2 } },
    ],
    ['FLOW {"duration":2,"step":0.5}', { kind: 'flow', duration: 2, step: 0.5 }],
    ['STEP 100', { kind: 'step', count: 100 }],
    ['PRINT "one\u2028two"', { kind: 'print', value: 'one\u2028two' }],
    [
      'FUNCTION "f" {"params":["a"],"body":{"var":"a"}}',
      { kind: 'function', id: 'f', params: ['a'], body: { var: 'a' } },
    ],
    ['MOVE "a"->"b"', { kind: 'move', target: 'a', order: 'b' }],
    ['element a "A"', { kind: 'structural', text: 'element a "A"' }],
  ])('%s', (text, instruction) => {
    expect(parse(`ruv 1\r\n\r\n  # a comment\r\n  ${text}  \r\n`)).toEqual([{ line: 4, ...instruction }]);
  });
});

describe('an error contains the line and the reason', () => {
  test.each([
    ['LET a = 1', 'instruction'],
    ['LET "\\q" = 1', 'json'],
    ['SET "a" 1', 'instruction'],
    ['SET "a".b1 = 1', 'instruction'],
    ['WHEN true', 'instruction'],
    ['WHEN true THEN SET a', 'instruction'],
    ['WHEN nothing THEN SET a', 'json'],
    ['RULE "r" {"set":{"target":"a"}}', 'rule'],
    ['RULE "r" null', 'rule'],
    ['FLOW [1]', 'type'],
    ['FLOW null', 'type'],
    ['STEP 0', 'limit'],
    ['STEP 101', 'limit'],
    ['FUNCTION "f" {"params":["a","a"]}', 'function'],
    ['FUNCTION "f" null', 'function'],
    ['ELEMENTS "a" "A"', 'instruction'],
    ['ELEMENT', 'instruction'],
  ])('%s: %s', (text, code) => {
    expect(parse(`\n${text}`)).toBe(`${code} 2`);
  });

  test('a text that exceeds the total limit', () => {
    // 999 line breaks make 1000 lines, which is still allowed, and one more break is too many.
    expect(parse('\n'.repeat(999))).toEqual([]);
    expect(parse('\n'.repeat(1000))).toBe('limit 0');
    expect(parse(`#${' '.repeat(250_000)}`)).toBe('limit 0');
  });
});

test('the longest line is parsed quickly', () => {
  const value = JSON.stringify(' THEN SET "'.repeat(18_000));
  const start = processorTime();
  parseProgram(`WHEN true THEN SET "a" = ${value}`);
  // Neither this line nor the next has a THEN outside a text, so the search has to run to the end
  // before it fails.
  expect(parse(`WHEN ${value} ${' '.repeat(10_000)}`)).toBe('instruction 1');
  expect(parse(`WHEN "${'\\"'.repeat(120_000)}`)).toBe('instruction 1');
  expect(processorTime() - start).toBeLessThan(1000);
});
