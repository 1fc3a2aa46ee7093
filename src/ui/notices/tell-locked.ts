import { textForLocale } from '../../base/languages';
import { ModelError } from '../../base/refuse';
import { WORDS } from '../../content/texts/words';
import { pageLocale } from '../../shell/language/page-locale';
import { showRefusal } from './refusal';

/** Says that a locked element stays as it is, beside the button that unlocks it. */
export const tellLocked = (unlock: () => void): Promise<void> =>
  showRefusal(new ModelError('locked'), undefined, { label: textForLocale(WORDS.unlock, pageLocale()), run: unlock });
