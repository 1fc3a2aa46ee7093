import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import type { Draft } from '../edit/edit-root';
import { editElement } from '../element/edit-element';
import { LONGEST_BODY } from '../packages/package-file';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { addEditorElement } from './editor-element';
import { lineBlocksOf, writeLine } from './editor-line';

/** The last places at which a text may be divided, the best first. */
const BREAKS = ['\n\n', '\n', '. ', ' '] as const;

/** Divides a text into parts that an element can hold, between paragraphs if possible. */
export function textParts(text: string, longest = LONGEST_BODY): string[] {
  const parts: string[] = [];
  let rest = text;
  while (rest.length > longest) {
    const ends = BREAKS.map((mark) => rest.lastIndexOf(mark, longest - mark.length) + mark.length);
    const end = ends.find((at) => at > longest / 2) ?? longest;
    parts.push(rest.slice(0, end).trimEnd());
    rest = rest.slice(end);
  }
  return [...parts, rest];
}

/** Writes a text of any length into a block. What doesn't fit stands behind it, in texts without a name. */
export function writeLongText(draft: Draft, work: ElementRef, block: ElementRef, text: string): void {
  const [first = '', ...others] = textParts(text);
  editElement(draft, block, { body: first });
  const added = others.map((body) => {
    const part = addEditorElement(draft, { title: EDITOR_LABELS.text[0], parent: work, isFolder: false });
    editElement(draft, part, { body });
    return part;
  });
  const line = lineBlocksOf(draft.record(work)).map(({ target }) => target);
  const place = line.findIndex((target) => sameElementRef(target, block)) + 1;
  writeLine(draft, work, place > 0 ? line.toSpliced(place, 0, ...added) : [...line, ...added]);
}
