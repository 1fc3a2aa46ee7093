/*
 * Holds the clock's texts in six languages; localizedText takes them by position, here German,
 * English, French, Arabic, Turkish and Spanish, so a new text has to keep that order.
 */
import { localizedText } from '../../../base/languages';

export const CLOCK_LABELS = {
  clock: localizedText(
    'Uhr und Zeitlinie',
    'Clock and timeline',
    'Horloge et ligne du temps',
    'الساعة والخط الزمني',
    'Saat ve zaman çizgisi',
    'Reloj y línea de tiempo',
  ),
  scheduled: localizedText('Terminiert', 'Scheduled', 'Planifié', 'تمت الجدولة', 'Zamanlandı', 'Programado'),
  failed: localizedText(
    'Termin konnte nicht gespeichert werden.',
    'Could not save the date.',
    'La date n’a pas pu être enregistrée.',
    'تعذّر حفظ الموعد.',
    'Tarih kaydedilemedi.',
    'No se pudo guardar la fecha.',
  ),
};
