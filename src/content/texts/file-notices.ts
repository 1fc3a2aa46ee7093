import { type LocalizedText, localizedText } from '../../base/languages';

/** Why a file wasn't written or taken in. */
export const FILE_NOTICES = {
  exportTooLarge: localizedText(
    'Das ist zu groß für eine Datei. Entferne große Medien und versuche es noch einmal.',
    'This is too large for one file. Remove some large media and try again.',
    'C’est trop volumineux pour un fichier. Retire de gros médias et réessaie.',
    'هذا أكبر من أن يتّسع له ملف. أزل بعض الوسائط الكبيرة وحاول مرة أخرى.',
    'Bu, tek bir dosya için çok büyük. Büyük medyaları kaldırıp yeniden dene.',
    'Es demasiado grande para un archivo. Quita algunos medios grandes e inténtalo de nuevo.',
  ),
  filesRefused: localizedText(
    'Nicht aufgenommen: {names}.',
    'Not taken in: {names}.',
    'Pas ajouté : {names}.',
    'لم يُضَف: {names}.',
    'Eklenmedi: {names}.',
    'Sin añadir: {names}.',
  ),
  importTooLarge: localizedText(
    'Diese Datei ist zu groß. Projektdateien haben höchstens 75 MB.',
    'This file is too large. Project files can be 75 MB at most.',
    'Ce fichier est trop volumineux. Un fichier de projet fait au plus 75 Mo.',
    'هذا الملف كبير جدًا. حجم ملفات المشاريع 75 ميغابايت على الأكثر.',
    'Bu dosya çok büyük. Proje dosyaları en fazla 75 MB olabilir.',
    'Este archivo es demasiado grande. Los archivos de proyecto pueden ocupar como máximo 75 MB.',
  ),
  invalid: localizedText(
    'In dieser Datei ist kein Projekt, oder sie ist beschädigt. Projektdateien enden auf „.ruv.json“.',
    'There is no project in this file, or it is damaged. Project files end in “.ruv.json”.',
    'Ce fichier ne contient pas de projet, ou il est endommagé. Les fichiers de projet se terminent par « .ruv.json ».',
    'لا يوجد مشروع في هذا الملف، أو أنه تالف. تنتهي ملفات المشاريع بـ «.ruv.json».',
    'Bu dosyada proje yok ya da dosya bozuk. Proje dosyaları “.ruv.json” ile biter.',
    'En este archivo no hay ningún proyecto, o está dañado. Los archivos de proyecto terminan en «.ruv.json».',
  ),
  pictureOnly: localizedText(
    'Hierher gehört ein Bild. JPEG, PNG, WebP, GIF und AVIF gehen.',
    'This is a place for an image. JPEG, PNG, WebP, GIF and AVIF work.',
    'Ici, il faut une image. JPEG, PNG, WebP, GIF et AVIF conviennent.',
    'هذا مكان لصورة. تصلح JPEG وPNG وWebP وGIF وAVIF.',
    'Buraya bir resim gelir. JPEG, PNG, WebP, GIF ve AVIF kullanılabilir.',
    'Aquí va una imagen. Sirven JPEG, PNG, WebP, GIF y AVIF.',
  ),
  ruvLimit: localizedText(
    'Diese Ordnung passt nicht in eine einzelne Datei. Exportiere das ganze Projekt.',
    'This order doesn’t fit into a file of its own. Export the whole project.',
    'Cet ordre ne tient pas dans un seul fichier. Exporte le projet entier.',
    'هذا الترتيب لا يتّسع له ملف واحد. صدّر المشروع كاملًا.',
    'Bu düzen tek bir dosyaya sığmıyor. Bütün projeyi dışa aktar.',
    'Este orden no cabe en un solo archivo. Exporta el proyecto completo.',
  ),
} satisfies Record<string, LocalizedText>;

/** Followed by the file's name. */
export const UPLOADED_TEXT = localizedText('Hochgeladen', 'Uploaded', 'Téléversé', 'تم الرفع', 'Yüklendi', 'Subido');

export const FILE_IMPORT_FAILED_TEXT = localizedText(
  'Datei konnte nicht importiert werden.',
  'Could not import file.',
  'Importation du fichier impossible.',
  'تعذر استيراد الملف.',
  'Dosya içe aktarılamadı.',
  'No se pudo importar el archivo.',
);
