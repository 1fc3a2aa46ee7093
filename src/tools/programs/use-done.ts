import type { LocalizedText } from '../../base/languages';
import { fillText } from '../../base/text';
import { UNDO_LABELS } from '../../content/texts/undo-labels';
import { useLocale } from '../../shell/language/locale';
import { NOTICE_TIME, showNotice } from '../../ui/notices/notices';
import type { ProjectAccessWithUndo } from '../../ui/tiles-view-props';

/** Shows what was changed in a program, with a button to undo it. Returns a function that closes the notice. */
export function useDone({ onUndo }: ProjectAccessWithUndo) {
  const { p } = useLocale();
  return (text: LocalizedText, name: string) =>
    showNotice({
      text: fillText(p(text), { name }),
      action: { label: p(UNDO_LABELS.undo), run: onUndo },
      stays: NOTICE_TIME,
      untilChange: true,
    });
}
