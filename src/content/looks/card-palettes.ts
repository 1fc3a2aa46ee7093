/*
 * Gives cards their initial look, and holds tile sizes and plain board colours. The palettes pass
 * through one function, which adds the settings they share. The styles by kind copy a palette and
 * add a font size, and a lookup returns one of them or the usual style.
 */
import { ownValue } from '../../base/lookup';

/** The colours that a palette sets on a card. */
const paletteStyle = (fill: string, fill2: string, color: string) => ({
  fill,
  fill2,
  color,
  stroke: fill,
  strokeWidth: 0,
  gradient: fill !== fill2,
  radius: 24,
  shadow: 'soft' as const,
  font: 'sans' as const,
  bold: true,
  animation: 'emerge' as const,
});

/**
 * The two fills differ in all ten palettes, so gradient is true throughout. One with the same fill
 * twice would get gradient false.
 */
export const CARD_PALETTES = {
  orchard: paletteStyle('#9f286f', '#d74b91', '#fff7fc'),
  cobalt: paletteStyle('#5550d8', '#7965ef', '#ffffff'),
  ocean: paletteStyle('#087e87', '#12a1a0', '#ffffff'),
  coral: paletteStyle('#ed705b', '#ff987e', '#2d242b'),
  citron: paletteStyle('#d9e97a', '#edeea7', '#26322c'),
  apricot: paletteStyle('#f2b46e', '#ffd1a2', '#352d35'),
  lilac: paletteStyle('#c9bdf4', '#e1d8ff', '#3d3265'),
  mint: paletteStyle('#b6dfcb', '#d4ecde', '#234b40'),
  graphite: paletteStyle('#282a36', '#43465b', '#f5f5fb'),
  frost: paletteStyle('#fefefe', '#f1f2fa', '#2b3043'),
};

/**
 * Naming any other palette here would give the same type, since paletteStyle returns them all.
 */
type CardStyle = (typeof CARD_PALETTES)['graphite'] & { fontSize: number };

/**
 * A 'word' card gets apricot at size 30, a 'frame' card cobalt at 23.
 */
const STYLE_BY_KIND: Readonly<Record<string, CardStyle>> = {
  word: { ...CARD_PALETTES.apricot, fontSize: 30 },
  note: { ...CARD_PALETTES.coral, fontSize: 24 },
  frame: { ...CARD_PALETTES.cobalt, fontSize: 23 },
  list: { ...CARD_PALETTES.mint, fontSize: 24 },
  image: { ...CARD_PALETTES.ocean, fontSize: 24 },
  video: { ...CARD_PALETTES.orchard, fontSize: 24 },
};
/**
 * Also what a kind without an entry gets, such as 'audio': graphite at size 24.
 */
const USUAL_STYLE: CardStyle = { ...CARD_PALETTES.graphite, fontSize: 24 };

/** The initial style of a card that becomes a tile. */
export const kindCardStyle = (kind: string): CardStyle => ownValue(STYLE_BY_KIND, kind) ?? USUAL_STYLE;

/** Sizes of tiles in board units. */
export const CARD_FORMATS = {
  square: { w: 280, h: 280 },
  wide: { w: 440, h: 248 },
  portrait: { w: 248, h: 440 },
  banner: { w: 480, h: 160 },
} as const;

/** Plain colour of each background, used where its pattern can't be shown. */
export const BOARD_BACKGROUNDS = {
  paper: '#f4eddb',
  dots: '#f6f4ed',
  grid: '#f6f4ed',
  dark: '#152b25',
  sage: '#dce5d7',
  blueprint: '#234e69',
  cork: '#cfaa7c',
  blank: '#ffffff',
} as const;
