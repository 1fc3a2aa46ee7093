import { localizedText } from '../../base/languages';

/** What one does on each plane, from the atlas to the order. */
export const PLANE_NOTES = [
  localizedText(
    'Suchen, stöbern, mitnehmen',
    'Search, browse, take along',
    'Chercher, parcourir, emporter',
    'ابحث وتصفّح وخذ معك',
    'Ara, gez, yanına al',
    'Buscar, explorar, llevarte',
  ),
  localizedText(
    'Sammeln, gestalten, wiederfinden',
    'Collect, shape, find again',
    'Collecter, créer, retrouver',
    'اجمع وشكّل واعثر من جديد',
    'Topla, biçim ver, yeniden bul',
    'Reunir, dar forma, reencontrar',
  ),
  localizedText(
    'Aufschreiben, planen, auslegen',
    'Write down, plan, lay out',
    'Noter, planifier, disposer',
    'دوّن وخطّط وافرش',
    'Yaz, planla, masaya ser',
    'Anotar, planificar, colocar',
  ),
] as const;
