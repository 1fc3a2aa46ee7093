export const STUDIO_ELEMENT_TYPES = [
  'note',
  'website',
  'image',
  'video',
  'map',
  'audio',
  'document',
  'task',
  'goal',
  'reminder',
] as const;

export type StudioElementType = (typeof STUDIO_ELEMENT_TYPES)[number];

/** The look of a designed tile. Colours are "#rrggbb". */
export interface StudioStyle {
  bg: string;
  bg2: string;
  accent: string;
  fg: string;
  fill: 'solid' | 'gradient';
  font: 'sans' | 'serif' | 'mono';
  /** Direction of the gradient, in degrees. */
  angle: number;
  radius: number;
  border: number;
  shadow: number;
  textSize: number;
  weight: number;
  align: 'left' | 'center' | 'right';
  position: 'top' | 'center' | 'bottom';
  padding: number;
  iconSize: number;
  iconShape: 'none' | 'circle' | 'square';
  mediaFit: 'cover' | 'contain';
  mediaX: number;
  mediaY: number;
  brightness: number;
  saturation: number;
  blur: number;
  overlay: number;
  animation: 'none' | 'breathe' | 'float' | 'pulse' | 'rotate';
  /** Seconds. */
  duration: number;
  hover: 'none' | 'lift' | 'glow';
  active: 'none' | 'glow' | 'press';
  showLabel: boolean;
}

/** A text, sign, picture or shape laid on a tile. Positions are percent of the tile. */
export interface StudioLayer {
  id: string;
  kind: 'text' | 'icon' | 'image' | 'shape';
  value: string;
  x: number;
  y: number;
  size: number;
  rotate: number;
  opacity: number;
  color: string;
  shape: 'circle' | 'square' | 'line';
}
