import { type LocalizedText, localizedText } from '../../base/languages';
import { INTAKE_NAMES, WORDS } from './words';

/** Words of the shelf with all that a person has collected. */
export const SHELF_LABELS = {
  all: localizedText('Alles', 'All', 'Tout', 'الكل', 'Tümü', 'Todo'),
  ...INTAKE_NAMES,
  apps: localizedText('Apps', 'Apps', 'Applications', 'تطبيقات', 'Uygulamalar', 'Aplicaciones'),
  filter: localizedText(
    'Elemente filtern',
    'Filter elements',
    'Filtrer les éléments',
    'تصفية العناصر',
    'Öğeleri filtrele',
    'Filtrar elementos',
  ),
  empty: localizedText(
    'Keine Elemente',
    'No elements',
    'Aucun élément',
    'لا توجد عناصر',
    'Öğe yok',
    'No hay elementos',
  ),
  more: localizedText(
    'Weitere Elemente',
    'More elements',
    'Autres éléments',
    'عناصر أخرى',
    'Diğer öğeler',
    'Más elementos',
  ),
  sort: localizedText('Sortieren', 'Reorder', 'Trier', 'ترتيب', 'Sırala', 'Ordenar'),
  done: WORDS.done,
  top: localizedText(
    'Ganz nach oben verschieben',
    'Move to the top',
    'Déplacer tout en haut',
    'نقل إلى البداية',
    'En üste taşı',
    'Mover al principio',
  ),
  up: localizedText(
    'Nach oben verschieben',
    'Move up',
    'Déplacer vers le haut',
    'نقل إلى أعلى',
    'Yukarı taşı',
    'Mover hacia arriba',
  ),
  down: localizedText(
    'Nach unten verschieben',
    'Move down',
    'Déplacer vers le bas',
    'نقل إلى أسفل',
    'Aşağı taşı',
    'Mover hacia abajo',
  ),
  openLine: localizedText('Line öffnen', 'Open line', 'Ouvrir la Line', 'فتح الخط', 'Line’ı aç', 'Abrir la Line'),
} satisfies Record<string, LocalizedText>;

/** The shelf's name. */
export const MY_ELEMENTS_LABEL = localizedText(
  'Meine Elemente',
  'My Elements',
  'Mes éléments',
  'عناصري',
  'Öğelerim',
  'Mis elementos',
);
