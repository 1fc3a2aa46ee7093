/*
 * Holds the name, motif and colours of each functional category and finds them by key. Each table
 * entry passes through one builder, which derives the surface from the accent, so changing an
 * accent changes both. The primary list picks entries from the same table in its own order. A
 * lookup by an arbitrary string is checked first and then gets a copy with a title in the wanted
 * language.
 */
import { type Locale, type LocalizedText, localizedText, textForLocale } from '../../base/languages';
import { refuse } from '../../base/refuse';
import type { MotifName } from '../drawings/motif-paths';
import { type FunctionalCategory, isFunctionalCategory, PRIMARY_FUNCTIONAL_CATEGORIES } from './functional-categories';

/** Name and looks of a category. */
export interface FunctionalCategoryDefinition {
  key: FunctionalCategory;
  label: LocalizedText;
  motif: MotifName;
  /**
   * The same value for each category built here. Only accent and surface tell categories apart by
   * colour.
   */
  color: string;
  /**
   * Must have the form #rrggbb, because the surface is computed from fixed positions in this
   * string.
   */
  accent: string;
  surface: string;
}

/** A light tint of the accent colour. */
export function categorySurfaceColor(accent: string): string {
  // The positions skip the "#" and take two hex digits each. A channel keeps 6 percent of its
  // value on top of 239.7, so 0 becomes 240 and 255 stays 255. For #596574 the channels 89, 101
  // and 116 give 245.04, 245.76 and 246.66, rounded to 245, 246 and 247, which is #f5f6f7. A short
  // form such as #abc leaves the last slice empty and yields NaN.
  const channels = [1, 3, 5].map((at) => Math.round(239.7 + 0.06 * Number.parseInt(accent.slice(at, at + 2), 16)));
  // No padding is needed: a channel is at least 240, which already has two hex digits.
  return `#${channels.map((channel) => channel.toString(16)).join('')}`;
}

/**
 * The default accent is used by 'files' alone in the table below. An accent in another form than
 * #rrggbb breaks the surface, not the accent itself.
 */
export function categoryStyle(
  key: FunctionalCategory,
  label: LocalizedText,
  motif: MotifName,
  accent = '#596574',
): FunctionalCategoryDefinition {
  return { key, label, motif, color: '#F6F2E8', accent, surface: categorySurfaceColor(accent) };
}

/**
 * Arguments go by position: German, English, French, Arabic, Turkish, Spanish.
 */
const text = localizedText;

/**
 * The Record type demands an entry for each category, so a new one does not compile until it is
 * described here. The key stands twice, as property and as first argument, and the compiler does
 * not compare the two; they must be kept equal by hand.
 */
