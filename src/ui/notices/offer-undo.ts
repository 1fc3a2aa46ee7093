import { textForLocale } from '../../base/languages';
import { WORDS } from '../../content/texts/words';
import { pageLocale } from '../../shell/language/page-locale';
import { closeNotices, type Notice, STEP_NOTICE, showNotice } from './notices';

/**
 * Shows what has happened with a button to undo it. Call it after the change: the next change closes the notice.
 * Returns a function that closes it, for changes that are no part of the project.
 */
export function offerUndo(
  text: string,
  undo: () => void,
  { id, more, otherAction }: Pick<Notice, 'id' | 'more' | 'otherAction'> = {},
): () => void {
  const run = () => {
    undo();
    // The offer has just named the change.
    closeNotices((notice) => notice.id === STEP_NOTICE);
  };
  const action = { label: textForLocale(WORDS.undo, pageLocale()), run };
  return showNotice({ id, text, more, action, otherAction, untilChange: true });
}
