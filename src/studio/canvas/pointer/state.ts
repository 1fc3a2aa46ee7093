import type { Point } from '../../../base/geometry';
import type { StudioTool } from '../../../content/vocabulary/canvas-tools';
import type { Box } from '../../../model/board/geometry';
import type { BoardDocument, BoardView, StrokeBrush } from '../../../model/board/types';
import type { NewStroke, NodeBoxes } from '../../../model/canvas/canvas-changes';

// Positions on the screen are in pixels from the top left corner of the canvas; `boardPoint` converts them.

/** What the pointer model has to know about the canvas, as it is when an event arrives. */
export interface CanvasScene {
  board: BoardDocument;
  /** The camera on screen, which enters the board only when it rests. */
  view: BoardView;
  tool: StudioTool;
  selection: readonly string[];
  /** Taps add to the selection. */
  multiSelect: boolean;
  /** The node at which a connection begins that is being drawn. */
  connectionStart?: string | undefined;
  brush: StrokeBrush;
  brushColor: string;
  brushWidth: number;
}

export interface CanvasPointerEvent {
  type: 'down' | 'move' | 'up' | 'cancel';
  pointer: number;
  at: Point;
  /** All places since the former event, if the browser reports several at once. */
  path?: readonly Point[];
  shift?: boolean;
  byFinger?: boolean | undefined;
  /** The middle mouse button was pressed, which always pans. */
  middle?: boolean;
  /** The node whose resize handle was pressed. */
  handle?: string | undefined;
}

/** What a gesture shows besides the board while it lasts. */
export type CanvasPreview =
  | { type: 'place'; boxes: NodeBoxes }
  | { type: 'ink'; stroke: NewStroke }
  | { type: 'box'; box: Box }
  /** Strokes that will be gone. */
  | { type: 'erase'; strokes: readonly string[] };

/** What has to happen. Everything but "view" happens once, at the end of a tap or gesture, and is one undo step. */
export type CanvasEffect =
  | { type: 'view'; view: BoardView }
  /** The new selection: nodes or a connection. `inspect` opens the design panel. */
  | { type: 'select'; nodes: readonly string[]; edge?: string; inspect?: true }
  | { type: 'place'; boxes: NodeBoxes }
  /** Offer to connect two nodes, or withdraw the former offer. */
  | { type: 'offer'; pair?: { from: string; to: string } }
  | { type: 'ink'; stroke: NewStroke }
  | { type: 'eraseStrokes'; strokes: readonly string[] }
  | { type: 'eraseNode'; node: string }
  | { type: 'connectFrom'; node: string }
  | { type: 'connect'; from: string; to: string }
  | { type: 'create'; kind: 'note' | 'text'; point: Point }
  /** Show the label with this key. */
  | { type: 'notice'; label: 'limit' | 'edgeSecond' };

/** The place of a press, from which taps and drags are measured. */
export interface Press {
  pointer: number;
  /** On the screen and on the board. */
  at: Point;
  point: Point;
  /** On the screen: a press that moves less is a tap. */
  slip: number;
  view: BoardView;
  shift: boolean;
  middle: boolean;
  /** The uppermost node there, as if there were no connections. */
  node?: string | undefined;
  /** The connection there, unless a card covers it. */
  edge?: string | undefined;
}

export const boardPoint = ({ x, y }: Point, view: BoardView): Point => ({
  x: (x - view.x) / view.zoom,
  y: (y - view.y) / view.zoom,
});
