import { localizedText } from '../../base/languages';

export const SHEET_TEXTS = {
  sheet: localizedText(
    'Tabellenblatt',
    'Worksheet',
    'Feuille de calcul',
    'ورقة العمل',
    'Çalışma sayfası',
    'Hoja de cálculo',
  ),
  more: localizedText('Weitere Zeilen', 'More rows', 'Plus de lignes', 'صفوف أخرى', 'Daha fazla satır', 'Más filas'),
  failed: localizedText(
    'Die Tabellenvorschau ist für diese Datei nicht verfügbar.',
    'No spreadsheet preview is available for this file.',
    'L’aperçu du tableau n’est pas disponible pour ce fichier.',
    'معاينة الجدول غير متاحة لهذا الملف.',
    'Bu dosya için tablo önizlemesi kullanılamıyor.',
    'La vista previa de la tabla no está disponible para este archivo.',
  ),
  save: localizedText(
    'Originaldatei speichern',
    'Save original file',
    'Enregistrer le fichier original',
    'احفظ الملف الأصلي',
    'Özgün dosyayı kaydet',
    'Guardar el archivo original',
  ),
  notSaved: localizedText(
    'Datei wurde nicht gespeichert.',
    'File was not saved.',
    'Le fichier n’a pas été enregistré.',
    'لم يُحفظ الملف.',
    'Dosya kaydedilmedi.',
    'El archivo no se ha guardado.',
  ),
};
