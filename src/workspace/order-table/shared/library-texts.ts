import { type LocalizedText, localizedText } from '../../../base/languages';
import { INTAKE_NAMES } from '../../../content/texts/words';
import type { LibraryMaterial } from '../../../content/vocabulary/element-vocabulary';
import { ORDER_TABLE_LABELS } from './table-texts';

/** The drawers of the library. */
export const MATERIAL_LABELS: Readonly<Record<LibraryMaterial, LocalizedText>> = INTAKE_NAMES;

/** System icons of the drawers. */
export const MATERIAL_ICONS: Readonly<Record<LibraryMaterial, string>> = {
  documents: 'document',
  media: 'media',
  sources: 'source',
};

export const LIBRARY_LABELS = {
  library: localizedText('Meine Dateien', 'My files', 'Mes fichiers', 'ملفاتي', 'Dosyalarım', 'Mis archivos'),
  upload: localizedText(
    'Datei hochladen',
    'Upload file',
    'Téléverser un fichier',
    'رفع ملف',
    'Dosya yükle',
    'Subir archivo',
  ),
  add: localizedText(
    'Auf den Tisch legen',
    'Place on the table',
    'Poser sur la table',
    'ضعه على الطاولة',
    'Masaya koy',
    'Poner en la mesa',
  ),
  back: ORDER_TABLE_LABELS.back,
  url: localizedText(
    'Quellenlink speichern',
    'Save source link',
    'Enregistrer le lien',
    'احفظ رابط المصدر',
    'Kaynak bağlantısını kaydet',
    'Guardar el enlace',
  ),
  details: localizedText(
    'Quellendetails',
    'Source details',
    'Détails des sources',
    'تفاصيل المصادر',
    'Kaynak ayrıntıları',
    'Detalles de las fuentes',
  ),
  invalid: localizedText(
    'Quellenlink prüfen',
    'Check source link',
    'Vérifie le lien',
    'تحقق من رابط المصدر',
    'Kaynak bağlantısını kontrol et',
    'Revisa el enlace',
  ),
} as const;

/** Shown in empty drawers. */
export const EMPTY_LIBRARY_TEXTS: Readonly<Record<LibraryMaterial, LocalizedText>> = {
  documents: localizedText(
    'Lade ein PDF, einen Text oder eine Tabelle hoch, dann liegt es hier.',
    'Upload a PDF, a text or a spreadsheet and you’ll find it here.',
    'Téléverse un PDF, un texte ou un tableur, et tu le trouveras ici.',
    'ارفع ملف PDF أو نصًا أو جدولًا، وستجده هنا.',
    'Bir PDF, metin veya tablo yükle; burada duracak.',
    'Sube un PDF, un texto o una hoja de cálculo y lo tendrás aquí.',
  ),
  media: localizedText(
    'Lade Fotos, Videos oder Aufnahmen hoch, dann liegen sie hier.',
    'Upload photos, videos or recordings and you’ll find them here.',
    'Téléverse des photos, des vidéos ou des enregistrements, et tu les trouveras ici.',
    'ارفع صورًا أو مقاطع فيديو أو تسجيلات، وستجدها هنا.',
    'Fotoğraf, video veya kayıt yükle; burada duracaklar.',
    'Sube fotos, vídeos o grabaciones y los tendrás aquí.',
  ),
  sources: localizedText(
    'Füge oben die Adresse einer Website ein, dann steht sie hier.',
    'Paste the address of a website above and you’ll find it here.',
    'Colle ci-dessus l’adresse d’un site web, et tu la trouveras ici.',
    'ألصق عنوان موقع ويب في الأعلى، وستجده هنا.',
    'Yukarıya bir web sitesinin adresini yapıştır; burada duracak.',
    'Pega arriba la dirección de una página web y la tendrás aquí.',
  ),
};

export const OVERVIEW_LABEL = localizedText('Überblick', 'Overview', 'Aperçu', 'نظرة عامة', 'Genel bakış', 'Resumen');
