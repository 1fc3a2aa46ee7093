import { useEffect, useRef } from 'react';
import { bindPointers } from '../pointer/bind-pointers';
import { useBoard, useCanvas, useCanvasState } from '../use-canvas';
import { bindDrops } from './bind-drops';
import { measureViewport } from './measure-viewport';
import { createMovingLayer } from './moving-layer';
import { paintCamera } from './paint-camera';
import { createSight } from './sight';
import { World } from './world';

/** The free canvas itself: an endless board that is moved, zoomed, and changed by gestures. */
export function Viewport() {
  const canvas = useCanvas();
  const title = useBoard((board) => board.title);
  const tool = useCanvasState((state) => state.tool);
  const viewport = useRef<HTMLElement>(null);
  const pattern = useRef<HTMLDivElement>(null);
  const world = useRef<HTMLDivElement>(null);
  const ink = useRef<HTMLCanvasElement>(null);
  const box = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const element = viewport.current!;
    canvas.parts.viewport = element;
    const moving = createMovingLayer(canvas, { world: world.current!, ink: ink.current!, box: box.current! });
    const { look, stop } = createSight(canvas);
    const stops = [
      measureViewport(canvas, element),
      paintCamera(canvas.camera, { pattern: pattern.current!, world: world.current! }),
      bindPointers(canvas, element, moving),
      bindDrops(canvas, element),
      stop,
      () => {
        canvas.parts.viewport = canvas.parts.look = undefined;
      },
    ];
    canvas.parts.look = look;
    look();
    return () => {
      for (const stop of stops) stop();
    };
  }, [canvas]);

  return (
    <section
      ref={viewport}
      className={`vx-viewport vx-mode-${tool}`}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: keys act on the whole canvas
      tabIndex={0}
      aria-label={`Korvo Ruv · ${title}`}
    >
      <div ref={pattern} className="vx-pattern" />
      <div ref={world} className="vx-world">
        <World />
      </div>
      <canvas ref={ink} className="vx-moving" />
      <div ref={box} className="vx-selection-box" hidden />
    </section>
  );
}
