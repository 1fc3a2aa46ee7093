import { localizedText, textForLocale } from '../../base/languages';
import { fillText } from '../../base/text';
import { WORDS } from '../../content/texts/words';
import { pageLocale } from '../../shell/language/page-locale';
import { showNotice } from './notices';

const CUT = localizedText(
  'Der Text ist zu lang für dieses Feld.',
  'The text is too long for this field.',
  'Le texte est trop long pour ce champ.',
  'النص أطول مما يتسع له هذا الحقل.',
  'Metin bu alan için çok uzun.',
  'El texto es demasiado largo para este campo.',
);

const MISSING = localizedText(
  'Zeichen, die am Ende fehlen: {count}. Füge sie an einer anderen Stelle ein.',
  'Characters missing at the end: {count}. Paste them in another place.',
  'Caractères manquants à la fin : {count}. Colle-les à un autre endroit.',
  'عدد الأحرف الناقصة في النهاية: {count}. ألصقها في مكان آخر.',
  'Sonda eksik kalan karakter: {count}. Onları başka bir yere yapıştır.',
  'Caracteres que faltan al final: {count}. Pégalos en otro sitio.',
);

const NO_MORE = localizedText(
  'Was du jetzt noch tippst, kommt nicht an.',
  'What you type now doesn’t arrive.',
  'Ce que tu tapes maintenant n’est pas pris en compte.',
  'ما تكتبه الآن لا يُضاف.',
  'Şimdi yazdıkların eklenmiyor.',
  'Lo que escribas ahora no se añade.',
);

/** Whoever types may look elsewhere, so this stays as well. */
export const tellFullField = (): void => tell(textForLocale(NO_MORE, pageLocale()));

/** Stays until it is closed, since whoever pastes a long text looks at the text. */
export function tellCutText(missing: number): void {
  const locale = pageLocale();
  tell(fillText(textForLocale(MISSING, locale), { count: missing.toLocaleString(locale) }));
}

function tell(more: string): void {
  const locale = pageLocale();
  showNotice({
    id: 'korvo:cut-text',
    text: textForLocale(CUT, locale),
    more,
    action: { label: textForLocale(WORDS.close, locale), run() {} },
    waits: true,
  });
}