export const FUNCTIONAL_CATEGORY_DEFINITIONS: Readonly<Record<FunctionalCategory, FunctionalCategoryDefinition>> = {
  time: categoryStyle('time', text('Zeit', 'Time', 'Temps', 'الوقت', 'Zaman', 'Tiempo'), 'time', '#8a5a2b'),
  tasks: categoryStyle(
    'tasks',
    text('Aufgaben', 'Tasks', 'Tâches', 'المهام', 'Görevler', 'Tareas'),
    'tasks',
    '#7a5138',
  ),
  projects: categoryStyle(
    'projects',
    text('Projekte', 'Projects', 'Projets', 'المشاريع', 'Projeler', 'Proyectos'),
    'projects',
    '#6f5a3a',
  ),
  notes: categoryStyle('notes', text('Notizen', 'Notes', 'Notes', 'الملاحظات', 'Notlar', 'Notas'), 'notes', '#6b5783'),
  shopping: categoryStyle(
    'shopping',
    text('Einkauf', 'Shopping', 'Achats', 'التسوق', 'Alışveriş', 'Compras'),
    'shopping',
    '#8a5060',
  ),
  finance: categoryStyle(
    'finance',
    text('Finanzen', 'Finance', 'Finances', 'المالية', 'Finans', 'Finanzas'),
    'finance',
    '#3f6b57',
  ),
  inventory: categoryStyle(
    'inventory',
    text('Inventar', 'Inventory', 'Inventaire', 'الممتلكات', 'Envanter', 'Inventario'),
    'inventory',
    '#76603f',
  ),
  bib: categoryStyle(
    'bib',
    text('Bibliothek', 'Library', 'Bibliothèque', 'المكتبة', 'Kütüphane', 'Biblioteca'),
    'bib',
    '#4a5f8a',
  ),
  movies: categoryStyle(
    'movies',
    text('Filme', 'Films', 'Films', 'الأفلام', 'Filmler', 'Películas'),
    'movies',
    '#6a4a5e',
  ),
  music: categoryStyle('music', text('Musik', 'Music', 'Musique', 'الموسيقى', 'Müzik', 'Música'), 'music', '#7b4d78'),
  images: categoryStyle(
    'images',
    text('Bilder', 'Images', 'Images', 'الصور', 'Resimler', 'Imágenes'),
    'images',
    '#3f6d76',
  ),
  contacts: categoryStyle(
    'contacts',
    text('Kontakte', 'Contacts', 'Contacts', 'جهات الاتصال', 'Kişiler', 'Contactos'),
    'contacts',
    '#89505a',
  ),
  messages: categoryStyle(
    'messages',
    text('Nachrichten', 'Messages', 'Messages', 'الرسائل', 'Mesajlar', 'Mensajes'),
    'messages',
    '#4d6480',
  ),
  places: categoryStyle('places', text('Orte', 'Places', 'Lieux', 'الأماكن', 'Yerler', 'Lugares'), 'places', '#4f6b46'),
  learning: categoryStyle(
    'learning',
    text('Lernen', 'Learning', 'Apprentissage', 'التعلّم', 'Öğrenme', 'Aprendizaje'),
    'learning',
    '#5b5f8c',
  ),
  routines: categoryStyle(
    'routines',
    text('Routinen', 'Routines', 'Routines', 'العادات', 'Rutinler', 'Rutinas'),
    'routines',
    '#59695a',
  ),
  health: categoryStyle(
    'health',
    text('Gesundheit', 'Health', 'Santé', 'الصحة', 'Sağlık', 'Salud'),
    'health',
    '#8f4d49',
  ),
  history: categoryStyle(
    'history',
    text('Geschichte', 'History', 'Histoire', 'التاريخ', 'Tarih', 'Historia'),
    'history',
    '#7a5a45',
  ),
  language: categoryStyle(
    'language',
    text('Sprache', 'Language', 'Langue', 'اللغة', 'Dil', 'Lengua'),
    'language',
    '#3d6a80',
  ),
  art: categoryStyle('art', text('Kunst', 'Art', 'Art', 'الفن', 'Sanat', 'Arte'), 'art', '#93503f'),
  kalkora: categoryStyle(
    'kalkora',
    text('Kalkora', 'Kalkora', 'Kalkora', 'Kalkora', 'Kalkora', 'Kalkora'),
    'kalkora',
    '#50607c',
  ),
  files: categoryStyle('files', text('Dateien', 'Files', 'Fichiers', 'الملفات', 'Dosyalar', 'Archivos'), 'files'),
  social: categoryStyle(
    'social',
    text('Soziales', 'Social', 'Vie sociale', 'الحياة الاجتماعية', 'Sosyal', 'Vida social'),
    'social',
    '#845069',
  ),
  sustainability: categoryStyle(
    'sustainability',
    text('Nachhaltigkeit', 'Sustainability', 'Durabilité', 'الاستدامة', 'Sürdürülebilirlik', 'Sostenibilidad'),
    'sustainability',
    '#4a6b3c',
  ),
  games: categoryStyle('games', text('Spiele', 'Games', 'Jeux', 'الألعاب', 'Oyunlar', 'Juegos'), 'games', '#6d5490'),
  websites: categoryStyle(
    'websites',
    text('Websites', 'Websites', 'Sites web', 'المواقع', 'Web siteleri', 'Sitios web'),
    'websites',
    '#36697a',
  ),
  apps: categoryStyle(
    'apps',
    text('Apps', 'Apps', 'Applications', 'التطبيقات', 'Uygulamalar', 'Aplicaciones'),
    'apps',
    '#4c6570',
  ),
  law: categoryStyle('law', text('Recht', 'Law', 'Droit', 'القانون', 'Hukuk', 'Derecho'), 'law', '#695a52'),
};

/**
 * Holds the same objects as the table, not copies. It is filled at load, so it has to stand below
 * the table.
 */
export const PRIMARY_CATEGORY_DEFINITIONS: readonly FunctionalCategoryDefinition[] = PRIMARY_FUNCTIONAL_CATEGORIES.map(
  (key) => FUNCTIONAL_CATEGORY_DEFINITIONS[key],
);

export function functionalCategoryDefinition(key: string, locale: Locale = 'de') {
  // The check must come before the lookup. A name such as 'toString' would otherwise find a method
  // that plain objects inherit instead of a category.
  if (!isFunctionalCategory(key)) return refuse('functional-category');
  const definition = FUNCTIONAL_CATEGORY_DEFINITIONS[key];
  // The spread makes a new object, so the title for one locale never ends up in the shared table.
  // The label with all translations stays in the result.
  return { ...definition, title: textForLocale(definition.label, locale) };
}
