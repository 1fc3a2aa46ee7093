import { localizedText } from '../../../base/languages';

export const YOUR_ELEMENT_LABEL = localizedText(
  'Dein Element',
  'Your element',
  'Ton élément',
  'عنصرك',
  'Öğen',
  'Tu elemento',
);

/** At every way to an account, so that nobody takes one for necessary. */
export const ACCOUNT_NOTE = localizedText(
  'Ein Konto brauchst du nur, um zu veröffentlichen, anderen zu schreiben und Lines zu sammeln.',
  'You only need an account to publish, to write to others and to collect Lines.',
  'Il ne te faut un compte que pour publier, écrire à d’autres et collecter des Lines.',
  'لا تحتاج إلى حساب إلا للنشر ومراسلة الآخرين وجمع الخطوط.',
  'Hesap yalnızca yayımlamak, başkalarına yazmak ve Line toplamak için gerekir.',
  'Solo necesitas una cuenta para publicar, escribir a otros y reunir Lines.',
);
