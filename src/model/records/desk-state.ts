import type { ElementKey, ElementRef } from './element-ref';

/** A reading desk: the cards of its books, thoughts beside them, frames around them, and the view. */
export interface DeskState {
  version: 1;
  /** The desk of earlier versions, kept outside the project, was taken over or found absent. */
  legacyImported: boolean;
  books: Readonly<Record<ElementKey, DeskCard>>;
  notes: readonly DeskNote[];
  frames: readonly DeskFrame[];
  camera?: DeskCamera;
}

/** A card on the desk, in desk units. */
export interface DeskCard {
  x: number;
  y: number;
  /** Width. */
  size: number;
  page: number;
  open: boolean;
  hidden?: true;
  /** Id of a frame of this desk. */
  frame?: string;
  collectionGroup?: string;
  /** The person moved the card out of its automatic frame. */
  customFrame?: boolean;
}

export interface DeskNote extends DeskCard {
  id: string;
  text: string;
  /** The note's own element, once it has one. */
  ref?: ElementRef;
  /** The book from which the note was taken, and the place in it. */
  book?: ElementKey;
  sourcePage?: number;
  sourceVersion?: string;
  box?: PageBox;
  quote?: string;
}

/** An area of a page, as shares of its width and height. */
export interface PageBox {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface DeskFrame {
  id: string;
  name: string;
  group?: string;
  x: number;
  y: number;
  width?: number;
  height?: number;
}

/** The desk point in the top left corner of the view, and the scale. */
export interface DeskCamera {
  x: number;
  y: number;
  scale: number;
}
