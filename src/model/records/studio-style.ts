/*
 * Turns tile designs of uncertain content into complete ones. A table gives each field its repair,
 * and `repaired` runs such a table over a record. The table for a whole design calls the
 * normalizers for style and layers, which are memoized. Image layers and the icon address go
 * through `checkMediaLink`, which refuses what it can't accept.
 */
import { isHexColor, oneOf } from '../../base/checks';
import { clamp } from '../../base/clamp';
import { isBase64 } from '../../base/files/base64';
import { generateId } from '../../base/ids';
import { asRecord, type PlainObject } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { addressText } from '../../base/web-address';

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

/** The design of a tile. Colours are "#rrggbb". */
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

/** A text, symbol, picture or shape on a tile. Positions are percent of the tile. */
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

/** The design of one tile. */
export interface StudioDesign {
  type: StudioElementType;
  style: StudioStyle;
  layers: readonly StudioLayer[];
  iconUrl: string;
}

// Designs are repaired instead of refused: a tile with an unknown value still renders. Only media links can be refused.

/** Converts any value to a valid one. */
type Repair<T> = (value: unknown) => T;
/**
 * `-?` makes each field mandatory in a table, so a field added to a design type doesn't compile
 * until it has a repair.
 */
type RepairsFor<T> = { readonly [Field in keyof T]-?: Repair<T[Field]> };

/**
 * A text that is too long is cut at `max`, not replaced. The fallback is for values that aren't
 * strings.
 */
export const textField =
  (fallback = '', max = 10_000): Repair<string> =>
  (value) =>
    typeof value === 'string' ? cutText(value, max) : fallback;

/**
 * `NoInfer` makes T come from `choices` alone, so a fallback that isn't one of them fails to
 * compile.
 */
const choiceField = <T extends string>(fallback: NoInfer<T>, choices: readonly T[]): Repair<T> => {
  const isKnown = oneOf(choices);
  return (value) => (isKnown(value) ? value : fallback);
};

/** Older designs store numbers as texts. */
const numberField =
  (fallback: number, min: number, max: number): Repair<number> =>
  (value) => {
    // `Number` would turn an empty array into 0 and a Date into milliseconds, so other types
    // become NaN first. Of those let through, null gives 0, true gives 1 and '12' gives 12.
    const number =
      value === null || ['number', 'string', 'boolean'].includes(typeof value) ? Number(value) : Number.NaN;
    // With a fallback of 145 and a range from 0 to 360, 400 becomes 360 and 'steep' becomes 145.
    // Infinity gets the fallback, not the maximum.
    return Number.isFinite(number) ? clamp(number, min, max) : fallback;
  };

/**
 * A valid colour is returned as written, capitals included. A colour name such as 'white' gets the
 * fallback.
 */
const colourField =
  (fallback: string): Repair<string> =>
  (value) =>
    isHexColor(value) ? (value as string) : fallback;

/**
 * Stricter than the numbers: 1 and 'true' both give false.
 */
const exactlyTrue: Repair<boolean> = (value) => value === true;

/**
 * Also the source of `DEFAULT_STUDIO_STYLE`, as a missing field gets its fallback. Changing a
 * fallback therefore also changes stored tiles that lack the field. Numbers are given as fallback,
 * minimum, maximum.
 */
const STYLE_FIELDS: RepairsFor<StudioStyle> = {
  bg: colourField('#15241d'),
  bg2: colourField('#304c38'),
  accent: colourField('#ec9d43'),
  fg: colourField('#ffffff'),
  fill: choiceField('gradient', ['solid', 'gradient']),
  font: choiceField('sans', ['sans', 'serif', 'mono']),
  angle: numberField(145, 0, 360),
  radius: numberField(22, 0, 36),
  border: numberField(1, 0, 5),
  shadow: numberField(25, 0, 60),
  textSize: numberField(18, 12, 40),
  weight: numberField(600, 300, 900),
  align: choiceField('left', ['left', 'center', 'right']),
  position: choiceField('bottom', ['top', 'center', 'bottom']),
  padding: numberField(20, 8, 40),
  iconSize: numberField(42, 16, 70),
  iconShape: choiceField('none', ['none', 'circle', 'square']),
  mediaFit: choiceField('cover', ['cover', 'contain']),
  mediaX: numberField(50, 0, 100),
  mediaY: numberField(50, 0, 100),
  brightness: numberField(100, 30, 170),
  saturation: numberField(100, 0, 200),
  blur: numberField(0, 0, 12),
  overlay: numberField(45, 0, 90),
  animation: choiceField('none', ['none', 'breathe', 'float', 'pulse', 'rotate']),
  duration: numberField(4, 1, 12),
  hover: choiceField('lift', ['none', 'lift', 'glow']),
  active: choiceField('glow', ['none', 'glow', 'press']),
  showLabel: exactlyTrue,
};

