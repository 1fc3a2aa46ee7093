import type { LocalizedText } from '../../base/languages';
import type { BoardTemplateId } from '../texts/studio-texts';

/** The colour of a card. */
export type TemplateColour = 'yellow' | 'green' | 'pink' | 'blue' | 'white';

export interface TemplateCard {
  kind: 'note' | 'text' | 'task' | 'list' | 'frame' | 'quote' | 'swatch' | 'table' | 'shape' | 'image' | 'map';
  /** Left, top, width and height in board units. */
  box: readonly [x: number, y: number, w: number, h: number];
  text: LocalizedText;
  body?: LocalizedText;
  colour?: TemplateColour;
  /** For swatches, "#rrggbb". */
  fill?: string;
  /** For pictures, the id of one that is packaged. */
  picture?: string;
  /** In days from today. */
  start?: number;
  end?: number;
  /** The frame that the card belongs to, by its name in the template. */
  frame?: string;
  /** The board that a card of the kind "map" opens. */
  inside?: TemplateBoard;
}

interface TemplateLine {
  from: string;
  to: string;
  label: LocalizedText;
}

export interface TemplateBoard {
  /** By names that only the template uses, from the back to the front. */
  cards: Readonly<Record<string, TemplateCard>>;
  lines?: readonly TemplateLine[];
}

export interface BoardTemplate extends TemplateBoard {
  title: LocalizedText;
}

export type FilledTemplateId = Exclude<BoardTemplateId, 'empty'>;
