import { localizedText, textForLocale } from '../../base/languages';
import { cutText } from '../../base/text';
import { WORDS } from '../../content/texts/words';
import { pageLocale } from '../../shell/language/page-locale';
import { closeNotices, showNotice } from '../notices/notices';
import { pageHistory } from '../overlay/history';
import { keptTexts } from './use-kept-form';

export const DISCARDED = localizedText('Verworfen', 'Discarded', 'Abandonné', 'أُلغي', 'Vazgeçildi', 'Descartado');
const NOTICE_ID = 'korvo:typed';

/** Fewer letters are quickly typed again. */
const FEW = 30;
/** So many of them say which text it was. */
const BEGINNING = 20;

export interface TypedAgain {
  /** The name under which the form keeps its texts, or the texts themselves where `open` fills them in. */
  form: string | readonly string[];
  /** Opens the form again. */
  open(): void;
}

/** Offers what is given up with a form: "Rückgängig" brings it back. To be called before the form forgets its text. */
export function offerTyped({ form, open }: TypedAgain): void {
  const { texts, keepAgain } = typeof form === 'string' ? keptTexts(form) : { texts: form, keepAgain() {} };
  const [longest = ''] = texts.map((text) => text.trim()).sort((one, other) => other.length - one.length);
  if (longest.length < FEW) return;
  const locale = pageLocale();
  const [line = ''] = longest.split('\n');
  const beginning = line.length > BEGINNING ? cutText(line, BEGINNING).replace(/\s+\S*$/, '') : line;
  const run = () => {
    keepAgain();
    open();
  };
  showNotice({
    id: NOTICE_ID,
    text: `${textForLocale(DISCARDED, locale)} · ${beginning}${beginning === longest ? '' : '…'}`,
    action: { label: textForLocale(WORDS.undo, locale), run },
  });
  // On another page there is nothing in which the form could open.
  const { url } = pageHistory.current();
  const stop = pageHistory.subscribe(() => {
    if (pageHistory.current().url === url) return;
    stop();
    closeNotices(({ id }) => id === NOTICE_ID);
  });
}
