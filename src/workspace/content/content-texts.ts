import { localizedText } from '../../base/languages';

export const SAVE_FILE_LABEL = localizedText(
  'Datei sichern',
  'Save file',
  'Enregistrer le fichier',
  'حفظ الملف',
  'Dosyayı kaydet',
  'Guardar archivo',
);

/** An arrow follows it. */
export const OPEN_PAGE_LABEL = localizedText('Öffnen', 'Open', 'Ouvrir', 'فتح', 'Aç', 'Abrir');
