import type { Locale } from '../../base/languages';
import { isRightToLeft } from '../../base/text';
import { SHAPE_OUTLINES } from '../../content/drawings/shape-outlines';
import { shownFileId } from '../../model/board/files/shown-file';
import { pictureBox, radians } from '../../model/board/geometry';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { entryToday } from '../../model/element/due';
import { assetUrl } from '../../model/files/board-asset';
import { resolveAssetUrl } from '../../shell/files/assets';
import { imageFilterCss, loadImage, roundRectPath } from '../../ui/canvas-drawing';
import { cardFacts } from '../../ui/records/entry-meta';
import { cardMarks } from './card-marks';
import type { Mark } from './text-block';

interface NodeSurroundings {
  /** The project, in which the cards have their records. */
  root: BoardDocument;
  board: BoardDocument;
  /** Contains the cards on screen, whose videos show the current frame. */
  container: ParentNode;
  locale: Locale;
  /** Pixels for each board unit: shadows and filters of a canvas ignore its transform. */
  scale: number;
}

type Context = CanvasRenderingContext2D;

/** Paints a card in board coordinates. Rejects with "media" if its picture can't be loaded. */
export async function drawBoardNode(context: Context, node: BoardNode, surroundings: NodeSurroundings): Promise<void> {
  const { x, y, w, h, rotation, opacity, kind } = node;
  const isMedia = (kind === 'image' || kind === 'video') && node.assetId !== '';
  const source = isMedia ? await mediaSource(node, surroundings) : undefined;
  context.save();
  context.translate(x + w / 2, y + h / 2);
  context.rotate(radians(rotation));
  context.translate(-w / 2, -h / 2);
  context.globalAlpha = opacity;
  drawBox(context, node, surroundings.scale);
  if (isMedia) drawMedia(context, node, source, surroundings.scale);
  else for (const mark of marksOf(context, node, surroundings)) drawMark(context, mark);
  context.restore();
}

function marksOf(context: Context, node: BoardNode, { root, board, locale }: NodeSurroundings): readonly Mark[] {
  const { node: dated, standard } = entryToday(root, { boardId: board.id, nodeId: node.id })!;
  return cardMarks(node, locale, measureWith(context), cardFacts(node, standard, locale), dated);
}

const measureWith = (context: Context) => (text: string, font: string) => {
  context.font = font;
  return context.measureText(text).width;
};

function drawBox(context: Context, node: BoardNode, scale: number): void {
  const { kind, w, h, radius, stroke, strokeWidth, dash } = node;
  const isShape = kind === 'shape';
  context.save();
  // Shapes are stretched with their box, also their lines.
  if (isShape) context.scale(w / 100, h / 100);
  const outline = isShape ? new Path2D(SHAPE_OUTLINES[node.shape]) : roundRect(w, h, radius);
  if (kind !== 'symbol') {
    context.save();
    setShadow(context, node, scale);
    context.fillStyle = fillOf(context, node, isShape ? [100, 100] : [w, h]);
    context.fill(outline, 'evenodd');
    context.restore();
  }
  if (strokeWidth > 0) {
    context.strokeStyle = stroke;
    context.lineWidth = isShape ? (strokeWidth * 100) / Math.min(w, h) : strokeWidth;
    context.setLineDash({ solid: [], dashed: [8, 6], dotted: [2, 5] }[dash]);
    context.stroke(outline);
  }
  context.restore();
}

function roundRect(w: number, h: number, radius: number): Path2D {
  const path = new Path2D();
  path.roundRect(0, 0, w, h, Math.min(radius, w / 2, h / 2));
  return path;
}

function fillOf(
  context: Context,
  { gradient, fill, fill2 }: BoardNode,
  [w, h]: [number, number],
): string | CanvasGradient {
  if (!gradient) return fill;
  const colours = context.createLinearGradient(0, 0, w, h);
  for (const [place, colour] of [fill, fill2].entries()) {
    colours.addColorStop(place, colour === 'transparent' ? '#ffffff00' : colour);
  }
  return colours;
}

