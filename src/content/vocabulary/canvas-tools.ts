/** In dock order. */
export const STUDIO_TOOLS = ['select', 'pan', 'note', 'text', 'draw', 'connect', 'eraser'] as const;

export type StudioTool = (typeof STUDIO_TOOLS)[number];

/** Kinds in the add panel, in display order. */
export const STUDIO_INSERT_KINDS = [
  'map',
  'note',
  'text',
  'task',
  'list',
  'frame',
  'link',
  'quote',
  'code',
  'swatch',
  'table',
] as const;

export type StudioInsertKind = (typeof STUDIO_INSERT_KINDS)[number];
