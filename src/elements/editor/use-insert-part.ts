import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { addEditorElement } from '../../model/editor/editor-element';
import { appendToLine, layOutBlock } from '../../model/editor/editor-line';
import type { ElementRef } from '../../model/records/element-ref';
import type { LineBlockLayout } from '../../model/records/element-relation';
import { useLocale } from '../../shell/language/locale';
import { useEditor } from './editor-context';

type PartKind = 'text' | 'free' | 'folder';

export const FREE_PAPER = '#f4f1e8';
const FREE_LAYOUT: LineBlockLayout = { height: 0, gap: 24, free: true, background: FREE_PAPER };

/** Puts a new part at the end of the line, and opens its details. */
export function useInsertPart(work: ElementRef): (kind: PartKind) => void {
  const { change, send } = useEditor();
  const { p } = useLocale();
  return (kind) => {
    const made = change((draft) => {
      const part = addEditorElement(draft, { title: p(EDITOR_LABELS[kind]), parent: work, isFolder: kind !== 'text' });
      appendToLine(draft, work, part);
      if (kind === 'free') layOutBlock(draft, work, part, FREE_LAYOUT);
      return part;
    });
    if (made) send({ type: 'select', ref: made.value, toWrite: true });
  };
}
