import type { ImageCrop } from '../../model/records/image-crop';

export interface FlightRectangle {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** A tile in the picture that flies; its rectangle in shares of the whole picture. */
export interface FlightTile extends FlightRectangle {
  /** Empty for a tile without an item. */
  id: string;
  src: string;
  crop?: ImageCrop;
  /** In pixels. */
  radius: number;
  opacity?: number;
  fill: string;
}

/** The picture of a map on its way into one of its items or out of it. */
export interface FlightRequest {
  direction: 'in' | 'out';
  from: FlightRectangle;
  to: FlightRectangle;
  tiles: readonly FlightTile[];
  background: string;
  /** In milliseconds. */
  duration: number;
}

export interface Flight extends FlightRequest {
  id: number;
}

let flight: Flight | null = null;
let lastId = 0;
const listeners = new Set<() => void>();

function change(next: Flight | null): void {
  flight = next;
  for (const listener of listeners) listener();
}

/** Replaces a flight that is still under way. */
export function startFlight(request: FlightRequest): number {
  lastId += 1;
  change({ ...request, id: lastId });
  return lastId;
}

/** With an id only that flight ends, so that the late end of a replaced one changes nothing. */
export function endFlight(id?: number): void {
  if (id === undefined || id === flight?.id) change(null);
}

export const currentFlight = (): Flight | null => flight;

export function subscribeFlight(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}
