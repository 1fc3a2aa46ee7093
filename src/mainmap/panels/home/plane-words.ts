import { localizedText } from '../../../base/languages';
import { WORDS } from '../../../content/texts/words';

export const ARRANGE = localizedText('Gestalten', 'Arrange', 'Personnaliser', 'تصميم', 'Tasarla', 'Diseñar');
/** The same in full. It contains the short word in every language. */
export const ARRANGE_PAGES = localizedText(
  'Seiten gestalten',
  'Arrange pages',
  'Personnaliser les pages',
  'تصميم الصفحات',
  'Sayfaları tasarla',
  'Diseñar las páginas',
);

/** The two planes of the map, as the person works on them. */
export const COLLECT = WORDS.collect;
export const ORGANIZE = localizedText('Ordnen', 'Organize', 'Organiser', 'ترتيب', 'Düzenle', 'Ordenar');
