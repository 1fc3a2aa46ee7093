import { localizedText } from '../../base/languages';
import { WORDS } from '../../content/texts/words';

export const PDF_TEXTS = {
  page: WORDS.page,
  original: WORDS.openOriginal,
  mark: WORDS.mark,
  text: localizedText('Seitentext', 'Page text', 'Texte de la page', 'نص الصفحة', 'Sayfa metni', 'Texto de la página'),
  find: localizedText(
    'Im Dokument suchen',
    'Find in document',
    'Chercher dans le document',
    'ابحث في المستند',
    'Belgede ara',
    'Buscar en el documento',
  ),
  failed: localizedText(
    'Die Vorschau ist nicht verfügbar. Das Original bleibt erreichbar.',
    'Preview is unavailable. The original is still accessible.',
    'L’aperçu n’est pas disponible. L’original reste accessible.',
    'المعاينة غير متاحة. وما زال الأصل متاحًا.',
    'Önizleme yok. Özgün belgeye hâlâ ulaşılabilir.',
    'La vista previa no está disponible. El original sigue accesible.',
  ),
  notFound: localizedText('Nicht gefunden', 'Not found', 'Introuvable', 'لم يُعثر عليه', 'Bulunamadı', 'No encontrado'),
  pageFailed: localizedText(
    'Diese Seite lässt sich nicht zeigen.',
    'This page can’t be shown.',
    'Cette page ne peut pas être affichée.',
    'لا يمكن عرض هذه الصفحة.',
    'Bu sayfa gösterilemiyor.',
    'Esta página no se puede mostrar.',
  ),
};
