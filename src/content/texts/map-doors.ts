import { localizedText } from '../../base/languages';

/** The door to the person's own map, and to that of an element. */
export const MAP_DOOR = localizedText('Karte', 'Map', 'Carte', 'الخريطة', 'Harita', 'Mapa');
export const OPEN_AS_MAP = localizedText(
  'Als Karte öffnen',
  'Open as a map',
  'Ouvrir en carte',
  'فتح كخريطة',
  'Harita olarak aç',
  'Abrir como mapa',
);
export const OWN_MAP_TITLE = localizedText('Meine Karte', 'My map', 'Ma carte', 'خريطتي', 'Haritam', 'Mi mapa');
