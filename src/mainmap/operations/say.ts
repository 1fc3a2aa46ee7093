import { type LocalizedText, languageOf, textForLocale } from '../../base/languages';
import { pageLocale } from '../../shell/language/page-locale';
import { closeNotices, NOTICE_TIME, type NoticeAction, showNotice } from '../../ui/notices/notices';

/** Shorter than elsewhere, since the result is visible on the map. In milliseconds. */
const MAP_NOTICE_TIME = 2800;
const NOTICE_ID = 'main-map';

/** Shows a short notice. With an action it stays as long as others do. */
export function say(text: LocalizedText, action?: NoticeAction): void {
  const lang = languageOf(text);
  const stays = action ? NOTICE_TIME : MAP_NOTICE_TIME;
  showNotice({ id: NOTICE_ID, text: textForLocale(text, pageLocale()), lang, stays, action });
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
