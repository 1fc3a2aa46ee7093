import {
  anything,
  integerIn,
  isBoolean,
  listOf,
  matching,
  oneOf,
  optional,
  type RulesFor,
  readFields,
  required,
  text,
} from '../../base/checks';
import { isPlainObject, type PlainObject } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { sanitizePublicUrl } from '../../base/web-address';
import type { BoardNode, GridCell, TileSpan } from '../board/types';
import { isGridCell, isTileSpan } from './grid-cell';
import { type ImageCrop, validateImageCrop } from './image-crop';
import { type LineWebsite, validateLineWebsite } from './line-website';
import { isMotifName } from './map/paired-categories';
import { normalizeStudioDesign, type StudioDesign } from './studio-style';

/** How an element looks as a tile and as a page. */
export interface ElementPresentation {
  axis: 'vertical' | 'horizontal';
  steps: 3 | 4 | 5;
  surface: 'inner' | 'profile';
  motif?: string;
  /** Shown instead of the title. */
  name?: string;
  span?: TileSpan;
  role?: 'input' | 'tool';
  /** Shows the element's sub-board as a framed region of the surrounding map. */
  frame?: boolean;
  frameOrigin?: GridCell;
  wallpaperAssetId?: string;
  cover?: PresentationCover;
  crop?: ImageCrop;
  previewImage?: string;
  sourceLine?: readonly SourceLink[];
  priorityRank?: number;
  introPriority?: string;
  /** Order of the cards in the element's line. */
  lineOrder?: readonly string[];
  lineWebsite?: LineWebsite;
  studio?: StudioDesign;
  learningPack?: 'animals-v1';
  nativeFunction?: 'messenger';
  /** The Android package of a device app. */
  devicePackage?: string;
}

interface PresentationCover {
  assetId: string;
  crop: ImageCrop;
}

export interface SourceLink {
  id: string;
  kind: 'image' | 'video' | 'pdf' | 'link';
  title: string;
  url: string;
}

export const DEFAULT_ELEMENT_PRESENTATION: ElementPresentation = { axis: 'vertical', steps: 4, surface: 'inner' };

const isId = text(150, 1);
const isShortText = text(150);

const isPublicUrl = (value: unknown) => sanitizePublicUrl(value) !== '';

const LINK_RULES: RulesFor<SourceLink> = {
  id: required(isShortText, 'source-line'),
  kind: required(oneOf(['image', 'video', 'pdf', 'link']), 'source-line'),
  title: required(text(200), 'source-line'),
  url: required(isPublicUrl, 'source-line', sanitizePublicUrl),
};

const COVER_RULES: RulesFor<PresentationCover> = {
  assetId: required(isId, 'element-cover'),
  crop: required(anything, '', validateImageCrop),
};

const isDesign = (value: unknown) =>
  !value || (isPlainObject(value) && Array.isArray(value.layers) && value.layers.length <= 20);

const RULES: RulesFor<Omit<ElementPresentation, 'lineWebsite' | 'crop' | 'lineOrder'>> = {
  frame: optional(isBoolean, 'frame'),
  frameOrigin: optional(isGridCell, 'frame-origin', ({ col, row }: GridCell) => ({ col, row })),
  learningPack: optional(oneOf(['animals-v1']), 'learning-pack'),
  sourceLine: optional(listOf(isPlainObject, 24), 'source-line', (links: PlainObject[]) =>
    links.map((link) => readFields(link, LINK_RULES)),
  ),
  wallpaperAssetId: optional(isId, 'element-wallpaper'),
  previewImage: optional((value) => value === '' || isPublicUrl(value), 'preview-image'),
  priorityRank: optional(integerIn(0, 1000), 'priority-rank'),
  introPriority: optional(text(500), 'intro-priority'),
  axis: required(oneOf(['vertical', 'horizontal']), 'element-presentation'),
  steps: required(oneOf([3, 4, 5]), 'element-presentation'),
  surface: required(oneOf(['inner', 'profile']), 'element-presentation'),
  motif: optional(isMotifName, 'element-presentation'),
  name: optional(text(120), 'element-name'),
  span: optional(isTileSpan, 'element-span', ({ cols, rows }: TileSpan) => ({ cols, rows })),
  role: optional(oneOf(['input', 'tool']), 'element-role'),
  cover: optional(isPlainObject, 'element-cover', (cover) => readFields(cover, COVER_RULES)),
  nativeFunction: optional(oneOf(['messenger']), 'native-function'),
  devicePackage: optional(matching(/^\w+(?:\.\w+)+$/), 'device-package'),
  studio: optional(isDesign, 'studio-design'),
};

export const validateElementPresentation = memoizeValidator((value): ElementPresentation => {
  if (!isPlainObject(value)) return refuse('element-presentation');
  const presentation: ElementPresentation = readFields(value, RULES);
  // These are applied last and in this order, since each of the first three may still refuse.
  return patched(presentation, {
    lineWebsite: present(value.lineWebsite, validateLineWebsite),
    studio: presentation.studio ? normalizeStudioDesign(presentation.studio) : undefined,
    crop: present(value.crop, validateImageCrop),
    lineOrder: Array.isArray(value.lineOrder) ? cleanLineOrder(value.lineOrder) : undefined,
  });
});

const present = <T>(value: unknown, validate: (value: unknown) => T): T | undefined =>
  value === undefined ? undefined : validate(value);

const cleanLineOrder = (ids: readonly unknown[]): string[] =>
  [...new Set(ids.filter((id) => isShortText(id)) as string[])].slice(0, 5000);

export function elementPresentationOf(node: BoardNode): ElementPresentation {
  return node.elementPresentation ?? DEFAULT_ELEMENT_PRESENTATION;
}

/** The nodes on one surface of a map: 1 is the profile, every other number the inner map. */
export function nodesOnSurface(nodes: readonly BoardNode[], surfaceNumber: number): BoardNode[] {
  const wanted = surfaceNumber === 1 ? 'profile' : 'inner';
  return nodes.filter((node) => elementPresentationOf(node).surface === wanted);
}
