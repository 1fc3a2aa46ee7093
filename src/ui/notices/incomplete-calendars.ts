import { groupBy } from '../../base/group-by';
import { joinWords, localizedText, textForLocale } from '../../base/languages';
import { isolated } from '../../base/text';
import type { PreparedFile } from '../../model/files/prepare-file';
import type { CalendarGap } from '../../model/files/recognition/findings';
import { pageLocale } from '../../shell/language/page-locale';

const GAP_TEXTS = {
  several: localizedText(
    'Eine Datei mit mehreren Terminen trägt keinen davon ein. Exportiere sie einzeln.',
    'A file with several appointments adds none of them. Export them one by one.',
    'Un fichier avec plusieurs rendez-vous n’en ajoute aucun. Exporte-les un par un.',
    'الملف الذي يحتوي على عدة مواعيد لا يضيف أيًّا منها. صدّرها واحدًا تلو الآخر.',
    'Birden çok randevu içeren bir dosyadan hiçbiri eklenmez. Onları tek tek dışa aktar.',
    'De un archivo con varias citas no se añade ninguna. Expórtalas una a una.',
  ),
  cancelled: localizedText(
    'Dieser Termin ist abgesagt. Steht er schon in deinem Kalender, entferne ihn dort.',
    'This appointment is cancelled. If it’s already in your calendar, remove it there.',
    'Ce rendez-vous est annulé. S’il est déjà dans ton calendrier, retire-le.',
    'أُلغي هذا الموعد. إن كان في تقويمك فأزِله منه.',
    'Bu randevu iptal edildi. Takviminde varsa oradan kaldır.',
    'Esta cita está cancelada. Si ya está en tu calendario, quítala.',
  ),
  repeats: localizedText(
    'Dieser Termin wiederholt sich. Eingetragen ist nur der erste.',
    'This appointment repeats. Only the first one was added.',
    'Ce rendez-vous se répète. Seul le premier est ajouté.',
    'هذا الموعد يتكرر. أُضيف الأول فقط.',
    'Bu randevu tekrarlanıyor. Yalnızca ilki eklendi.',
    'Esta cita se repite. Solo se ha añadido la primera.',
  ),
  hour: localizedText(
    'Die Uhrzeit ist in der Datei nicht eindeutig. Trag sie beim Termin ein.',
    'The time in this file isn’t clear. Add it to the appointment.',
    'L’heure n’est pas claire dans le fichier. Ajoute-la au rendez-vous.',
    'الوقت في الملف غير واضح. أضِفه إلى الموعد.',
    'Dosyadaki saat kesin değil. Randevuya ekle.',
    'La hora no está clara en el archivo. Añádela a la cita.',
  ),
} satisfies Record<CalendarGap, unknown>;

export interface IncompleteCalendar {
  name: string;
  gap: CalendarGap;
}

export const incompleteCalendars = (files: readonly PreparedFile[]): IncompleteCalendar[] =>
  files.flatMap(({ asset: { name }, content: { calendarGap: gap } }) => (gap ? { name, gap } : []));

/** Says what is missing of calendars, each reason on a line. Other files beside them make their names necessary. */
export function aboutCalendars(calendars: readonly IncompleteCalendar[], hasOthers: boolean): string | undefined {
  const locale = pageLocale();
  const lines = [...groupBy(calendars, ({ gap }) => gap)].map(([gap, files]) => {
    const names = joinWords(
      files.map(({ name }) => name),
      locale,
    );
    return (hasOthers ? `${isolated(names)}: ` : '') + textForLocale(GAP_TEXTS[gap], locale);
  });
  return lines.join('\n') || undefined;
}
