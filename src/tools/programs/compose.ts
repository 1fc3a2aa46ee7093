import type { NamedThing } from '../../model/script/named-things';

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

const lineStart = (text: string, at: number): number => text.lastIndexOf('\n', at - 1) + 1;

function lineEnd(text: string, at: number): number {
  const end = text.indexOf('\n', at);
  return end === -1 ? text.length : end;
}

/** Adds lines after the selection, or in place of a blank line, and selects them. */
export function insertLines({ text, to }: Writing, lines: string): Writing {
  const [start, end] = [lineStart(text, to), lineEnd(text, to)];
  const isBlank = text.slice(start, end).trim() === '';
  const before = isBlank ? text.slice(0, start) : `${text.slice(0, end)}\n`;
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
 * Writes references into a gap, with one copy of its lines for each, or at the cursor if there is no gap. What was
 * written stays selected while it has further gaps.
 */
export function insertReferences(writing: Writing, ids: readonly string[]): Writing {
  const gap = findGap(writing);
  const { from, to } = gap ?? writing;
  const { text } = writing;
  const references = ids.map((id) => JSON.stringify(id));
  const lines = gap
    ? references.map((reference) => text.slice(from, to).replaceAll(gap.literal, () => reference)).join('\n')
    : references.join(' ');
  const end = from + lines.length;
  return { text: text.slice(0, from) + lines + text.slice(to), from: GAP.test(lines) ? from : end, to: end };
}
