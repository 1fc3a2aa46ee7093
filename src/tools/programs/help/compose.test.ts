/*
 * Checks how insertions rewrite a program's text and where the selection lands afterwards. Each
 * case is a marked string that writing() turns into text with offsets; the result goes back
 * through marked(), so one expected string covers both the text and the selection.
 */
import { expect, test } from 'vitest';
import { processorTime } from '../../../testing/processor-time';
import { findGap, insertLines, insertReferences, type Writing } from './compose';

/** The selection is written as "‹…›", or "|" for a cursor. */
function writing(marked: string): Writing {
  // Splitting 'a‹b›c' gives three parts; without the brackets there is one part, so after stays
  // undefined and marks the cursor form.
  const [before, selected = '', after] = marked.split(/[‹›]/) as [string, string?, string?];
  // The index of the bar becomes both ends: '# a|b\nc' gives the text '# ab\nc' with from and to
  // at 3.
  if (after === undefined) return { text: marked.replace('|', ''), from: marked.indexOf('|'), to: marked.indexOf('|') };
  return { text: before + selected + after, from: before.length, to: before.length + selected.length };
}

function marked({ text, from, to }: Writing): string {
  const selected = text.slice(from, to);
  // An empty selection prints as a bar, so the expected strings tell a cursor from selected text.
  return `${text.slice(0, from)}${selected ? `‹${selected}›` : '|'}${text.slice(to)}`;
}

test.each([
  ['|', '‹PRINT 1›'],
  ['# a|b\nc', '# ab\n‹PRINT 1›\nc'],
  ['a\n | \nb', 'a\n‹PRINT 1›\nb'],
  ['a\n‹b\nc›\n', 'a\nb\nc\n‹PRINT 1›\n'],
])('lines are added after the selection in %j, or in place of a blank line', (before, after) => {
  expect(marked(insertLines(writing(before), 'PRINT 1'))).toBe(after);
});

test.each([
  ['a gap', '‹SET "Element?".x = 1›\n', ['m'], 'SET "m".x = 1|\n'],
  [
    'every copy of a gap',
    '‹WHEN {"field":["Element?","x"]} THEN SET "Element?".x = 1›',
    ['m'],
    'WHEN {"field":["m","x"]} THEN SET "m".x = 1|',
  ],
  ['a gap for several things', '‹SET "Element?".x = 1›', ['m', 'n'], 'SET "m".x = 1\nSET "n".x = 1|'],
  [
    'the first of two gaps',
    '‹MOVE "Element?" -> "Ordnung?"›',
    ['m', 'n'],
    '‹MOVE "m" -> "Ordnung?"\nMOVE "n" -> "Ordnung?"›',
  ],
  ['a text around the cursor', 'LET "a" = 1\nSET "Mi|lch".x = "a"\n', ['m'], 'LET "a" = 1\nSET "m".x = "a"|\n'],
  ['the cursor', 'MOVE |', ['$&"'], 'MOVE "$&\\""|'],
  ['the cursor after a text', 'MOVE "a"| -> ', ['b'], 'MOVE "a""b"| -> '],
])('a reference fills %s', (_, before, ids, after) => {
  // With two ids the gap's whole line is copied for each; the copies stay selected as long as they
  // hold another gap.
  expect(marked(insertReferences(writing(before), 'element', ids))).toBe(after);
});

test.each([
  ['element', 'PRINT 1\n|', 'PRINT 1\nSET "m".status = "erledigt"|'],
  ['order', '|', '‹MOVE "Element?" -> "m"›'],
  ['program', '|\nPRINT 1', 'IMPORT "m"|\nPRINT 1'],
] as const)('on a blank line, an %s becomes a statement', (type, before, after) => {
  expect(marked(insertReferences(writing(before), type, ['m']))).toBe(after);
});

test('the person’s own text is selected once nothing is left to choose', () => {
  expect(marked(insertLines(writing('|'), 'ELEMENT "a" "Name?"'))).toBe('ELEMENT "a" "‹Name?›"');
  const connected = insertLines(writing('|'), 'BINDUNG "Element?" -> "Zweites Element?" : "Text?"');
  const half = insertReferences(connected, 'element', ['a']);
  // "Text?" is open here too, but the remaining "Zweites Element?" comes first and keeps the whole
  // line selected.
  expect(marked(half)).toBe('‹BINDUNG "a" -> "Zweites Element?" : "Text?"›');
  expect(marked(insertReferences(half, 'element', ['b']))).toBe('BINDUNG "a" -> "b" : "‹Text?›"');
});

test.each([
  ['SET "Mi|lch".x = 1', true],
  ['WHEN {"field":["Mi|lch","x"]} THEN SET "m".x = 1', true],
  ['BINDUNG a -> "Mi|lch" : "x"', true],
  ['ELEMENT "a" "Mi|lch"', false],
  ['SET "m".label = "Mi|lch"', false],
])('in %s, the text around the cursor names a thing: %s', (source, isReference) => {
  expect(findGap(writing(source))).toMatchObject({ isReference });
});

test('a gap asks for what fits', () => {
  expect(findGap(writing('‹IMPORT "Programm?"›'))?.type).toBe('program');
  expect(findGap(writing('MOVE "m" -> "Ord|nung?"'))?.type).toBe('order');
  // The literal starts at 5 and is 3 long, so a cursor at 7, just before the closing mark, still
  // counts as inside it.
  expect(findGap(writing('MOVE "m|" -> "Ordnung?"'))).toMatchObject({ literal: '"m"', type: undefined });
  expect(findGap(writing('# only words |'))).toBeUndefined();
});

test('a long text without its closing mark takes no time', () => {
  // Each of the 80,000 marks after the first is escaped, so the text doesn't close before the line
  // ends.
  const text = `PRINT "${'a\\"'.repeat(80_000)}`;
  const start = processorTime();
  findGap({ text, from: text.length, to: text.length });
  expect(processorTime() - start).toBeLessThan(2000);
});
