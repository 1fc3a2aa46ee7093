import { localizedText } from '../../base/languages';

/** Words around an element that is shown by itself. */
export const PERSONAL_READER_LABELS = {
  back: localizedText('Zurück', 'Back', 'Retour', 'رجوع', 'Geri', 'Volver'),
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
  open: localizedText(
    'Original öffnen',
    'Open original',
    'Ouvrir l’original',
    'فتح الأصل',
    'Aslını aç',
    'Abrir el original',
  ),
};
