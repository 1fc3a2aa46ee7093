import { type LocalizedText, languageOf, textForLocale } from '../../base/languages';
import { pageLocale } from '../../shell/language/page-locale';
import { closeNotices, type NoticeAction, showNotice } from '../../ui/notices/notices';

const NOTICE_ID = 'main-map';

/** Shows a notice. The map shows the result of what was done, so only a button takes time. */
export function say(text: LocalizedText, action?: NoticeAction): void {
  const lang = languageOf(text);
  showNotice({ id: NOTICE_ID, text: textForLocale(text, pageLocale()), lang, action, isBrief: !action });
}

/** The same for a sentence that something is stored, when it is. If that fails, the studio says so. */
export const sayWhenStored =
  (text: LocalizedText) =>
  (stored: Promise<void>): void =>
    void stored.then(
      () => say(text),
      () => {},
    );

export const hush = (): void => closeNotices(({ id }) => id === NOTICE_ID);
