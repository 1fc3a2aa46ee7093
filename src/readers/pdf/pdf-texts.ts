import { localizedText } from '../../base/languages';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';

const { page, find, text, original, pdfError: failed } = SEARCH_PANEL_TEXTS;

export const PDF_TEXTS = {
  ...{ page, find, text, original, failed },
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
