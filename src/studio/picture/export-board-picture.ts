import type { Locale } from '../../base/languages';
import { refuse } from '../../base/refuse';
import { strokePath } from '../../model/board/edge-path';
import type { BoardDocument, BoardStroke } from '../../model/board/types';
import { saveBlob } from '../../shell/files/save-file';
import { drawEdge } from './draw-edge';
import { drawBoardNode } from './draw-node';
import { pictureLayout, pictureName } from './picture-layout';

type Context = CanvasRenderingContext2D;

interface PictureOptions {
  /** Contains the cards on screen. */
  container: ParentNode;
  locale: Locale;
  /** The project, if the board is one of its inner ones. */
  root?: BoardDocument;
  /** Ids of the only nodes to show. */
  selection?: readonly string[];
}

/** Saves a picture of a board. Rejects with "canvas", "media" or "export-cancelled". */
export async function exportBoardPicture(board: BoardDocument, options: PictureOptions): Promise<void> {
  const picture = await drawBoardPicture(board, options);
  await saveBlob(picture, pictureName(board.title, options.selection !== undefined));
}

export async function drawBoardPicture(
  board: BoardDocument,
  { container, locale, root = board, selection }: PictureOptions,
): Promise<Blob> {
  const { width, height, scale, origin, background, ...content } = pictureLayout(board, selection);
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d') ?? refuse('canvas');
  context.fillStyle = background;
  context.fillRect(0, 0, width, height);
  context.scale(scale, scale);
  context.translate(-origin.x, -origin.y);
  const surroundings = { root, board, container, locale, scale };
  for (const frame of content.frames) await drawBoardNode(context, frame, surroundings);
  for (const edge of content.edges) drawEdge(context, edge, background);
  for (const card of content.cards) await drawBoardNode(context, card, surroundings);
  for (const stroke of content.strokes) drawStroke(context, stroke);
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'));
  return blob ?? refuse('canvas');
}

function drawStroke(context: Context, stroke: BoardStroke): void {
  context.save();
  const { color, width, opacity } = stroke;
  Object.assign(context, {
    strokeStyle: color,
    lineWidth: width,
    globalAlpha: opacity,
    lineCap: 'round',
    lineJoin: 'round',
  });
  context.stroke(new Path2D(strokePath(stroke)));
  context.restore();
}