const SHADOWS = {
  soft: { color: '#152b252b', blur: 20, x: 0, y: 8 },
  hard: { color: '#152b2544', blur: 0, x: 8, y: 8 },
  glow: { color: '', blur: 25, x: 0, y: 0 },
} as const;

function setShadow(context: Context, { shadow, stroke, rotation }: BoardNode, scale: number): void {
  if (shadow === 'none') return;
  const { color, blur, x, y } = SHADOWS[shadow];
  const angle = radians(rotation);
  context.shadowColor = color || stroke;
  context.shadowBlur = blur * scale;
  context.shadowOffsetX = (x * Math.cos(angle) - y * Math.sin(angle)) * scale;
  context.shadowOffsetY = (x * Math.sin(angle) + y * Math.cos(angle)) * scale;
}

interface MediaSource {
  picture: CanvasImageSource;
  w: number;
  h: number;
}

async function mediaSource(node: BoardNode, { board, container }: NodeSurroundings): Promise<MediaSource | undefined> {
  if (node.kind === 'image') {
    const picture = await loadImage(resolveAssetUrl(assetUrl(shownFileId(node, board), board)));
    return { picture, w: picture.naturalWidth, h: picture.naturalHeight };
  }
  // Ids may contain anything, so they aren't used in a selector.
  const cards = [...container.querySelectorAll<HTMLElement>('[data-node-id]')];
  const video = cards.find(({ dataset }) => dataset.nodeId === node.id)?.querySelector('video');
  const hasFrame = video && video.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA;
  return hasFrame ? { picture: video, w: video.videoWidth, h: video.videoHeight } : undefined;
}

function drawMedia(context: Context, node: BoardNode, source: MediaSource | undefined, scale: number): void {
  const { w, h, shape, flip, text } = node;
  clipMedia(context, node, shape === 'round' || shape === 'rectangle' ? undefined : SHAPE_OUTLINES[shape]);
  if (!source?.w || !source.h) {
    context.fillStyle = '#203f35';
    context.fillRect(0, 0, w, h);
    drawMark(context, {
      type: 'text',
      text: `▶ ${text}`,
      x: 20,
      y: h / 2,
      font: '22px Arial',
      color: '#ffffff',
      align: 'left',
      centred: true,
    });
    return;
  }
  if (flip) {
    context.translate(w, 0);
    context.scale(-1, 1);
  }
  context.filter = imageFilterCss({ ...node, blur: node.blur * scale });
  const box = pictureBox(node, source.w / source.h);
  context.drawImage(source.picture, box.x, box.y, box.w, box.h);
}

function clipMedia(context: Context, { w, h, radius }: BoardNode, outline: string | undefined): void {
  if (!outline) {
    roundRectPath(context, 0, 0, w, h, radius);
    context.clip();
    return;
  }
  const path = new Path2D();
  path.addPath(new Path2D(outline), new DOMMatrix([w / 100, 0, 0, h / 100, 0, 0]));
  context.clip(path, 'evenodd');
}

export function drawMark(context: Context, mark: Mark): void {
  if (mark.type === 'text') {
    context.font = mark.font;
    context.fillStyle = mark.color;
    context.textAlign = mark.align;
    context.textBaseline = mark.centred ? 'middle' : 'top';
    context.direction = isRightToLeft(mark.text) ? 'rtl' : 'ltr';
    context.fillText(mark.text, mark.x, mark.y, mark.maxWidth);
    return;
  }
  context.strokeStyle = mark.color;
  context.lineWidth = mark.lineWidth;
  context.beginPath();
  if (mark.type === 'box') context.rect(mark.x, mark.y, mark.w, mark.h);
  else for (const [x, y] of mark.points) context.lineTo(x, y);
  context.stroke();
}