/**
 * Leaves out two fields that `normalizeStudioLayer` handles itself: an id may have to be
 * generated, and the check of a value depends on the layer's kind.
 */
const LAYER_FIELDS: RepairsFor<Omit<StudioLayer, 'id' | 'value'>> = {
  kind: choiceField('text', ['text', 'icon', 'image', 'shape']),
  x: numberField(50, 0, 100),
  y: numberField(50, 0, 100),
  size: numberField(24, 8, 100),
  rotate: numberField(0, -180, 180),
  opacity: numberField(100, 0, 100),
  color: colourField('#ffffff'),
  shape: choiceField('circle', ['circle', 'square', 'line']),
};

const layerText = textField('Text', 3000);

/**
 * Walks the table, not the record: fields without a repair are dropped, and missing ones reach
 * their repair as undefined.
 */
function repaired<T>(record: PlainObject, fields: RepairsFor<T>): T {
  const entries = Object.entries<Repair<unknown>>(fields).map(([field, repair]) => [field, repair(record[field])]);
  return Object.fromEntries(entries) as T;
}

export const normalizeStudioStyle = memoizeValidator((value): StudioStyle => repaired(asRecord(value), STYLE_FIELDS));

/** Layers are cached one by one, since a picture in one of them may be several megabytes. */
export const normalizeStudioLayer = memoizeValidator((value): StudioLayer => {
  const layer = asRecord(value);
  // The kind is tested before its repair, which is enough: only 'image' comes out of the repair as
  // 'image', and an unknown kind becomes 'text', whose value needs no link check.
  return {
    id: textField()(layer.id) || generateId(),
    value: layer.kind === 'image' ? checkMediaLink(layer.value, true) : layerText(layer.value),
    ...repaired(layer, LAYER_FIELDS),
  };
});

export const studioElementType = choiceField('note', STUDIO_ELEMENT_TYPES);

const DESIGN_FIELDS: RepairsFor<StudioDesign> = {
  type: studioElementType,
  style: normalizeStudioStyle,
  // The cast relies on the parameter type of `normalizeStudioDesign`: there must be a list here,
  // though its entries may have any shape.
  layers: (layers) => (layers as readonly unknown[]).map(normalizeStudioLayer),
  iconUrl: (address) => checkMediaLink(address, true),
};

export const normalizeStudioDesign = (design: StudioDesign): StudioDesign => repaired({ ...design }, DESIGN_FIELDS);

/**
 * Computed while the module loads, so it has to stand below `STYLE_FIELDS` and the normalizer.
 */
export const DEFAULT_STUDIO_STYLE: StudioStyle = normalizeStudioStyle({});

/**
 * SVG is left out, as it can contain scripts. The length of the match also tells where the Base64
 * part begins.
 */
const EMBEDDED_PICTURE = /^data:image\/(png|jpeg|webp|gif);base64,/;
/**
 * Allows a single file name without further dots or slashes, so a path with '..' can't match.
 */
const LOCAL_PICTURE = /^\/assets\/[a-z_]+\.jpg$/;

/** Validates the address of a medium: https or, with `allowPictures`, a data URL or a packaged picture. */
export function checkMediaLink(value: unknown, allowPictures = false): string {
  // Any falsy value counts as no link and is valid, whether or not pictures are allowed.
  if (!value) return '';
  // Counts the characters of the whole link. Base64 takes four for three bytes, so an embedded
  // picture can have about 2.25 million bytes.
  if (typeof value !== 'string' || value.length > 3_000_000) return refuse('Ungültiger Medien-Link.');
  const head = EMBEDDED_PICTURE.exec(value)?.[0];
  // For a PNG the head is 22 characters long, so the Base64 check is given 22 as its start.
  const isPicture = head ? isBase64(value, head.length) : LOCAL_PICTURE.test(value);
  if (allowPictures && isPicture) return value;
  return addressText(value, 'media') || refuse('Nur HTTPS oder eingebettete Rasterbilder erlaubt.');
}
