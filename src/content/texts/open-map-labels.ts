import { localizedText } from '../../base/languages';

/** Labels of the buttons that open the person's own map and the map of an element. */
export const OWN_MAP_LABEL = localizedText('Karte', 'Map', 'Carte', 'الخريطة', 'Harita', 'Mapa');
export const OPEN_AS_MAP = localizedText(
  'Als Karte öffnen',
  'Open as a map',
  'Ouvrir en carte',
  'فتح كخريطة',
  'Harita olarak aç',
  'Abrir como mapa',
);
export const OWN_MAP_TITLE = localizedText('Meine Karte', 'My map', 'Ma carte', 'خريطتي', 'Haritam', 'Mi mapa');

export const SHOW_ON_CANVAS = localizedText(
  'Auf der Freien Fläche zeigen',
  'Show on the free canvas',
  'Montrer sur l’espace libre',
  'إظهار على المساحة الحرة',
  'Serbest alanda göster',
  'Mostrar en el lienzo libre',
);

/** The door to the free canvas of the open board. */
export const CANVAS_LABEL = localizedText(
  'Freie Fläche',
  'Free canvas',
  'Espace libre',
  'مساحة حرة',
  'Serbest alan',
  'Lienzo libre',
);
