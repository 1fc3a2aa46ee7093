import { localizedText } from '../../base/languages';

/** The heading of what a search finds among the person's own things, in whatever list they are. */
export const OWN_RESULTS_LABEL = localizedText(
  'In deinem Projekt',
  'In your project',
  'Dans ton projet',
  'في مشروعك',
  'Projende',
  'En tu proyecto',
);
