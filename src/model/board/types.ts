import type { Point } from '../../base/geometry';
import type { BlockOperation } from '../graph/operation';
import type { ProjectGraph, ProjectHistoryEntry } from '../graph/types';
import type { LexicalSnapshot, WordEntry } from '../graph/word-model';
import type { ElementPresentation } from '../records/element-presentation';
import type { Evidence } from '../records/evidence';
import type { MainmapDocument } from '../records/map/mainmap-document';
import type { EDGE_STYLES, FONT_STACKS, NODE_KINDS, NODE_SHAPES, STROKE_BRUSHES, TILE_FORMATS } from './vocabulary';

export type NodeKind = (typeof NODE_KINDS)[number];
export type NodeShape = (typeof NODE_SHAPES)[number];
export type EdgeStyle = (typeof EDGE_STYLES)[number];
export type StrokeBrush = (typeof STROKE_BRUSHES)[number];
export type TileFormat = (typeof TILE_FORMATS)[number];
export type FontKey = keyof typeof FONT_STACKS;

/** "#rrggbb" or "transparent". */
export type Colour = string;
/** YYYY-MM-DD, or empty. */
export type Day = string;
/** YYYY-MM-DDTHH:MM:SS.mmmZ */
export type Instant = string;

declare const STORED: unique symbol;
/**
 * A `Day` or an `Instant` as it was written, which the compiler lets nobody show: the element may have been planned for
 * another time since, or repeat. `entryOn` says when it is; `storedDates` is for what stores, compares or moves dates.
 */
export type StoredDate = string | typeof STORED;
/**
 * A text that isn't all that an element says, or that nobody reads as it is stored: that of a concept, for instance, depends
 * on the reader's language. `element/text` says what people read; `storedTexts` is for what stores or changes it.
 */
type StoredText = string | typeof STORED;

export interface GridCell {
  col: number;
  row: number;
}

/** How many cells a tile covers, 1 to 3 each way. */
export interface TileSpan {
  cols: number;
  rows: number;
}

/**
 * One board. The root board is the whole project: sub-boards are in `maps`, and only the root contains the records of
 * all elements in `mainmap`. Boards never change in place. Unknown fields are kept.
 */
export interface BoardDocument {
  format: 'plexa';
  version: 1;
  id: string;
  title: string;
  isTemplate: boolean;
  createdAt: string;
  updatedAt: string;
  nodes: readonly BoardNode[];
  edges: readonly BoardEdge[];
  strokes: readonly BoardStroke[];
  assets: Readonly<Record<string, BoardAsset>>;
  view: BoardView;
  background: BoardBackground;
  snap: boolean;
  /** Ids of suggested connections that the person has dismissed. Not validated: read it with `dismissedSuggestions`. */
  dismissed?: unknown;
  maps?: readonly BoardDocument[];
  mainmap?: MainmapDocument;
  ruvCore?: ProjectGraph;
  ruvHistory?: readonly ProjectHistoryEntry[];
}

export type BoardBackground = 'paper' | 'dots' | 'grid' | 'dark' | 'sage' | 'blueprint' | 'cork' | 'blank';

/** Screen position = board position × `zoom` + (x, y). */
export interface BoardView {
  x: number;
  y: number;
  zoom: number;
}

export interface BoardNode {
  id: string;
  kind: NodeKind;
  /** Top left corner, in board units. */
  x: number;
  y: number;
  w: number;
  h: number;
  rotation: number;
  opacity: number;
  /** The title. */
  text: string;
  body: StoredText;
  tags: string;
  source: string;
  symbol: string;
  url: string;
  shape: NodeShape;
  fill: Colour;
  fill2: Colour;
  gradient: boolean;
  stroke: Colour;
  strokeWidth: number;
  dash: 'solid' | 'dashed' | 'dotted';
  radius: number;
  shadow: 'none' | 'soft' | 'hard' | 'glow';
  font: FontKey;
  fontSize: number;
  bold: boolean;
  italic: boolean;
  align: 'left' | 'center' | 'right';
  color: Colour;
  animation: 'none' | 'emerge' | 'breathe' | 'float';
  locked: boolean;
  /** Id of the surrounding frame on the same board, or empty. */
  group: string;
  assetId: string;
  fit: 'cover' | 'contain';
  focusX: number;
  focusY: number;
  /** Percent. */
  brightness: number;
  saturation: number;
  contrast: number;
  blur: number;
  flip: boolean;
  loop: boolean;
  /** Its first and last day in the time zone where it was written. */
  start: StoredDate;
  end: StoredDate;
  status: 'open' | 'progress' | 'done';
  priority: boolean;
  /** The node's role in the project graph. */
  ruvKind: string;
  ruvGroup: string;
  moment?: StoredDate;
  reminderEnabled?: boolean;
  /** The board that a node of kind "map" opens. */
  submapId?: string;
  tileFormat?: TileFormat;
  reactiveCell?: GridCell;
  reactiveStyle?: boolean;
  elementPresentation?: ElementPresentation;
  personalNotes?: StoredText;
  word?: WordEntry;
  operation?: BlockOperation;
  dictra?: LexicalSnapshot;
  officialDefinitionId?: string;
  functionModelId?: string;
  /** Index into `LOCALES`. */
  definitionLocale?: number;
  customElement?: boolean;
  noteFor?: NoteAnchor;
  /** Where the element was put when nobody had chosen its place. It still lies there until somebody moves it. */
  givenPlace?: GivenPlace;
  /** The title is taken from the first line of the body. */
  autoNamed?: boolean;
  wordFunction?: string;
  bib?: BibReference;
  ruvEvidence?: Evidence;
}

export interface GivenPlace extends Point {
  /** The free canvas has shown the element there, so only the person may move it now. */
  isLaidOut?: boolean;
}

export interface NoteAnchor {
  board: string;
  element?: string;
}

export interface BibReference {
  id: string;
  page: string;
  section: string;
}

export interface BoardEdge {
  id: string;
  from: string;
  to: string;
  label: string;
  effect: string;
  source: string;
  style: EdgeStyle;
  color: Colour;
  width: number;
  date: Day;
  /** The input port of a function block that this connection leads to. */
  flowPort?: string;
  factors?: EdgeFactors;
  ruvEvidence?: Evidence;
}

/** The effect of one element on another. */
export interface EdgeFactors {
  direction: 'supports' | 'limits' | 'mutual';
  strength: number;
  period: string;
  balancePoint: string;
  conditions: string;
  current: number | null;
  target: number | null;
  scale: number | null;
}

export interface BoardStroke {
  id: string;
  color: Colour;
  width: number;
  opacity: number;
  brush: StrokeBrush;
  points: readonly StrokePoint[];
  /** Id of the card on which it was drawn and with which it moves, '' for none. Read it with `cardOf`. */
  card?: string;
}

export interface StrokePoint {
  x: number;
  y: number;
  pressure?: number;
}

export interface BoardAsset {
  id: string;
  name: string;
  mime: string;
  /** Base64 data URL. */
  src: string;
}
