import { localizedText, sameText } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { once } from '../../base/memoize';
import { blockMotif, CONCEPT_MOTIFS } from '../../content/looks/motif-names';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { DIRECTORY_LABELS } from '../../content/texts/map-labels';
import type { BlockDefinition } from '../blocks/block';
import { listBlockGroups } from '../blocks/block-groups';
import { functionDefinitions } from '../graph/function-definitions';
import {
  type ConceptEntry,
  type FolderEntry,
  type FolderRegistry,
  type MapFolder,
  type SubfolderEntry,
  systemFolderEntry,
  type ToolEntry,
} from './folder-path';

/** Titles of folders and tiles that are used in several places. */
export const FOLDER_TITLES = {
  apps: localizedText('Apps', 'Apps', 'Applications', 'التطبيقات', 'Uygulamalar', 'Aplicaciones'),
  folders: localizedText('Ordner', 'Folders', 'Dossiers', 'المجلدات', 'Klasörler', 'Carpetas'),
  media: localizedText('Dateien', 'Files', 'Fichiers', 'الملفات', 'Dosyalar', 'Archivos'),
  notes: localizedText('Notizen', 'Notes', 'Notes', 'الملاحظات', 'Notlar', 'Notas'),
  planner: localizedText('Planer', 'Planner', 'Agenda', 'المخطِّط', 'Planlayıcı', 'Planificador'),
  settings: localizedText('Einstellungen', 'Settings', 'Réglages', 'الإعدادات', 'Ayarlar', 'Ajustes'),
  tutorial: localizedText('Tutorial', 'Tutorial', 'Tutoriel', 'الجولة التعليمية', 'Eğitim', 'Tutorial'),
};

const ELEMENTS = sameText('Elements');

/** Blocks in the planner folder. */
const PLANNER_TOOLS: readonly string[] = ['done', 'appointment', 'reminder', 'timer', 'goal'];

/** The built-in folders of the main map. */
export const buildFolderRegistry = once((): FolderRegistry => {
  const groups = listBlockGroups();
  const planning = groups.flatMap(({ modules }) => modules).filter(({ id }) => PLANNER_TOOLS.includes(id));
  const folders: MapFolder[] = [
    { id: 'root', title: ELEMENTS, motif: 'elements', entries: [] },
    { id: 'notes', title: FOLDER_TITLES.notes, motif: 'note', entries: [] },
    { id: 'media', title: FOLDER_TITLES.media, motif: 'document', entries: [] },
    { id: 'apps', title: FOLDER_TITLES.apps, motif: 'structure', entries: [] },
    {
      id: 'folders',
      title: FOLDER_TITLES.folders,
      motif: 'structure',
      entries: [
        subfolder('notes', FOLDER_TITLES.notes, 'note'),
        subfolder('media', FOLDER_TITLES.media, 'document'),
        systemFolderEntry('settings', FOLDER_TITLES.settings, 'settings', 'settings'),
        systemFolderEntry('tutorial', FOLDER_TITLES.tutorial, 'book', 'tutorial'),
      ],
    },
    { id: 'planner', title: FOLDER_TITLES.planner, motif: 'time', entries: planning.map(toolEntry) },
    { id: 'toolbox', title: DIRECTORY_LABELS.toolbox, motif: 'order', entries: [] },
    {
      id: 'design',
      title: DESIGN_LABELS.design,
      motif: 'design',
      entries: [
        systemFolderEntry('element-design', DESIGN_LABELS.element, 'element', 'element-design'),
        systemFolderEntry('order-design', DESIGN_LABELS.order, 'order', 'order-design'),
      ],
    },
    {
      id: 'functions',
      title: DIRECTORY_LABELS.functions,
      motif: 'structure',
      entries: groups.map(({ id, title }) => ({
        ...subfolder(id, title, `group-${id}`),
        span: { cols: 2, rows: 1 },
      })),
    },
    // The group "media" replaces the folder for files above.
    ...groups.map(({ id, title, modules }) => ({ id, title, motif: 'structure', entries: modules.map(toolEntry) })),
    {
      id: 'knowledge',
      title: DIRECTORY_LABELS.knowledge,
      motif: 'knowledge',
      entries: [
        systemFolderEntry('search', DIRECTORY_LABELS.search, 'search', 'search'),
        ...functionDefinitions().map(conceptEntry),
      ],
    },
  ];
  return new Map(folders.map((folder) => [folder.id, folder]));
});

/** Entries of all folders by id. */
export const folderEntryIndex = once((): ReadonlyMap<string, FolderEntry> => {
  const entries = [...buildFolderRegistry().values()].flatMap((folder) => folder.entries);
  return new Map(entries.toReversed().map((entry) => [entry.id, entry]));
});

const subfolder = (id: string, title: MapFolder['title'], motif: string): SubfolderEntry => ({
  id: `@folder:${id}`,
  title,
  motif,
  folder: id,
});

const toolEntry = ({ id, title }: BlockDefinition): ToolEntry => ({
  id: `@module:${id}`,
  title,
  motif: blockMotif(id),
  operation: id,
});

const conceptEntry = ({ id, key, title }: ReturnType<typeof functionDefinitions>[number]): ConceptEntry => ({
  id: `@ruv:${id}`,
  title,
  motif: ownValue(CONCEPT_MOTIFS, key) ?? 'element',
  catalogId: id,
});
