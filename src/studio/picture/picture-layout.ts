import { isDarkPaper } from '../../base/colours';
import type { Point } from '../../base/geometry';
import { patched } from '../../base/patched';
import { BOARD_BACKGROUNDS } from '../../content/looks/card-palettes';
import { type EdgeGeometry, edgePath } from '../../model/board/edge-path';
import { boardBounds } from '../../model/board/geometry';
import { inkOn, strokeInk } from '../../model/board/node-style';
import type { BoardDocument, BoardEdge, BoardNode, BoardStroke } from '../../model/board/types';

export interface PictureEdge {
  edge: BoardEdge;
  path: EdgeGeometry;
  lineWidth: number;
  opacity: number;
  dash: readonly number[];
  /** Arrow heads as open lines of three points. */
  heads: readonly (readonly [Point, Point, Point])[];
}

/** What a picture of a board shows, from the back to the front, in board units. */
interface PictureLayout {
  /** In pixels. */
  width: number;
  height: number;
  /** Pixels for each board unit. */
  scale: number;
  /** The board point in the picture's top left corner. */
  origin: Point;
  background: string;
  frames: readonly BoardNode[];
  edges: readonly PictureEdge[];
  cards: readonly BoardNode[];
  strokes: readonly BoardStroke[];
}

const MARGIN = 70;
const LONGEST_SIDE = 8192;
const MOST_PIXELS = 24_000_000;

/** The whole board, or only the selected nodes with the connections among them. */
export function pictureLayout(board: BoardDocument, selection?: readonly string[]): PictureLayout {
  const chosen = selection && new Set(selection);
  const nodes = chosen ? board.nodes.filter(({ id }) => chosen.has(id)) : board.nodes;
  const strokes = chosen ? [] : board.strokes;
  const isOnDark = isDarkPaper(BOARD_BACKGROUNDS[board.background]);
  const { x, y, w, h } = boardBounds({ ...board, nodes, strokes });
  const width = w + 2 * MARGIN;
  const height = h + 2 * MARGIN;
  const scale = Math.min(2, LONGEST_SIDE / Math.max(width, height), Math.sqrt(MOST_PIXELS / (width * height)));
  return {
    width: Math.max(1, Math.round(width * scale)),
    height: Math.max(1, Math.round(height * scale)),
    scale,
    origin: { x: x - MARGIN, y: y - MARGIN },
    background: BOARD_BACKGROUNDS[board.background],
    frames: nodes.filter(({ kind }) => kind === 'frame'),
    edges: board.edges.flatMap((edge) => pictureEdge(edge, nodes) ?? []),
    strokes: strokes.map((stroke) => patched(stroke, { color: strokeInk(isOnDark, stroke.color) })),
    cards: nodes
      .filter(({ kind }) => kind !== 'frame')
      .map((node) => patched(node, { color: inkOn(board.background, node) })),
  };
}

const DASHES: Partial<Record<BoardEdge['style'], readonly number[]>> = { dashed: [12, 8], dotted: [2, 8] };

/** Returns nothing if one of its cards is missing. */
export function pictureEdge(edge: BoardEdge, nodes: readonly BoardNode[]): PictureEdge | undefined {
  const path = edgePath(edge, nodes);
  if (!path) return undefined;
  const { style, width } = edge;
  const isRibbon = style === 'ribbon';
  const heads = [];
  if (style === 'arrow' || style === 'double') heads.push(arrowHead(path.from, path.to));
  if (style === 'double') heads.push(arrowHead(path.to, path.from));
  return {
    edge,
    path,
    lineWidth: isRibbon ? 5 * width : width,
    opacity: isRibbon ? 0.4 : 1,
    dash: DASHES[style] ?? [],
    heads,
  };
}

function arrowHead(from: Point, tip: Point): [Point, Point, Point] {
  const back = Math.atan2(from.y - tip.y, from.x - tip.x);
  const end = (angle: number) => ({ x: tip.x + 16 * Math.cos(angle), y: tip.y + 16 * Math.sin(angle) });
  return [end(back - 0.45), tip, end(back + 0.45)];
}

export function pictureName(title: string, isSelection: boolean): string {
  const kept = [...title.replace(/[^\p{L}\p{M}\p{N} _-]/gu, '')].slice(0, 60).join('').trim();
  return `${kept || 'Plexa'}${isSelection ? '-selection' : ''}.png`;
}
