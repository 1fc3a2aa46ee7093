import { localizedText } from '../../base/languages';

export const MY_ELEMENTS_LABEL = localizedText(
  'Meine Elemente',
  'My elements',
  'Mes éléments',
  'عناصري',
  'Öğelerim',
  'Mis elementos',
);

/** Shows the remaining results of a group. */
export const ALL_HITS_LABEL = localizedText(
  'Alle {count}',
  'All {count}',
  'Les {count}',
  'الكل ({count})',
  'Tümü ({count})',
  'Los {count}',
);

export const NOTHING_FOUND_LABEL = localizedText(
  'Nichts gefunden',
  'Nothing found',
  'Rien trouvé',
  'لم يُعثر على شيء',
  'Bir şey bulunamadı',
  'No se ha encontrado nada',
);

export const NOTHING_FOUND_HINT = localizedText(
  'Weder bei deinen Elementen noch im Atlas. Ein kürzeres Wort findet mehr.',
  'Neither among your elements nor in the Atlas. A shorter word finds more.',
  'Ni parmi tes éléments ni dans l’Atlas. Un mot plus court trouve davantage.',
  'لا بين عناصرك ولا في الأطلس. الكلمة الأقصر تجد أكثر.',
  'Ne öğelerinde ne de Atlas’ta. Daha kısa bir sözcük daha çok şey bulur.',
  'Ni entre tus elementos ni en el Atlas. Una palabra más corta encuentra más.',
);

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

export const FOLDER_LABEL = localizedText('Ordner', 'Folder', 'Dossier', 'مجلد', 'Klasör', 'Carpeta');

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
