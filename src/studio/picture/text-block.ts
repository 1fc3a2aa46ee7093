import { isRightToLeft } from '../../base/text';
import type { BoardNode } from '../../model/board/types';
import { FONT_STACKS } from '../../model/board/vocabulary';

/** The width of a text in a font, as a canvas measures it. */
export type Measure = (text: string, font: string) => number;

/** Something to paint on a card, measured from the card's top left corner. */
export type Mark =
  | {
      type: 'text';
      text: string;
      x: number;
      y: number;
      font: string;
      color: string;
      align: BoardNode['align'];
      /** `y` is the middle of the line, not its top. */
      centred?: true;
      /** Wider texts are squeezed. */
      maxWidth?: number;
    }
  | { type: 'box'; x: number; y: number; w: number; h: number; color: string; lineWidth: number }
  | { type: 'line'; points: readonly (readonly [x: number, y: number])[]; color: string; lineWidth: number };

export type TextStyle = Pick<BoardNode, 'font' | 'color' | 'align' | 'bold' | 'italic'>;

export const fontOf = ({ font, bold, italic }: Omit<TextStyle, 'color' | 'align'>, size: number): string =>
  `${italic ? 'italic ' : ''}${bold ? 'bold ' : ''}${size}px ${FONT_STACKS[font]}`;

const MARGIN = 20;
const LINE_HEIGHT = 1.3;

interface TextPlace {
  /** Of the box in which the text stands, with a margin on both sides. */
  w: number;
  left?: number;
  top: number;
  /** Lines that would pass it are left out. */
  bottom: number;
  size: number;
  /** The text on whose side it begins, if not its own. */
  beside?: string;
}

/** Breaks a text into lines. `end` is below all of them, also those that had no space. */
export function layoutText(
  measure: Measure,
  style: TextStyle,
  text: string,
  { w, left = 0, top, bottom, size, beside = text }: TextPlace,
): { marks: Mark[]; end: number } {
  const font = fontOf(style, size);
  const { color } = style;
  // "left" is the default, with which Arabic texts begin on the right.
  const align = style.align === 'left' && isRightToLeft(beside) ? 'right' : style.align;
  const step = size * LINE_HEIGHT;
  const width = w - 2 * MARGIN;
  const widthOf = (part: string) => measure(part, font);
  const lines = wrapCanvasText(widthOf, text, width, Math.max(0, Math.ceil(bottom / step)));
  const shown = lines.filter((_, i) => top + i * step + size <= bottom);
  if (shown.length > 0 && shown.length < lines.length) shown.push(withDots(shown.pop()!, widthOf, width));
  const x = left + { left: MARGIN, center: w / 2, right: w - MARGIN }[align];
  const marks = shown.map((line, i): Mark => ({ type: 'text', text: line, x, y: top + i * step, font, color, align }));
  return { marks, end: top + lines.length * step };
}

/** The last line of a text that goes on. */
function withDots(line: string, measure: (text: string) => number, width: number): string {
  const characters = [...line];
  while (characters.length > 0 && measure(`${characters.join('')}…`) > width) characters.pop();
  return `${characters.join('').trimEnd()}…`;
}

/** Breaks lines between words, and within a word that is too long for a line. */
export function wrapCanvasText(measure: (text: string) => number, text: string, width: number, most = 100): string[] {
  const lines: string[] = [];
  for (const paragraph of text.split(/\r?\n/)) {
    if (lines.length >= most) break;
    let line = '';
    const finish = () => {
      lines.push(line.trimEnd());
      line = '';
    };
    for (const token of paragraph.match(/\S+\s*|\s+/g) ?? []) {
      if (lines.length >= most) break;
      const word = token.trimEnd();
      if (line && measure(line + word) > width) finish();
      if (measure(line + word) <= width) {
        line += token;
        continue;
      }
      for (const character of word) {
        if (line && measure(line + character) > width) finish();
        line += character;
      }
      line += token.slice(word.length);
    }
    finish();
  }
  return lines.slice(0, most);
}
