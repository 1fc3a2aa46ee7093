import { localizedText } from '../../base/languages';
import { WORDS } from '../../content/texts/words';

export const FOLDER_LABEL = WORDS.folder;

export const IN_FOLDER_TEXT = localizedText(
  'in {folder}',
  'in {folder}',
  'dans {folder}',
  'في {folder}',
  '{folder} içinde',
  'en {folder}',
);

export const DUE_TEXT = localizedText(
  'bis {day}',
  'by {day}',
  'pour le {day}',
  'حتى {day}',
  'son gün {day}',
  'hasta el {day}',
);

/** The heading of what a search finds among the person's own things, in whatever list they are. */
export const OWN_RESULTS_LABEL = localizedText(
  'In deinem Projekt',
  'In your project',
  'Dans ton projet',
  'في مشروعك',
  'Projende',
  'En tu proyecto',
);
