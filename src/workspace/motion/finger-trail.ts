import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';

export interface FingerTrail {
  start(x: number, y: number): void;
  sample(x: number, y: number): void;
  clear(): void;
}

/** Milliseconds until a point of the trail has faded. */
const FADING = 210;
const GLOW_RADIUS = 25;

/** Draws a fading line behind the finger, on the first canvas in the element. Does nothing without one. */
export function createFingerTrail(container: HTMLElement): FingerTrail | null {
  const canvas = container.querySelector('canvas');
  const pen = canvas?.getContext('2d');
  if (!canvas || !pen) return null;

  let box = new DOMRect();
  let points: (Point & { time: number })[] = [];
  let frame = 0;

  function draw(now: number): void {
    frame = 0;
    pen!.clearRect(0, 0, box.width, box.height);
    points = points.filter(({ time }) => now - time < FADING);
    const strength = ({ time }: { time: number }) => clamp(1 - (now - time) / FADING);
    for (const [at, point] of points.entries()) {
      const before = points[at - 1];
      if (!before) continue;
      pen!.beginPath();
      pen!.moveTo(before.x, before.y);
      pen!.lineTo(point.x, point.y);
      pen!.lineWidth = 2 + 5 * strength(point);
      pen!.lineCap = 'round';
      pen!.strokeStyle = `rgb(255 255 255 / ${0.9 * strength(point)})`;
      pen!.stroke();
    }
    const newest = points.at(-1);
    if (!newest) return;
    const { x, y } = newest;
    const glow = pen!.createRadialGradient(x, y, 1, x, y, GLOW_RADIUS);
    glow.addColorStop(0, `rgb(255 255 255 / ${strength(newest)})`);
    glow.addColorStop(1, 'rgb(255 255 255 / 0)');
    pen!.fillStyle = glow;
    pen!.fillRect(x - GLOW_RADIUS, y - GLOW_RADIUS, 2 * GLOW_RADIUS, 2 * GLOW_RADIUS);
    frame = requestAnimationFrame(draw);
  }

  const trail: FingerTrail = {
    start(x, y) {
      trail.clear();
      box = canvas.getBoundingClientRect();
      const ratio = Math.min(2, devicePixelRatio || 1);
      canvas.width = Math.max(1, Math.round(box.width * ratio));
      canvas.height = Math.max(1, Math.round(box.height * ratio));
      pen.scale(ratio, ratio);
      trail.sample(x, y);
    },
    sample(x, y) {
      points.push({ x: x - box.left, y: clamp(y - box.top, 0, box.height), time: performance.now() });
      frame ||= requestAnimationFrame(draw);
    },
    clear() {
      cancelAnimationFrame(frame);
      frame = 0;
      points = [];
      pen.clearRect(0, 0, box.width, box.height);
    },
  };
  return trail;
}
