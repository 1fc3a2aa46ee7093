import { localizedText } from '../../base/languages';
import { WORDS } from '../../content/texts/words';

/** Words around an element that is shown by itself. */
export const PERSONAL_READER_LABELS = {
  back: WORDS.back,
  previous: localizedText(
    'Vorheriges Element',
    'Previous element',
    'Élément précédent',
    'العنصر السابق',
    'Önceki öğe',
    'Elemento anterior',
  ),
  next: localizedText(
    'Nächstes Element',
    'Next element',
    'Élément suivant',
    'العنصر التالي',
    'Sonraki öğe',
    'Elemento siguiente',
  ),
};
