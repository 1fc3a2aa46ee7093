import { localizedText } from '../../../base/languages';
import { mergeTexts } from '../../../base/merge-texts';
import { fillText } from '../../../base/text';
import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { storedTexts } from '../../../model/board/stored-texts';
import { placeInParts, textParts, writeLongText } from '../../../model/editor/continue-text';
import type { ElementRef } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { caretAfter } from '../../../ui/fields/use-text-draft';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { useEditor } from '../editor-context';

const DIVIDED = localizedText(
  'Der lange Text wurde aufgeteilt. Teile: {count}',
  'The long text was divided. Parts: {count}',
  'Le long texte a été divisé. Parties : {count}',
  'قُسّم النص الطويل. عدد الأجزاء: {count}',
  'Uzun metin bölündü. Bölüm sayısı: {count}',
  'El texto largo se ha dividido. Partes: {count}',
);

/**
 * Writes a text that is too long for one block into several, in one step, and opens the one with the caret to go on there.
 * What another window has changed in the text before stays.
 */
export function useLongText(
  work: ElementRef,
  block: ElementRef,
): (text: string, before: string, caret: number) => void {
  const { change, send } = useEditor();
  const { p } = useLocale();
  return (typed, before, caret) => {
    const title = p(EDITOR_LABELS.text);
    const written = change((draft) => {
      const text = mergeTexts(before, storedTexts(draft.find(block)!.node).body, typed);
      const blocks = writeLongText(draft, work, block, { text, title });
      const { part, at } = placeInParts(text, textParts(text), caretAfter(typed, text, caret));
      return { blocks, open: blocks[part], caret: at };
    });
    if (!written) return;
    const { blocks, open, caret: at } = written.value;
    send({ type: 'select', ref: open, toWrite: { caret: at } });
    offerUndo(fillText(p(DIVIDED), { count: blocks.length }), written.step);
  };
}
