import { createRequire } from 'node:module';
import * as fontkit from 'fontkit';

const require = createRequire(import.meta.url);
const ttf = (family, weight) => {
  const name = family.replace(/(^|-)(.)/g, (_, _dash, letter) => letter.toUpperCase());
  return require.resolve(`@expo-google-fonts/${family}/${weight}/${name}_${weight}.ttf`);
};

/** Every face of the books. Its name is family and style: "serif", "serif-bold", "serif-italic", … */
const FILES = {
  serif: ttf('literata', '400Regular'),
  'serif-italic': ttf('literata', '400Regular_Italic'),
  'serif-bold': ttf('literata', '700Bold'),
  sans: ttf('schibsted-grotesk', '400Regular'),
  'sans-italic': ttf('schibsted-grotesk', '400Regular_Italic'),
  'sans-bold': ttf('schibsted-grotesk', '700Bold'),
  'sans-black': ttf('schibsted-grotesk', '900Black'),
  arabic: ttf('markazi-text', '400Regular'),
  'arabic-bold': ttf('markazi-text', '700Bold'),
  mathematics: ttf('noto-sans-math', '400Regular'),
};
export const fontFile = (face) => FILES[face];

/** What a letter is wide on average, at size 1: the column of a typewriter. */
export const COLUMN = 0.5;

/** Arabic letters are drawn small in their em square. */
export const faceScale = (face) => (face.startsWith('arabic') ? 1.28 : 1);

const opened = new Map();
function fontOf(face) {
  if (!opened.has(face)) opened.set(face, fontkit.openSync(FILES[face]));
  return opened.get(face);
}

/** Letters, their marks, comma, semicolon and question mark. */
const ARABIC = /[\p{Script=Arabic}\u064b-\u065f\u060c\u061b\u061f]/u;

/** The face that has the character: the wanted one, else one for other scripts and signs; nothing if none has it. */
export function faceFor(character, wanted) {
  const bold = wanted.endsWith('-bold') || wanted.endsWith('-black');
  const candidates = ARABIC.test(character) ? [bold ? 'arabic-bold' : 'arabic'] : [wanted, 'serif', 'mathematics'];
  return candidates.find((face) => fontOf(face).hasGlyphForCodePoint(character.codePointAt(0)));
}

const widths = new Map();

/** The width of a word or a blank in points, at size 1. */
export function widthOf(text, face) {
  const key = `${face}\n${text}`;
  let width = widths.get(key);
  if (width === undefined) {
    const font = fontOf(face);
    width = (font.layout(text).advanceWidth / font.unitsPerEm) * faceScale(face);
    widths.set(key, width);
  }
  return width;
}
