import { textForLocale } from '../../base/languages';
import { WORDS } from '../../content/texts/words';
import { pageLocale } from '../../shell/language/page-locale';
import { madeStep, type OwnStep } from './made-step';
import { closeNotices, type Notice, STEP_NOTICE, showNotice } from './notices';

type More = Pick<Notice, 'id' | 'more' | 'otherAction'>;

/**
 * Says what the person has just changed in the project, with a button that takes back this step and no other one. Without
 * such a step it only says the text. Who can't call it right after the change asks for the step then, see `madeStep`.
 * Returns a function that closes the notice.
 */
export function offerUndo(
  text: string,
  undo: () => void,
  { step = madeStep(), ...more }: More & { step?: OwnStep } = {},
): () => void {
  if (!step()) return showNotice({ text, ...more });
  const run = () => {
    if (!step()) return;
    undo();
    // The offer has just named the change.
    closeNotices((notice) => notice.id === STEP_NOTICE);
  };
  return offerWayBack(text, run, more);
}

/** The same for what is no step of the project, such as the fields of a tool. The next step closes it, too. */
export function offerWayBack(text: string, run: () => void, more?: More): () => void {
  const action = { label: textForLocale(WORDS.undo, pageLocale()), run };
  return showNotice({ text, action, ...more, untilChange: true });
}
