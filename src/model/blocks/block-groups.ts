/*
 * Sorts the built-in blocks under titles for choosing one. The table holds only ids; the
 * definitions are looked up in the registry at each call, so they are kept in one place. Order
 * comes from the table alone, both of the groups and within them, whatever order the registry has.
 */
import { type LocalizedText, localizedText } from '../../base/languages';
import type { BlockDefinition } from './block';
import { listBlocks } from './registry';
import type { BuiltInBlockId } from './titles';

interface BlockGroup {
  id: string;
  title: LocalizedText;
  /** Ids of the blocks, in display order. */
  types: readonly BuiltInBlockId[];
}

/**
 * The type of the ids turns a misspelt one into a compile error, but does not demand that each
 * block is listed. A new block shows up in the groups only once its id is added here.
 */
export const BLOCK_GROUPS: readonly BlockGroup[] = [
  {
    id: 'time',
    title: localizedText(
      'Zeit und Handlungen',
      'Time and actions',
      'Temps et actions',
      'الوقت والأفعال',
      'Zaman ve eylemler',
      'Tiempo y acciones',
    ),
    types: ['done', 'appointment', 'reminder', 'timer', 'repeat', 'goal', 'sequence', 'priority'],
  },
  {
    id: 'explore',
    title: localizedText(
      'Untersuchen und rechnen',
      'Explore and calculate',
      'Explorer et calculer',
      'استكشاف وحساب',
      'İncele ve hesapla',
      'Explorar y calcular',
    ),
    types: ['connect', 'compare', 'observe', 'history', 'measure', 'calculate', 'check', 'simulate'],
  },
  {
    id: 'flow',
    title: localizedText(
      'Abläufe verbinden',
      'Connect workflows',
      'Relier les processus',
      'ربط التدفقات',
      'Akışları bağla',
      'Conectar procesos',
    ),
    types: ['trigger', 'condition', 'filter', 'branch', 'merge', 'transform', 'dependency', 'feedback'],
  },
  {
    id: 'media',
    title: localizedText(
      'Daten und Medien',
      'Data and media',
      'Données et médias',
      'البيانات والوسائط',
      'Veri ve medya',
      'Datos y medios',
    ),
    types: ['camera', 'microphone', 'recognize', 'data-source', 'share', 'export', 'import'],
  },
];

/** The groups of the block picker, each with its blocks as `modules`. */
export function listBlockGroups(): (BlockGroup & { modules: BlockDefinition[] })[] {
  const blocks = new Map<string, BlockDefinition>(listBlocks().map((block) => [block.id, block]));
  // An id that the registry does not know yields an empty list, which flatMap drops. A group can
  // thus be shorter than its `types`, or have no modules, and is still returned.
  return BLOCK_GROUPS.map((group) => ({
    ...group,
    modules: group.types.flatMap((type) => blocks.get(type) ?? []),
  }));
}
