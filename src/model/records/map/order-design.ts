import {
  anything,
  isHexColor,
  numberIn,
  optional,
  type RulesFor,
  recordValidator,
  required,
  text,
} from '../../../base/checks';
import { type ImageCrop, validateImageCrop } from '../image-crop';

/** The design of one surface of an order. Colours are "#rrggbb". */
export interface OrderDesign {
  background: string;
  foreground: string;
  accent: string;
  tileFill: string;
  tileOpacity: number;
  radius: number;
  /** How much of its cell a tile fills, as a share. */
  tileScale: number;
  /** How much pictures are darkened under text. */
  imageShade: number;
  backgroundAssetId?: string;
  backgroundCrop?: ImageCrop;
}

const RULES: RulesFor<OrderDesign> = {
  background: required(isHexColor, 'order-design'),
  foreground: required(isHexColor, 'order-design'),
  accent: required(isHexColor, 'order-design'),
  tileFill: required(isHexColor, 'order-design'),
  tileOpacity: required(numberIn(0, 1), 'order-design'),
  radius: required(numberIn(0, 48), 'order-design'),
  tileScale: required(numberIn(0.5, 0.88), 'order-design'),
  imageShade: required(numberIn(0, 1), 'order-design'),
  backgroundAssetId: optional(text(150, 1), 'order-design'),
  backgroundCrop: optional(anything, '', validateImageCrop),
};

export const validateOrderDesign = recordValidator(RULES, 'order-design');

/** The designs of the three surfaces before anyone has changed them. */
export const DEFAULT_ORDER_DESIGNS = {
  inner: {
    background: '#f2dfcb',
    foreground: '#493e34',
    accent: '#9b623a',
    tileFill: '#fffaf2',
    tileOpacity: 0.2,
    radius: 12,
    tileScale: 0.72,
    imageShade: 0.35,
  },
  profile: {
    background: '#f5f1ec',
    foreground: '#3e3d3a',
    accent: '#806249',
    tileFill: '#ffffff',
    tileOpacity: 0.35,
    radius: 12,
    tileScale: 0.72,
    imageShade: 0.35,
  },
  elements: {
    background: '#f4ede2',
    foreground: '#493e34',
    accent: '#9b7748',
    tileFill: '#fffaf2',
    tileOpacity: 0.3,
    radius: 12,
    tileScale: 0.72,
    imageShade: 0.35,
  },
} as const satisfies Record<string, OrderDesign>;

/** The same for people who have chosen dark pages; the ground is theirs. */
export const DARK_ORDER_COLOURS = { foreground: '#f5efe1', accent: '#d98a4f', tileFill: '#222d25' } as const;

export type OrderSurface = keyof typeof DEFAULT_ORDER_DESIGNS;
