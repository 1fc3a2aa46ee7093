import { localizedText } from '../../base/languages';
import { ADDRESS_ADVICE } from './sharing/address-advice';
import { WORDS } from './words';

/** What a field needs that keeps its form from being sent. */
export const FIELD_ADVICE = {
  missing: WORDS.missing,
  url: ADDRESS_ADVICE,
  email: localizedText(
    'Eine E-\u2060Mail-Adresse sieht so aus: name@example.org',
    'An e-\u2060mail address looks like this: name@example.org',
    'Une adresse e-\u2060mail ressemble à ceci : name@example.org',
    'يبدو عنوان البريد الإلكتروني هكذا: name@example.org',
    'Bir e-\u2060posta adresi şöyle görünür: name@example.org',
    'Una dirección de correo es así: name@example.org',
  ),
  short: localizedText(
    'Zu kurz. Zeichen mindestens: {limit}',
    'Too short. Characters at least: {limit}',
    'Trop court. Caractères au minimum : {limit}',
    'قصير جدًا. أقل عدد من الأحرف: {limit}',
    'Çok kısa. En az karakter: {limit}',
    'Demasiado corto. Caracteres como mínimo: {limit}',
  ),
  /** For numbers and days. */
  least: localizedText(
    'Möglich ab: {limit}',
    'Possible from: {limit}',
    'Possible à partir de : {limit}',
    'ممكن ابتداءً من: {limit}',
    'En az: {limit}',
    'Posible desde: {limit}',
  ),
  most: localizedText(
    'Möglich bis: {limit}',
    'Possible up to: {limit}',
    'Possible jusqu’à : {limit}',
    'ممكن حتى: {limit}',
    'En çok: {limit}',
    'Posible hasta: {limit}',
  ),
  currency: localizedText(
    'Drei Buchstaben, zum Beispiel EUR',
    'Three letters, such as EUR',
    'Trois lettres, par exemple EUR',
    'ثلاثة أحرف لاتينية، مثل EUR',
    'Üç harf, örneğin EUR',
    'Tres letras, por ejemplo EUR',
  ),
  /** Browsers don't tell which of the two it is. */
  day: localizedText(
    'Hier fehlt etwas, oder diesen Tag gibt es nicht.',
    'Something is missing, or this day doesn’t exist.',
    'Il manque quelque chose, ou ce jour n’existe pas.',
    'ينقص شيء هنا، أو أن هذا اليوم غير موجود.',
    'Burada bir şey eksik ya da böyle bir gün yok.',
    'Falta algo, o ese día no existe.',
  ),
  unfinished: localizedText(
    'Das ist noch nicht vollständig.',
    'This isn’t complete yet.',
    'Ce n’est pas encore complet.',
    'هذا غير مكتمل بعد.',
    'Bu henüz tamamlanmadı.',
    'Esto aún no está completo.',
  ),
};
