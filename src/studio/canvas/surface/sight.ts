import { edgeBounds, edgePath, strokePath } from '../../../model/board/edge-path';
import { type Box, overlaps, strokeBounds } from '../../../model/board/geometry';
import type { BoardEdge, BoardNode, BoardStroke } from '../../../model/board/types';
import type { Canvas } from '../canvas';

/** Connections and strokes are shown up to this share of the screen beyond its edges. */
const MARGIN = 0.5;

/** The style of connections and strokes until they are known to be in sight. Afterwards only `look` changes it. */
export const HIDDEN = { display: 'none' };

/** Lets gestures and `look` find the element of a connection or stroke. */
export const partRef = (parts: Map<string, SVGElement>, id: string) => (element: SVGElement | null) => {
  if (!element) return;
  parts.set(id, element);
  return () => void parts.delete(id);
};

/** The shown parts, so that only differences are written. All of them are hidden at first. */
const shown = new WeakSet<SVGElement>();

/** The points that the paths of strokes lead along. */
const written = new WeakMap<SVGElement, BoardStroke['points']>();

/**
 * Hides connections and strokes that are far beyond the edges of the screen, so that the browser doesn't paint them.
 * They are looked through again when the camera has used up the margin, and by `look` when the board has changed.
 */
export function createSight({ store, camera, parts }: Canvas) {
  let looked: Box | undefined;

  const look = (): void => {
    const { nodes, edges, strokes } = store.getBoard();
    const sight = camera.sight(MARGIN);
    looked = sight;
    for (const edge of edges) show(parts.edges.get(edge.id), isEdgeIn(edge, nodes, sight));
    for (const stroke of strokes) {
      const part = parts.strokes.get(stroke.id);
      const isSeen = overlaps(strokeBounds(stroke), sight);
      if (isSeen && part && written.get(part) !== stroke.points) {
        written.set(part, stroke.points);
        part.setAttribute('d', strokePath(stroke));
      }
      show(part, isSeen);
    }
  };

  const stop = camera.watch(() => {
    if (!looked || !contains(looked, camera.sight())) look();
  });
  return { look, stop };
}

function show(part: SVGElement | undefined, isSeen: boolean): void {
  if (!part || shown.has(part) === isSeen) return;
  if (isSeen) shown.add(part);
  else shown.delete(part);
  part.style.display = isSeen ? '' : 'none';
}

function isEdgeIn(edge: BoardEdge, nodes: readonly BoardNode[], sight: Box): boolean {
  const path = edgePath(edge, nodes);
  return path !== undefined && overlaps(edgeBounds(path), sight);
}

const contains = (outer: Box, inner: Box): boolean =>
  inner.x >= outer.x &&
  inner.y >= outer.y &&
  inner.x + inner.w <= outer.x + outer.w &&
  inner.y + inner.h <= outer.y + outer.h;
