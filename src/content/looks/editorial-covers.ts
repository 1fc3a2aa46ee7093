/*
 * Lists eight cover pictures with their titles in six languages. A small helper derives the path
 * of the picture from the slug, so an entry needs just a slug and a title.
 */
import { type LocalizedText, localizedText } from '../../base/languages';

export interface EditorialCover {
  /**
   * Doubles as the file name: 'natur' leads to '/plexa/assets/editorial/natur.jpg'. A new slug
   * therefore needs a JPEG of that name.
   */
  slug: string;
  /** A path of the app. */
  image: string;
  /**
   * Needn't translate the slug: 'mikroskop' is titled 'Forschung', 'mobilitaet' 'Unterwegs'.
   */
  title: LocalizedText;
}

const cover = (slug: string, title: LocalizedText): EditorialCover => ({
  slug,
  image: `/plexa/assets/editorial/${slug}.jpg`,
  title,
});

/** Illustrations that any element can have as its cover. */
export const EDITORIAL_COVERS: readonly EditorialCover[] = [
  cover('natur', localizedText('Natur', 'Nature', 'Nature', 'الطبيعة', 'Doğa', 'Naturaleza')),
  cover('buch', localizedText('Buch', 'Book', 'Livre', 'كتاب', 'Kitap', 'Libro')),
  cover('handwerk', localizedText('Handwerk', 'Craft', 'Artisanat', 'الحرفة', 'Zanaat', 'Artesanía')),
  cover('kunst', localizedText('Kunst', 'Art', 'Art', 'الفن', 'Sanat', 'Arte')),
  cover(
    'architektur',
    localizedText('Architektur', 'Architecture', 'Architecture', 'العمارة', 'Mimarlık', 'Arquitectura'),
  ),
  cover('energie', localizedText('Energie', 'Energy', 'Énergie', 'الطاقة', 'Enerji', 'Energía')),
  cover('mikroskop', localizedText('Forschung', 'Research', 'Recherche', 'البحث', 'Araştırma', 'Investigación')),
  cover('mobilitaet', localizedText('Unterwegs', 'On the move', 'En route', 'في الطريق', 'Yolda', 'En camino')),
];
