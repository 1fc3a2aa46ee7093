import { localizedText } from '../../base/languages';

/** The subfolders of a work. */
export const SUBFOLDERS_LABEL = localizedText(
  'Unterordnungen',
  'Subfolders',
  'Sous-dossiers',
  'مجلدات فرعية',
  'Alt klasörler',
  'Subcarpetas',
);

export const INTRODUCTION_LABEL = localizedText(
  'Einführung',
  'Introduction',
  'Introduction',
  'مقدمة',
  'Giriş',
  'Introducción',
);

/** Reading editions of the book series. */
export const SERIES_READINGS_LABEL = localizedText(
  'SuW-Lesereihe',
  'SuW readings',
  'Lectures SuW',
  'قراءات SuW',
  'SuW okumaları',
  'Lecturas SuW',
);

/** Default names of groups of materials. */
export const FILMS_LABEL = localizedText('Filme', 'Films', 'Films', 'أفلام', 'Filmler', 'Películas');
