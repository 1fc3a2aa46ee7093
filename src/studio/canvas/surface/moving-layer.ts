import { groupBy } from '../../../base/group-by';
import { strokePath } from '../../../model/board/edge-path';
import type { Box } from '../../../model/board/geometry';
import { cardOf } from '../../../model/board/ink-on-cards';
import { strokeInk } from '../../../model/board/node-style';
import type { BoardDocument, BoardEdge, BoardStroke } from '../../../model/board/types';
import { type NewStroke, type NodeBoxes, placeNodes } from '../../../model/canvas/canvas-changes';
import { drawEdgeLine } from '../../picture/draw-edge';
import { pictureEdge } from '../../picture/picture-layout';
import type { Canvas } from '../canvas';
import type { CanvasPreview } from '../pointer/state';

interface Surface {
  /** What the camera moves. */
  world: HTMLElement;
  ink: HTMLCanvasElement;
  /** The frame with which cards are selected. */
  box: HTMLElement;
}

/**
 * Shows what a gesture moves, draws or erases until it ends. It lies above the still board, which the browser doesn't
 * have to paint again. Clear it before the board changes: it gives all parts back the styles that they had.
 */
export function createMovingLayer({ store, camera, parts, followInk }: Canvas, { world, ink, box }: Surface) {
  const context = ink.getContext('2d')!;
  let undo: (() => void)[] = [];
  let lifted: { edges: readonly BoardEdge[]; drawings: ReadonlyMap<string, SVGElement> } | undefined;
  let drawn = 0;
  let erased = 0;

  /** Clears the layer, and prepares it for drawing in board units. */
  const clear = (): void => {
    const { width, height } = camera.size;
    const density = window.devicePixelRatio;
    const { x, y, zoom } = camera.view();
    if (ink.width !== Math.round(width * density) || ink.height !== Math.round(height * density)) {
      ink.width = Math.round(width * density);
      ink.height = Math.round(height * density);
    }
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.clearRect(0, 0, ink.width, ink.height);
    context.setTransform(density * zoom, 0, 0, density * zoom, density * x, density * y);
  };

  const start = (): void => {
    clear();
    ink.style.display = 'block';
    undo.push(() => {
      ink.style.display = '';
      ink.style.opacity = '';
    });
  };

  /** Takes cards, their connections and what is drawn on them out of the still board. */
  const lift = (boxes: NodeBoxes) => {
    const ids = new Set(Object.keys(boxes));
    const { nodes, edges: allEdges, strokes } = store.getBoard();
    const edges = allEdges.filter(({ from, to }) => ids.has(from) || ids.has(to));
    // Without connections the surface stays hidden: the browser would show all of it anew in each frame.
    if (edges.length > 0) start();
    for (const { id } of edges) hide(parts.edges.get(id));
    for (const id of ids) {
      const card = parts.cards.get(id);
      if (!card) continue;
      const { width, height } = card.style;
      card.classList.add('is-lifted');
      undo.push(() => {
        card.classList.remove('is-lifted');
        Object.assign(card.style, { translate: '', width, height });
      });
    }
    const drawings = new Map<string, SVGElement>();
    for (const [id, drawn] of groupBy(strokes, (stroke) => cardOf(stroke, nodes)))
      if (ids.has(id)) drawings.set(id, liftDrawing(drawn));
    return { edges, drawings };
  };

  /** Shows strokes in a layer of their own, which can move without being painted again. */
  const liftDrawing = (strokes: readonly BoardStroke[]): SVGElement => {
    const drawing = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
    drawing.classList.add('vx-connections', 'is-lifted');
    for (const { id } of strokes) {
      const path = parts.strokes.get(id);
      if (path) drawing.append(path.cloneNode());
      hide(path);
    }
    world.append(drawing);
    undo.push(() => drawing.remove());
    return drawing;
  };

  const hide = (part: SVGElement | undefined): void => {
    if (!part) return;
    part.style.visibility = 'hidden';
    undo.push(() => {
      part.style.visibility = '';
    });
  };

  const place = (boxes: NodeBoxes): void => {
    lifted ??= lift(boxes);
    const board = store.getBoard();
    const moved = placeNodes(board, boxes);
    board.nodes.forEach((node, index) => {
      const next = moved.nodes[index]!;
      const card = next === node ? undefined : parts.cards.get(node.id);
      if (!card) return;
      const translate = `${next.x - node.x}px ${next.y - node.y}px`;
      card.style.translate = translate;
      const drawing = lifted!.drawings.get(node.id);
      if (drawing) drawing.style.translate = translate;
      if (next.w === node.w && next.h === node.h) return;
      Object.assign(card.style, { width: `${next.w}px`, height: `${next.h}px` });
      if (drawing) redraw(drawing, followInk(board, moved));
    });
    if (lifted.edges.length === 0) return;
    clear();
    for (const edge of lifted.edges) {
      const pictured = pictureEdge(edge, moved.nodes);
      if (pictured) drawEdgeLine(context, pictured);
    }
  };

  /** What marks something on a photo grows with it. */
  const redraw = (drawing: SVGElement, { strokes }: BoardDocument): void => {
    drawing.style.translate = '';
    for (const path of drawing.querySelectorAll<SVGElement>('[data-stroke-id]')) {
      const stroke = strokes.find(({ id }) => id === path.dataset.strokeId);
      if (stroke) path.setAttribute('d', strokePath(stroke));
    }
  };

  /** Draws only what is new. Translucent ink is opaque here, on a translucent layer. */
  const draw = ({ points, color, width, opacity }: NewStroke): void => {
    if (drawn === 0) {
      start();
      ink.style.opacity = String(opacity);
      const strokeStyle = strokeInk(ink.closest('[data-dark]') !== null, color);
      Object.assign(context, { strokeStyle, lineWidth: width, lineCap: 'round', lineJoin: 'round' });
    }
    context.beginPath();
    for (const { x, y } of points.slice(Math.max(0, drawn - 1))) context.lineTo(x, y);
    context.stroke();
    drawn = points.length;
  };

  const span = ({ x, y, w, h }: Box): void => {
    const view = camera.view();
    box.hidden = false;
    Object.assign(box.style, {
      transform: `translate(${x * view.zoom + view.x}px, ${y * view.zoom + view.y}px)`,
      width: `${w * view.zoom}px`,
      height: `${h * view.zoom}px`,
    });
  };

  const clean = (): void => {
    for (const step of undo) step();
    undo = [];
    lifted = undefined;
    drawn = erased = 0;
    box.hidden = true;
  };

  return {
    show(preview: CanvasPreview | undefined): void {
      if (!preview) clean();
      else if (preview.type === 'place') place(preview.boxes);
      else if (preview.type === 'ink') draw(preview.stroke);
      else if (preview.type === 'box') span(preview.box);
      else {
        for (const id of preview.strokes.slice(erased)) hide(parts.strokes.get(id));
        erased = preview.strokes.length;
      }
    },
  };
}

export type MovingLayer = ReturnType<typeof createMovingLayer>;
