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

/** How each brush draws: the label's key, the width as a multiple of the chosen one, and the opacity. */
export const BRUSH_LOOKS = {
  pen: { label: 'ink', widthFactor: 1, opacity: 1 },
  marker: { label: 'marker', widthFactor: 2, opacity: 1 },
  highlight: { label: 'highlight', widthFactor: 5, opacity: 0.3 },
  chalk: { label: 'chalk', widthFactor: 1, opacity: 0.6 },
} as const;
