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

/** For people who bring their project to another device, where this is the first button that takes files. */
export const WHOLE_PROJECT_TEXT = localizedText(
  'Ein ganzes Projekt öffnest du unter „Ebenen“, „Projekte“, „Importieren“.',
  'You open a whole project under “Levels”, “Projects”, “Import”.',
  'Un projet entier s’ouvre sous « Niveaux », « Projets », « Importer ».',
  'يُفتح المشروع الكامل من «المستويات» ثم «المشاريع» ثم «استيراد».',
  'Bütün bir projeyi “Katmanlar”, “Projeler”, “İçe aktar” ile açarsın.',
  'Un proyecto completo se abre en «Niveles», «Proyectos», «Importar».',
);
