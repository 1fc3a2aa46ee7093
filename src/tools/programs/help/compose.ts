import type { NamedThing } from '../../../model/script/named-things';
import { INSTRUCTIONS } from '../../../model/script/parse-program';

/** The text of a program with its selection. */
export interface Writing {
  text: string;
  from: number;
  to: number;
}

/** A text in quotation marks that a thing of the project can replace. */
export interface Gap {
  /** With its quotation marks. */
  literal: string;
  /** Undefined where the person has written something else: then it may be anything. */
  type: NamedThing['type'] | undefined;
  /** It stands where statements name a thing, and not where they have a text. */
  isReference: boolean;
  /** The lines in which it is replaced. */
  from: number;
  to: number;
}

/** Names in examples that stand for things of the project. */
const GAPS: Readonly<Record<string, NamedThing['type']>> = {
  '"Element?"': 'element',
  '"Zweites Element?"': 'element',
  '"Ordnung?"': 'order',
  '"Programm?"': 'program',
};
const GAP = new RegExp(Object.keys(GAPS).join('|').replaceAll('?', '\\?'));
/** Other texts in examples that wait for the person's own, such as "Name?". */
const OPEN_TEXT = /"([^"\\\n]*\?)"/;
/** What stands in front of a reference. */
const BEFORE_REFERENCE = /(?:^\s*(?:SET|MOVE|IMPORT|FELD|BINDUNG|ZUORDNUNG|ERWEITERUNG)|\sSET|->|"field":\[)\s*$/i;
/** Matches a text without its closing mark up to the end of the line: trying again at each mark in it takes too long. */
const LITERALS = /"[^"\\\n]*(?:\\.[^"\\\n]*)*(?:"|\\?$)/gm;

/** What is written on a blank line, where a reference alone would be no statement. */
const STATEMENTS: Readonly<Record<NamedThing['type'], { gap: string; lines: string }>> = {
  element: { gap: '"Element?"', lines: INSTRUCTIONS.SET.example },
  order: { gap: '"Ordnung?"', lines: INSTRUCTIONS.MOVE.example },
  program: { gap: '"Programm?"', lines: INSTRUCTIONS.IMPORT.example },
};

const lineStart = (text: string, at: number): number => text.slice(0, at).lastIndexOf('\n') + 1;

function lineEnd(text: string, at: number): number {
  const end = text.indexOf('\n', at);
  return end === -1 ? text.length : end;
}

const isOnBlankLine = ({ text, to }: Writing): boolean =>
  text.slice(lineStart(text, to), lineEnd(text, to)).trim() === '';

/** Whether the selected text waits for the person's own, so that they can type it at once. */
export const asksForText = ({ text, from, to }: Writing): boolean => from < to && text[to - 1] === '?';

/**
 * Adds lines after the selection, or in place of a blank line, and selects them: only their first open text if there is
 * nothing to choose.
 */
export function insertLines(writing: Writing, lines: string): Writing {
  const { text, to } = writing;
  const [start, end] = [lineStart(text, to), lineEnd(text, to)];
  const before = isOnBlankLine(writing) ? text.slice(0, start) : `${text.slice(0, end)}\n`;
  return select(before, lines, text.slice(end), 'lines');
}

/** The first gap in the selection, or else the text in quotation marks around the cursor. */
export function findGap({ text, from, to }: Writing): Gap | undefined {
  const selected = GAP.exec(text.slice(from, to))?.[0];
  if (selected) return { literal: selected, type: GAPS[selected], isReference: true, from, to };
  const [start, end] = [lineStart(text, from), lineEnd(text, to)];
  for (const { 0: literal, index } of text.slice(start, end).matchAll(LITERALS)) {
    const opening = start + index;
    if (opening < from && to < opening + literal.length) {
      const isReference = BEFORE_REFERENCE.test(text.slice(start, opening));
      return { literal, type: GAPS[literal], isReference, from: start, to: end };
    }
  }
  return undefined;
}

/**
 * Writes references into a gap, with one copy of its lines for each. Without a gap, they are written at the cursor, or
 * as a statement on a blank line. What was written stays selected while it has further gaps, and then an open text in it.
 */
export function insertReferences(writing: Writing, type: NamedThing['type'], ids: readonly string[]): Writing {
  const gap = findGap(writing);
  if (!gap && isOnBlankLine(writing)) {
    const { gap: literal, lines } = STATEMENTS[type];
    return fill(insertLines(writing, lines), literal, ids);
  }
  return gap ? fill({ ...writing, ...gap }, gap.literal, ids) : replace(writing, ids.map(toJson).join(' '));
}

const toJson = (id: string): string => JSON.stringify(id);

function fill(writing: Writing, literal: string, ids: readonly string[]): Writing {
  const lines = writing.text.slice(writing.from, writing.to);
  return replace(writing, ids.map((id) => lines.replaceAll(literal, () => toJson(id))).join('\n'));
}

function replace({ text, from, to }: Writing, lines: string): Writing {
  return select(text.slice(0, from), lines, text.slice(to), 'end');
}

function select(before: string, lines: string, after: string, otherwise: 'lines' | 'end'): Writing {
  const text = before + lines + after;
  const [start, end] = [before.length, before.length + lines.length];
  const open = GAP.test(lines) ? undefined : OPEN_TEXT.exec(lines);
  if (open) return { text, from: start + open.index + 1, to: start + open.index + open[0].length - 1 };
  return { text, from: otherwise === 'lines' || GAP.test(lines) ? start : end, to: end };
}
