import { readableTextColor } from '../../base/colours';
import { roundRectPath } from '../../ui/canvas-drawing';
import { drawMark } from './draw-node';
import type { PictureEdge } from './picture-layout';

type Context = CanvasRenderingContext2D;

/** Draws a connection with its label, in board units. */
export function drawEdge(context: Context, pictured: PictureEdge, background: string): void {
  const { edge, path } = pictured;
  drawEdgeLine(context, pictured);
  context.save();
  context.font = '14px Arial';
  const { x, y } = path.labelAt;
  const label = path.label || '↔';
  const width = context.measureText(label).width + 20;
  context.fillStyle = background;
  roundRectPath(context, x - width / 2, y - 13, width, 26, 10);
  context.fill();
  drawMark(context, {
    type: 'text',
    text: label,
    x,
    y,
    font: '14px Arial',
    color: readableTextColor(background, edge.color),
    align: 'center',
    centred: true,
  });
  context.restore();
}

export function drawEdgeLine(context: Context, { edge, path, lineWidth, opacity, dash, heads }: PictureEdge): void {
  context.save();
  Object.assign(context, { strokeStyle: edge.color, lineWidth, lineCap: 'round', globalAlpha: opacity });
  context.setLineDash([...dash]);
  context.stroke(new Path2D(path.d));
  context.setLineDash([]);
  for (const head of heads) {
    context.beginPath();
    for (const { x, y } of head) context.lineTo(x, y);
    context.stroke();
  }
  context.restore();
}
