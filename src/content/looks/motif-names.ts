import { ownValue } from '../../base/lookup';

/** The motif of each concept, by the key of its definition. */
export const CONCEPT_MOTIFS = {
  element: 'element',
  beziehung: 'relation',
  wirkung: 'effect',
  zeit: 'time',
  rueckkopplung: 'feedback',
  ordnung: 'structure',
  rekursion: 'recursion',
  zentrum: 'center',
  grenze: 'boundary',
  balance: 'balance',
  drift: 'drift',
  entwicklung: 'development',
  demut: 'humility',
  wissen: 'knowledge',
  pruefung: 'check',
  lernen: 'learn',
  geduld: 'patience',
  spaltung: 'split',
} as const;

/** The motif of each type of function block. */
export const BLOCK_MOTIFS = {
  done: 'task',
  appointment: 'appointment',
  reminder: 'reminder',
  timer: 'timer',
  repeat: 'repeat',
  goal: 'goal',
  sequence: 'sequence',
  priority: 'priority',
  connect: 'relation',
  compare: 'compare',
  observe: 'observe',
  history: 'history',
  measure: 'measure',
  calculate: 'calculate',
  check: 'check',
  condition: 'condition',
  simulate: 'simulate',
  trigger: 'trigger',
  filter: 'filter',
  branch: 'split',
  merge: 'merge',
  transform: 'transform',
  dependency: 'dependency',
  feedback: 'feedback',
  import: 'import',
  'data-source': 'data-source',
  recognize: 'search',
  camera: 'camera',
  microphone: 'microphone',
  export: 'export',
  share: 'share',
} as const;

/** The motif of a function block, also of a type from a later version. */
export const blockMotif = (type: string): string => ownValue(BLOCK_MOTIFS, type) ?? 'effect';

/** The symbols that are offered first. */
export const SYMBOL_KEYS = [
  ...new Set([
    ...Object.values(CONCEPT_MOTIFS),
    ...Object.values(BLOCK_MOTIFS),
    ...([
      'ruv',
      'order',
      'profile',
      'elements',
      'plus',
      'thought',
      'note',
      'image',
      'video',
      'audio',
      'document',
      'link',
      'settings',
    ] as const),
  ]),
];
