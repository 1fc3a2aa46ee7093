import { textForLocale } from '../../base/languages';
import { UNDO_LABELS } from '../../content/texts/undo-labels';
import { pageLocale } from '../../shell/language/page-locale';
import { NOTICE_TIME, showNotice } from './notices';

/**
 * Shows what has happened with a button to undo it. Call it after the change: the next change closes the notice.
 * Returns a function that closes it, for changes that are no part of the project.
 */
export function offerUndo(text: string, undo: () => void, id?: string): () => void {
  const action = { label: textForLocale(UNDO_LABELS.undo, pageLocale()), run: undo };
  return showNotice({ id, text, action, untilChange: true, stays: NOTICE_TIME });
}
