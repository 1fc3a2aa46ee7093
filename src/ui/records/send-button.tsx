import { SHARE_DIALOG_TEXTS } from '../../content/texts/sharing/share-dialog-texts';
import { WORDS } from '../../content/texts/words';
import { shownName } from '../../model/edit/naming';
import type { DatedEntry } from '../../model/element/due';
import { wordsToSend } from '../../model/element/text/words-to-send';
import { canShareText, shareText } from '../../shell/files/share-text';
import { useLocale } from '../../shell/language/locale';
import { showNotice } from '../notices/notices';

/** Hands the words of a note or a list to another program, such as messages. Where there is no choice, it copies them. */
export function SendButton({ entry }: { entry: DatedEntry }) {
  const { p, locale } = useLocale();
  const words = wordsToSend(entry, locale);
  if (!words) return null;
  const send = async () => {
    try {
      await shareText(shownName(entry.node, entry.board, locale), words);
      if (!canShareText()) showNotice({ text: p(SHARE_DIALOG_TEXTS.copied) });
    } catch (failure) {
      // The person has changed their mind.
      if ((failure as Error).name !== 'AbortError') showNotice({ text: p(WORDS.failed) });
    }
  };
  return (
    <button type="button" className="k-button quiet" onClick={() => void send()}>
      {p(WORDS.share)}
    </button>
  );
}
