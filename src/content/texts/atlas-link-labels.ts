import { localizedText } from '../../base/languages';

/** The two ways from the shelf of packages. In a file of their own, since the first screen needs no other label of the atlas. */
export const ATLAS_LINK_LABELS = {
  categories: localizedText('Kategorien', 'Categories', 'Catégories', 'الفئات', 'Kategoriler', 'Categorías'),
  types: localizedText(
    'Elementarten',
    'Element types',
    'Types d’éléments',
    'أنواع العناصر',
    'Öğe türleri',
    'Tipos de elementos',
  ),
};
