import { localizedText } from '../../base/languages';

/** The label of the button that leads back to the work table. */
export const TABLE_LABEL = localizedText('Tisch', 'Table', 'Table', 'الطاولة', 'Masa', 'Mesa');

export const VOLUME_TAKEN_TEXT = localizedText(
  '{title} liegt bei deinen Elementen.',
  '{title} is among your elements.',
  '{title} se trouve parmi tes éléments.',
  '{title} موجود بين عناصرك.',
  '{title} öğelerinin arasında.',
  '{title} está entre tus elementos.',
);
