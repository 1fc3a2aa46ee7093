import { localizedText } from '../../base/languages';

/** What becomes of the earlier dates of an appointment that repeats. */
export const EARLIER_DATES = {
  willGo: localizedText(
    'Ein anderer Tag oder eine andere Wiederholung entfernt die früheren Male aus dem Kalender.',
    'Another day or repetition removes the earlier times from the calendar.',
    'Un autre jour ou une autre répétition retire les fois précédentes du calendrier.',
    'اختيار يوم آخر أو تكرار آخر يزيل المرات السابقة من التقويم.',
    'Başka bir gün veya tekrar seçmek, önceki tekrarları takvimden kaldırır.',
    'Otro día u otra repetición quita las veces anteriores del calendario.',
  ),
  haveGone: localizedText(
    'Die früheren Male stehen nicht mehr im Kalender.',
    'The earlier times are no longer in the calendar.',
    'Les fois précédentes ne sont plus dans le calendrier.',
    'لم تعد المرات السابقة في التقويم.',
    'Önceki tekrarlar artık takvimde değil.',
    'Las veces anteriores ya no están en el calendario.',
  ),
};
