import { type LocalizedText, localizedText } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { REFUSAL_TEXTS } from '../../content/texts/refusal-texts';

/** Messages for packages that can't be exported or installed, by error code. */
const PACKAGE_REFUSAL_TEXTS: Readonly<Record<string, LocalizedText>> = {
  'element-body': localizedText(
    'Ein Text hat mehr als 10.000 Zeichen. Er muss vorher geteilt werden.',
    'A text has more than 10,000 characters. It has to be split first.',
    'Un texte dépasse 10 000 caractères. Il faut d’abord le diviser.',
    'يتجاوز أحد النصوص 10,000 حرف. يجب تقسيمه أولًا.',
    'Bir metin 10.000 karakterden uzun. Önce bölünmesi gerekir.',
    'Un texto tiene más de 10.000 caracteres. Primero hay que dividirlo.',
  ),
  // The work itself is one of the 200 items that a package holds.
  'package-parts': localizedText(
    'Ein Werk mit mehr als 199 Teilen passt nicht in ein Paket. Teile es auf.',
    'A work with more than 199 parts doesn’t fit into a package. Split it.',
    'Une œuvre de plus de 199 parties ne tient pas dans un paquet. Divise-la.',
    'العمل الذي يزيد على 199 جزءًا لا تتسع له الحزمة. قسّمه.',
    '199’dan fazla bölümü olan bir eser pakete sığmaz. Onu böl.',
    'Una obra con más de 199 partes no cabe en un paquete. Divídela.',
  ),
  'package-folder': localizedText(
    'Etwas liegt unter einem Element, das kein Ordner ist. Ordne es zuerst einem Ordner zu.',
    'Something is filed under an element that isn’t a folder. File it under a folder first.',
    'Quelque chose se trouve sous un élément qui n’est pas un dossier. Range-le d’abord dans un dossier.',
    'يوجد شيء تحت عنصر ليس مجلدًا. صنّفه أولًا في مجلد.',
    'Klasör olmayan bir öğenin altında bir şey var. Önce onu bir klasöre yerleştir.',
    'Hay algo debajo de un elemento que no es una carpeta. Ponlo primero en una carpeta.',
  ),
  'editor-package': localizedText(
    'Diese Datei ist kein Paket. Pakete enden auf „.korvo.json“.',
    'This file isn’t a package. Package names end in “.korvo.json”.',
    'Ce fichier n’est pas un paquet. Le nom d’un paquet finit par « .korvo.json ».',
    'هذا الملف ليس حزمة. ينتهي اسم الحزمة بـ «.korvo.json».',
    'Bu dosya bir paket değil. Paketlerin adı “.korvo.json” ile biter.',
    'Este archivo no es un paquete. El nombre de un paquete termina en «.korvo.json».',
  ),
  'editor-size': localizedText(
    'Das Paket ist zu groß. Es darf höchstens 65 MB an Dateien enthalten.',
    'The package is too large. It may hold 65 MB of files at most.',
    'Le paquet est trop volumineux. Il peut contenir au plus 65 Mo de fichiers.',
    'الحزمة كبيرة جدًا. يمكن أن تحتوي على 65 ميغابايت من الملفات كحد أقصى.',
    'Paket çok büyük. En fazla 65 MB dosya içerebilir.',
    'El paquete es demasiado grande. Puede contener como máximo 65 MB de archivos.',
  ),
};

/** What helps after a refusal, by error code. */
export const refusalAdvice = (code: string): LocalizedText | undefined =>
  ownValue(PACKAGE_REFUSAL_TEXTS, code) ?? ownValue(REFUSAL_TEXTS, code);
