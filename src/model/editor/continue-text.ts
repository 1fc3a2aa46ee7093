import { cutText } from '../../base/text';
import type { Draft } from '../edit/edit-root';
import { editElement } from '../element/edit-element';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { LONGEST_BODY } from '../records/limits';
import { addEditorElement } from './editor-element';
import { lineBlocksOf, writeLine } from './editor-line';

/** Where a text may be divided, the best places first. */
const BREAKS = ['\n\n', '\n', '. ', ' '] as const;

/** Divides a text into parts that an element can hold, between paragraphs if possible. */
export function textParts(text: string, longest = LONGEST_BODY): string[] {
  const parts: string[] = [];
  let rest = text.trimEnd();
  while (rest.length > longest) {
    // The space in a break needs no room.
    const ends = BREAKS.map((mark) => rest.lastIndexOf(mark, longest - mark.trim().length) + mark.trim().length);
    const end = ends.find((at) => at > longest / 2) ?? cutText(rest, longest).length;
    parts.push(rest.slice(0, end).trimEnd());
    rest = rest.slice(end).trimStart();
  }
  return [...parts, rest];
}

/** Where a place of a text is in its parts. What lay at a break is at the end of the part before it. */
export function placeInParts(text: string, parts: readonly string[], place: number): { part: number; at: number } {
  let end = 0;
  for (const [index, part] of parts.entries()) {
    const start = text.indexOf(part, end);
    end = start + part.length;
    if (place <= end) return { part: index, at: Math.max(0, place - start) };
  }
  return { part: parts.length - 1, at: parts.at(-1)!.length };
}

/**
 * Writes a text of any length into a block. What doesn't fit goes on in new texts behind it, which get the title. Returns
 * all of them.
 */
export function writeLongText(
  draft: Draft,
  work: ElementRef,
  block: ElementRef,
  { text, title }: { text: string; title: string },
): ElementRef[] {
  const [first, ...others] = textParts(text);
  editElement(draft, block, { body: first });
  const added = others.map((body) => {
    const part = addEditorElement(draft, { title, parent: work, isFolder: false });
    editElement(draft, part, { body });
    return part;
  });
  const line = lineBlocksOf(draft.record(work)).map(({ target }) => target);
  const place = line.findIndex((target) => sameElementRef(target, block)) + 1;
  writeLine(draft, work, line.toSpliced(place, 0, ...added));
  return [block, ...added];
}
