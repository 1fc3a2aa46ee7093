import { localizedText } from '../../base/languages';

export const NO_FILES_LABEL = localizedText(
  'Noch keine Dateien',
  'No files yet',
  'Pas encore de fichiers',
  'لا توجد ملفات بعد',
  'Henüz dosya yok',
  'Aún no hay archivos',
);

/** Hints on the empty pages. */
export const UPLOAD_HINTS = {
  documents: localizedText(
    'PDF, Texte und Tabellen, die du hochlädst, liegen dann hier.',
    'PDFs, texts and spreadsheets that you upload will be here.',
    'Les PDF, textes et tableurs que tu téléverses se trouveront ici.',
    'ستجد هنا ملفات PDF والنصوص والجداول التي ترفعها.',
    'Yüklediğin PDF’ler, metinler ve tablolar burada duracak.',
    'Los PDF, textos y hojas de cálculo que subas estarán aquí.',
  ),
  media: localizedText(
    'Fotos, Videos und Aufnahmen, die du hochlädst, liegen dann hier.',
    'Photos, videos and recordings that you upload will be here.',
    'Les photos, vidéos et enregistrements que tu téléverses se trouveront ici.',
    'ستجد هنا الصور ومقاطع الفيديو والتسجيلات التي ترفعها.',
    'Yüklediğin fotoğraflar, videolar ve kayıtlar burada duracak.',
    'Las fotos, vídeos y grabaciones que subas estarán aquí.',
  ),
};

/** The progress of an import. */
export const FILES_DONE_TEXT = localizedText(
  '{done} von {total} Dateien',
  '{done} of {total} files',
  '{done} fichiers sur {total}',
  'الملفات: {done} من {total}',
  '{total} dosyadan {done} tanesi',
  '{done} de {total} archivos',
);

export const LARGEST_FILE_TEXT = localizedText(
  'Eine Datei hat höchstens 20 MB.',
  'A file has at most 20 MB.',
  'Un fichier fait au plus 20 Mo.',
  'حجم الملف 20 ميغابايت على الأكثر.',
  'Bir dosya en fazla 20 MB olur.',
  'Un archivo tiene como máximo 20 MB.',
);

/** Followed by the file's name. */
export const UPLOADED_TEXT = localizedText('Hochgeladen', 'Uploaded', 'Téléversé', 'تم الرفع', 'Yüklendi', 'Subido');
