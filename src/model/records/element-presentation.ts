import type { GridCell } from '../board/types';
import type { ImageCrop } from './image-crop';
import type { LineWebsite } from './line-website';
import type { StudioElementType, StudioLayer, StudioStyle } from './studio-style';

/** How many cells a tile covers, 1 to 3 each way. */
export interface TileSpan {
  cols: number;
  rows: number;
}

/** How an element shows as a tile and as a page of its own. */
export interface ElementPresentation {
  axis: 'vertical' | 'horizontal';
  steps: 3 | 4 | 5;
  surface: 'inner' | 'profile';
  motif?: string;
  /** The name shown instead of the title. */
  name?: string;
  span?: TileSpan;
  role?: 'input' | 'tool';
  /** The element's sub-board shows as a framed region of the map around it. */
  frame?: boolean;
  frameOrigin?: GridCell;
  wallpaperAssetId?: string;
  cover?: PresentationCover;
  crop?: ImageCrop;
  previewImage?: string;
  sourceLine?: readonly SourceLink[];
  priorityRank?: number;
  introPriority?: string;
  /** The order of the cards in the element's line. */
  lineOrder?: readonly string[];
  lineWebsite?: LineWebsite;
  studio?: StudioDesign;
  learningPack?: 'animals-v1';
  nativeFunction?: 'messenger';
  /** The Android package of a device app. */
  devicePackage?: string;
}

export interface PresentationCover {
  assetId: string;
  crop: ImageCrop;
}

export interface SourceLink {
  id: string;
  kind: 'image' | 'video' | 'pdf' | 'link';
  title: string;
  url: string;
}

export interface StudioDesign {
  type: StudioElementType;
  style: StudioStyle;
  layers: readonly StudioLayer[];
  iconUrl: string;
}
