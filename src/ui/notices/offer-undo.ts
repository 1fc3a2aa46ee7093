import { textForLocale } from '../../base/languages';
import { WORDS } from '../../content/texts/words';
import { pageLocale } from '../../shell/language/page-locale';
import type { Step } from '../project-access';
import { closeNotices, type Notice, STEP_NOTICE, showNotice } from './notices';

type More = Pick<Notice, 'id' | 'more' | 'otherAction'>;

/**
 * Says what the person has just changed in the project, with a button that takes back this step and no other one. Without
 * a step, or after a further one, it only says the text. Returns a function that closes the notice.
 */
export function offerUndo(text: string, step: Step | undefined, more?: More): () => void {
  if (!step?.isLast()) return showNotice({ text, ...more });
  const undo = () => {
    step.undo();
    // The offer has just named the change.
    closeNotices((notice) => notice.id === STEP_NOTICE);
  };
  return offerWayBack(text, undo, more);
}

/** The same for what is no step of the project, such as the fields of a tool. The next step closes it, too. */
export function offerWayBack(text: string, run: () => void, more?: More): () => void {
  const action = { label: textForLocale(WORDS.undo, pageLocale()), run };
  return showNotice({ text, action, ...more, untilChange: true });
}
