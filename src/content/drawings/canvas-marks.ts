import { svgPath as path, svgRect as rect } from './svg-shapes';

/** Drawings of the canvas's panels, on the grid of the icons. */
export const CANVAS_MARKS = {
  front: `${path('M8 18L24 9L40 18L24 27Z')}<path d="M8 31L24 40L40 31" stroke-dasharray="1 7"/>`,
  back: `${path('M8 30L24 21L40 30L24 39Z')}<path d="M8 17L24 8L40 17" stroke-dasharray="1 7"/>`,
  ungroup: rect(7, 7, 15, 15) + rect(26, 26, 15, 15),
  frame: '<rect x="7" y="11" width="34" height="26" rx="4" stroke-dasharray="5 6"/>',
  quote: path('M10 31C15 30 18 26 18 20V14H9V23H17M27 31C32 30 35 26 35 20V14H26V23H34'),
  swatch: `${rect(10, 8, 28, 32)}${path('M10 28H38')}`,
  table: `${rect(8, 10, 32, 28)}${path('M8 20H40M21 20V38')}`,
} as const;
