import { localizedText } from '../../base/languages';

export const TAKE_LABEL = localizedText(
  'Zu meinen Elementen nehmen',
  'Add to my elements',
  'Ajouter à mes éléments',
  'أضف إلى عناصري',
  'Öğelerime ekle',
  'Añadir a mis elementos',
);

export const TAKEN_LABEL = localizedText(
  'Liegt bei deinen Elementen',
  'Is among your elements',
  'Se trouve parmi tes éléments',
  'موجود بين عناصرك',
  'Öğelerinin arasında',
  'Está entre tus elementos',
);
