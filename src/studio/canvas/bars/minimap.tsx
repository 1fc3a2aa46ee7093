import { useEffect, useRef } from 'react';
import { boardBounds } from '../../../model/board/geometry';
import { useLocale } from '../../../shell/language/locale';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';
import { moveTo, restAt } from '../../../ui/motion/move-to';
import { CANVAS_LABELS } from '../canvas-labels';
import { fitToView } from '../commands/camera';
import { useBoard, useCanvas, useCanvasState } from '../use-canvas';

const MARGIN = 80;

/** The whole board in small, and the part of it that is on the screen. */
export function Minimap() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const isOn = useCanvasState(({ minimap }) => minimap);
  const nodes = useBoard((board) => board.nodes);
  const strokes = useBoard((board) => board.strokes);
  if (!isOn) return null;
  const { x, y, w, h } = boardBounds({ ...canvas.store.getBoard(), nodes, strokes });
  const sight = { x: x - MARGIN, y: y - MARGIN, w: w + 2 * MARGIN, h: h + 2 * MARGIN };
  return (
    <button
      type="button"
      className="vx-minimap"
      aria-label={p(CANVAS_LABELS.fit)}
      title={p(CANVAS_LABELS.fit)}
      onClick={() => fitToView(canvas)}
    >
      <svg viewBox={`${sight.x} ${sight.y} ${sight.w} ${sight.h}`} aria-hidden="true">
        {nodes.map((node) => (
          <rect
            key={node.id}
            x={node.x}
            y={node.y}
            width={node.w}
            height={node.h}
            rx="10"
            fill={node.fill === 'transparent' ? '#52796a' : node.fill}
            opacity={node.kind === 'frame' ? 0.15 : 0.7}
          />
        ))}
      </svg>
      <CameraFrame {...sight} />
    </button>
  );
}

/** It is as large as the screen and scaled, so that moving the camera changes only its transform. */
function CameraFrame({ x, y, w, h }: { x: number; y: number; w: number; h: number }) {
  const { camera } = useCanvas();
  const frame = useRef<HTMLElement>(null);
  useEffect(() => {
    const element = frame.current!;
    /** Of the minimap, which is hidden on small screens and beside panels. */
    let size = { width: 0, height: 0 };
    const paint = () => {
      if (size.width === 0) return;
      const share = Math.min(size.width / w, size.height / h);
      const left = (size.width - w * share) / 2;
      const top = (size.height - h * share) / 2;
      const view = camera.view();
      const scale = share / view.zoom;
      const at = { x: left + (-view.x / view.zoom - x) * share, y: top + (-view.y / view.zoom - y) * share };
      const place = camera.isMoving() ? moveTo : restAt;
      place(element, 'transform', `translate(${at.x}px, ${at.y}px) scale(${scale})`);
      if (camera.isMoving()) return;
      const { width, height } = camera.size;
      Object.assign(element.style, { width: `${width}px`, height: `${height}px`, borderWidth: `${1.2 / scale}px` });
    };
    const frames = createPageCoalescer<void>(paint);
    // Asked for its size, the browser would lay out the page once more after each change of the board.
    const sizes = new ResizeObserver(([entry]) => {
      size = entry!.contentRect;
      paint();
    });
    sizes.observe(element.parentElement!);
    const stop = camera.watch(frames.push);
    return () => {
      sizes.disconnect();
      stop();
      frames.cancel();
    };
  }, [camera, x, y, w, h]);
  return <i ref={frame} className="camera" />;
}
