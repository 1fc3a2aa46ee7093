import { localizedText } from '../../base/languages';

export const PDF_TEXTS = {
  page: localizedText('Seite', 'Page', 'Page', 'صفحة', 'Sayfa', 'Página'),
  find: localizedText(
    'Im Dokument suchen',
    'Find in document',
    'Rechercher dans le document',
    'ابحث في المستند',
    'Belgede ara',
    'Buscar en el documento',
  ),
  notFound: localizedText('Nicht gefunden', 'Not found', 'Introuvable', 'لم يُعثر عليه', 'Bulunamadı', 'No encontrado'),
  text: localizedText('Seitentext', 'Page text', 'Texte de la page', 'نص الصفحة', 'Sayfa metni', 'Texto de la página'),
  original: localizedText(
    'Original öffnen',
    'Open original',
    'Ouvrir l’original',
    'افتح الأصل',
    'Özgün belgeyi aç',
    'Abrir el original',
  ),
  failed: localizedText(
    'Die Vorschau ist nicht verfügbar. Das Original bleibt erreichbar.',
    'Preview is unavailable. The original is still accessible.',
    'L’aperçu n’est pas disponible. L’original reste accessible.',
    'المعاينة غير متاحة. يبقى الأصل متاحًا.',
    'Önizleme kullanılamıyor. Özgün belgeye hâlâ ulaşabilirsin.',
    'La vista previa no está disponible. El original sigue accesible.',
  ),
  pageFailed: localizedText(
    'Diese Seite lässt sich nicht zeigen.',
    'This page can’t be shown.',
    'Cette page ne peut pas être affichée.',
    'لا يمكن عرض هذه الصفحة.',
    'Bu sayfa gösterilemiyor.',
    'Esta página no se puede mostrar.',
  ),
};
