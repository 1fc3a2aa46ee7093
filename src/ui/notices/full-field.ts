import { type LocalizedText, localizedText, textForLocale } from '../../base/languages';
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

const FULL = localizedText(
  'Das Feld ist voll.',
  'The field is full.',
  'Le champ est plein.',
  'امتلأ الحقل.',
  'Alan doldu.',
  'El campo está lleno.',
);

const LOST = localizedText(
  'Was du zuletzt getippt hast, fehlt. Schreib an einer anderen Stelle weiter.',
  'What you typed last is missing. Go on writing in another place.',
  'Ce que tu as tapé en dernier manque. Continue à écrire à un autre endroit.',
  'آخر ما كتبته ناقص. تابع الكتابة في مكان آخر.',
  'Son yazdıkların eksik. Yazmaya başka bir yerde devam et.',
  'Falta lo último que has escrito. Sigue escribiendo en otro sitio.',
);

const NEAR_END = localizedText(
  'Das Feld ist bald voll. Freie Zeichen: {count}',
  'The field is almost full. Characters left: {count}',
  'Le champ est presque plein. Caractères restants : {count}',
  'أوشك الحقل على الامتلاء. الأحرف المتبقية: {count}',
  'Alan neredeyse doldu. Kalan karakter: {count}',
  'El campo está casi lleno. Caracteres restantes: {count}',
);

const ID = 'korvo:full-field';

const withCount = (text: LocalizedText, count: number): string => {
  const locale = pageLocale();
  return fillText(textForLocale(text, locale), { count: count.toLocaleString(locale) });
};

export const tellNearEnd = (room: number): unknown => showNotice({ id: ID, text: withCount(NEAR_END, room) });

export const tellFull = (): void => tellLoss(FULL, textForLocale(LOST, pageLocale()));

export const tellCut = (missing: number): void => tellLoss(CUT, withCount(MISSING, missing));

/** Stays until it is closed, since whoever writes or pastes looks at the text, or at the keys. */
function tellLoss(text: LocalizedText, more: string): void {
  const locale = pageLocale();
  showNotice({
    id: ID,
    text: textForLocale(text, locale),
    more,
    action: { label: textForLocale(WORDS.close, locale), run() {} },
    waits: true,
  });
}
