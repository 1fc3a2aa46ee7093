import type { MapHandle } from '../state/map-handle';

/** How long a tapped tile looks pressed, in milliseconds. */
const PRESSED_TIME = 320;

const timers = new WeakMap<MapHandle, ReturnType<typeof setTimeout>>();

export function clearPendingTap(map: MapHandle): void {
  clearTimeout(timers.get(map));
  timers.delete(map);
  if (map.store.getState().pressedId !== null) map.store.setState({ pressedId: null });
}

/** Shows for a moment which tile was tapped. */
export function showPressed(map: MapHandle, key: string): void {
  clearPendingTap(map);
  map.store.setState({ pressedId: key });
  timers.set(
    map,
    setTimeout(() => clearPendingTap(map), PRESSED_TIME),
  );
}
