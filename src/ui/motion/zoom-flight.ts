import type { ImageCrop } from '../../model/records/image-crop';

export interface FlightRectangle {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** A tile in the flying picture; its rectangle is in shares of the whole picture. */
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

/** A map that zooms into one of its items, or out of it. */
export interface FlightRequest {
  direction: 'in' | 'out';
  from: FlightRectangle;
  to: FlightRectangle;
  tiles: readonly FlightTile[];
  background: string;
  /** In milliseconds. */
  duration: number;
}

interface Flight extends FlightRequest {
  id: number;
}

let flight: Flight | null = null;
let lastId = 0;
const listeners = new Set<() => void>();

function change(next: Flight | null): void {
  flight = next;
  for (const listener of listeners) listener();
}

/** Starts a flight and replaces a running one. */
export function startFlight(request: FlightRequest): number {
  lastId += 1;
  change({ ...request, id: lastId });
  return lastId;
}

/** Ends a flight. With an id only that one, so that a replaced flight can't end its successor. */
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
