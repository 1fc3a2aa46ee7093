import { joinWords, localizedText, textForLocale } from '../../base/languages';
import { isolated } from '../../base/text';
import type { PreparedFile } from '../../model/files/prepare-file';
import { pageLocale } from '../../shell/language/page-locale';
import { showNotice } from './notices';

const SEVERAL_EVENTS_TEXT = localizedText(
  'Eine Datei mit mehreren Terminen trägt keinen davon ein. Exportiere sie einzeln.',
  'A file with several appointments adds none of them. Export them one by one.',
  'Un fichier avec plusieurs rendez-vous n’en ajoute aucun. Exporte-les un par un.',
  'الملف الذي يحتوي على عدة مواعيد لا يضيف أيًّا منها. صدّرها واحدًا تلو الآخر.',
  'Birden çok randevu içeren bir dosyadan hiçbiri eklenmez. Onları tek tek dışa aktar.',
  'De un archivo con varias citas no se añade ninguna. Expórtalas una a una.',
);

/** Says why calendars with several events have added no appointment. Other files beside them make their names necessary. */
export function aboutUnreadCalendars(names: readonly string[], hasOthers: boolean): string | undefined {
  if (names.length === 0) return undefined;
  const named = hasOthers ? `${isolated(joinWords(names, pageLocale()))}: ` : '';
  return named + textForLocale(SEVERAL_EVENTS_TEXT, pageLocale());
}

/** The same as a notice, for files that have just become elements. */
export function tellUnreadCalendars(files: readonly PreparedFile[]): void {
  const unread = files.filter(({ content }) => content.hasSeveralEvents);
  const text = aboutUnreadCalendars(
    unread.map(({ asset }) => asset.name),
    files.length > 1,
  );
  if (text) showNotice({ text });
}
