export const NODE_KINDS = [
  'note',
  'text',
  'shape',
  'symbol',
  'image',
  'video',
  'audio',
  'file',
  'frame',
  'task',
  'list',
  'link',
  'quote',
  'code',
  'swatch',
  'table',
  'map',
] as const;

export const NODE_SHAPES = [
  'rectangle',
  'round',
  'circle',
  'ellipse',
  'diamond',
  'triangle',
  'triangle-down',
  'hexagon',
  'pentagon',
  'octagon',
  'star',
  'starburst',
  'heart',
  'cloud',
  'speech',
  'capsule',
  'parallelogram',
  'trapezoid',
  'chevron',
  'arrow',
  'double-arrow',
  'cross',
  'arch',
  'leaf',
  'ticket',
  'bookmark',
  'shield',
  'wave',
  'bracket',
  'semicircle',
  'ring',
  'lightning',
] as const;

export const EDGE_STYLES = [
  'curve',
  'line',
  'elbow',
  'thread',
  'dashed',
  'dotted',
  'arrow',
  'double',
  'ribbon',
  'pulse',
] as const;

export const STROKE_BRUSHES = ['pen', 'marker', 'highlight', 'chalk'] as const;

export const TILE_FORMATS = ['square', 'wide', 'portrait', 'banner'] as const;

/** The font stack for each font name of a card. */
export const FONT_STACKS = {
  sans: 'Arial, sans-serif',
  serif: 'Georgia, serif',
  mono: 'monospace',
  hand: '"Comic Sans MS", cursive',
  rounded: '"Trebuchet MS", sans-serif',
  display: 'Impact, sans-serif',
} as const;

/** Packaged pictures: they count as PNG images and aren't in a board's list of files. */
export const BUILTIN_ASSET_IDS = ['builtin:idea-world', 'builtin:paper-flower'] as const;
