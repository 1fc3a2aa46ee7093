import { createContext, useContext, useSyncExternalStore } from 'react';
import type { MapHandle } from './map-handle';
import type { Selector } from './selector';

export const MapContext = createContext<MapHandle | null>(null);

export function useMap(): MapHandle {
  const map = useContext(MapContext);
  if (!map) throw new Error('no-map');
  return map;
}

/** A part of the state, or something derived from it and the props. Renders again when the answer is another one. */
export function useMapState<T>(selector: Selector<T>): T {
  const map = useMap();
  const read = () => selector(map.store.getState(), map.host());
  return useSyncExternalStore(map.store.subscribe, read);
}
