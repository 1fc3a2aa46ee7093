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
