import { localizedText } from '../../base/languages';

export const NO_FILES_LABEL = localizedText(
  'Noch keine Dateien',
  'No files yet',
  'Pas encore de fichiers',
  'لا توجد ملفات بعد',
  'Henüz dosya yok',
  'Aún no hay archivos',
);

/** The progress of an import. */
export const FILES_DONE_TEXT = localizedText(
  '{done} von {total} Dateien',
  '{done} of {total} files',
  '{done} fichiers sur {total}',
  'الملفات: {done} من {total}',
  '{total} dosyadan {done} tanesi',
  '{done} de {total} archivos',
);

/** Calendar files. */
export const SEVERAL_EVENTS_TEXT = localizedText(
  'Eine Datei mit mehreren Terminen trägt keinen davon ein. Exportiere sie einzeln.',
  'A file with several appointments adds none of them. Export them one by one.',
  'Un fichier avec plusieurs rendez-vous n’en ajoute aucun. Exporte-les un par un.',
  'الملف الذي يحتوي على عدة مواعيد لا يضيف أيًّا منها. صدّرها واحدًا تلو الآخر.',
  'Birden çok randevu içeren bir dosyadan hiçbiri eklenmez. Onları tek tek dışa aktar.',
  'De un archivo con varias citas no se añade ninguna. Expórtalas una a una.',
);
