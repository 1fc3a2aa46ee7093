import { localizedText } from '../../../base/languages';
import { ORDER_TABLE_LABELS } from '../shared/table-texts';

const { back, folder, deletePlacement: remove } = ORDER_TABLE_LABELS;

export const FOLDER_UNFOLD_LABELS = {
  back,
  detach: localizedText('Entkoppeln', 'Detach', 'Détacher', 'فصل', 'Ayır', 'Separar'),
  remove,
  order: localizedText('Ordnung', 'Order', 'Ordre', 'الترتيب', 'Düzen', 'Orden'),
  folder,
  rename: localizedText(
    'Ordner umbenennen',
    'Rename folder',
    'Renommer le dossier',
    'إعادة تسمية المجلد',
    'Klasörü yeniden adlandır',
    'Cambiar el nombre de la carpeta',
  ),
  failure: localizedText(
    'Der Tisch hat sich geändert.',
    'The table has changed.',
    'La table a changé.',
    'لقد تغيّرت الطاولة.',
    'Masa değişti.',
    'La mesa ha cambiado.',
  ),
} as const;

/** Leads from an open folder to its own text, dates and buttons. */
export const FOLDER_ELEMENT_LABEL = localizedText(
  'Text und Angaben',
  'Text and details',
  'Texte et détails',
  'النص والتفاصيل',
  'Metin ve ayrıntılar',
  'Texto y detalles',
);

/** Shown in an empty folder. */
export const EMPTY_FOLDER_TEXT = localizedText(
  'Zieh auf dem Tisch etwas auf diesen Ordner, dann liegt es hier.',
  'Drag something on the table onto this folder and you’ll find it here.',
  'Sur la table, fais glisser quelque chose sur ce dossier, et tu le trouveras ici.',
  'اسحب شيئًا على الطاولة إلى هذا المجلد، وستجده هنا.',
  'Masadaki bir şeyi bu klasörün üstüne sürükle; burada duracak.',
  'Arrastra algo de la mesa a esta carpeta y lo tendrás aquí.',
);

/** Shown in a folder when there are elements on the map of the same order. */
export const ON_MAP_TEXT = localizedText(
  'Auf der Karte dieser Ordnung: {elements}',
  'On the map of this order: {elements}',
  'Sur la carte de cet ordre : {elements}',
  'على خريطة هذا الترتيب: {elements}',
  'Bu düzenin haritasında: {elements}',
  'En el mapa de este orden: {elements}',
);
