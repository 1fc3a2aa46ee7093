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

/** Adds lines after the selection, or in place of a blank line, and selects them. */
export function insertLines(writing: Writing, lines: string): Writing {
  const { text, to } = writing;
  const [start, end] = [lineStart(text, to), lineEnd(text, to)];
  const before = isOnBlankLine(writing) ? text.slice(0, start) : `${text.slice(0, end)}\n`;
  return { text: before + lines + text.slice(end), from: before.length, to: before.length + lines.length };
}

/** The first gap in the selection, or else the text in quotation marks around the cursor. */
export function findGap({ text, from, to }: Writing): Gap | undefined {
  const selected = GAP.exec(text.slice(from, to))?.[0];
  if (selected) return { literal: selected, type: GAPS[selected], from, to };
  const [start, end] = [lineStart(text, from), lineEnd(text, to)];
  for (const { 0: literal, index } of text.slice(start, end).matchAll(LITERALS)) {
    const opening = start + index;
    if (opening < from && to < opening + literal.length) return { literal, type: GAPS[literal], from: start, to: end };
  }
  return undefined;
}

/**
 * Writes references into a gap, with one copy of its lines for each. Without a gap, they are written at the cursor, or
 * as a statement on a blank line. What was written stays selected while it has further gaps.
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
  const end = from + lines.length;
  return { text: text.slice(0, from) + lines + text.slice(to), from: GAP.test(lines) ? from : end, to: end };
}
