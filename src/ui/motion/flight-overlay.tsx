import { useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { CroppedImage } from '../crop/cropped-image';
import './flight.css';
import { currentFlight, endFlight, type FlightTile, subscribeFlight } from './zoom-flight';

const EASING = 'cubic-bezier(.2, .78, .2, 1)';

/** Renders the running zoom flight. Only one per page may be active. */
export function FlightOverlay({ active = true }: { active?: boolean }) {
  const flight = useSyncExternalStore(subscribeFlight, currentFlight);
  const layer = useRef<HTMLDivElement>(null);
  const destination = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    if (!active || !flight || !layer.current) return;
    const { id, from, to, duration } = flight;
    if (!(duration > 0)) {
      endFlight(id);
      return;
    }
    const start = `translate3d(${from.x - to.x}px, ${from.y - to.y}px, 0) scale(${from.w / to.w}, ${from.h / to.h})`;
    const timing: KeyframeAnimationOptions = { duration, easing: EASING, fill: 'forwards' };
    const flying = layer.current.animate(
      [
        { transform: start, opacity: 1, filter: 'brightness(1)' },
        { transform: 'none', opacity: 1, filter: 'brightness(1.08)', offset: 0.82 },
        { transform: 'none', opacity: 0, filter: 'brightness(1)' },
      ],
      timing,
    );
    const arriving = destination.current?.animate(
      [
        { opacity: 0, scale: 0.88 },
        { opacity: 0.65, scale: 1, offset: 0.6 },
        { opacity: 0, scale: 1.05 },
      ],
      timing,
    );
    flying.onfinish = () => endFlight(id);
    return () => {
      flying.cancel();
      arriving?.cancel();
    };
  }, [active, flight]);

  if (!active || !flight) return null;
  const { direction, to, tiles, background } = flight;
  return (
    <div
      ref={layer}
      className="vx-spatial-flight"
      data-spatial-flight={direction}
      aria-hidden="true"
      style={{ left: to.x, top: to.y, width: to.w, height: to.h, background }}
    >
      <i className="vx-spatial-flight-grid" />
      <i ref={destination} className="vx-spatial-destination" />
      {tiles.map((tile, place) => (
        <Tile key={place} tile={tile} />
      ))}
    </div>
  );
}

function Tile({ tile: { x, y, w, h, src, crop, radius, opacity, fill } }: { tile: FlightTile }) {
  const share = (part: number) => `${100 * part}%`;
  const place = { left: share(x), top: share(y), width: share(w), height: share(h) };
  return (
    <span className="vx-spatial-flight-tile" style={{ ...place, borderRadius: radius, opacity, background: fill }}>
      {crop ? <CroppedImage src={src} crop={crop} /> : <img src={src} alt="" decoding="async" />}
    </span>
  );
}
