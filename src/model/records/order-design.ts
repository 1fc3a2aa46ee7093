import type { ImageCrop } from './image-crop';

/** The look of one order surface. Colours are "#rrggbb". */
export interface OrderDesign {
  background: string;
  foreground: string;
  accent: string;
  tileFill: string;
  tileOpacity: number;
  radius: number;
  /** Share of its cell that a tile fills. */
  tileScale: number;
  /** How much pictures are darkened under text. */
  imageShade: number;
  backgroundAssetId?: string;
  backgroundCrop?: ImageCrop;
}
