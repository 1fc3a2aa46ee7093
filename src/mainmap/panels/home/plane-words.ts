import { localizedText } from '../../../base/languages';

/** The two planes of the map, as the person works on them. */
export const COLLECT = localizedText('Sammeln', 'Collect', 'Collecter', 'جمع', 'Topla', 'Reunir');
export const ORGANIZE = localizedText('Ordnen', 'Organize', 'Organiser', 'ترتيب', 'Düzenle', 'Ordenar');
