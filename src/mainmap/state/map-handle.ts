import { createStore, type StoreApi } from 'zustand/vanilla';
import type { Point } from '../../base/geometry';
import { initialState } from './initial-state';
import type { MapHost } from './map-host';
import { type MapRecords, mapRecords, noRecords } from './map-records';
import type { MapState } from './map-state';

/** One mounted map. Every operation takes it first, and reads through it what holds at that moment. */
export interface MapHandle {
  store: StoreApi<MapState>;
  /** The newest props. For changes, start from `host().getRoot()`. */
  host(): MapHost;
  records: MapRecords;
  live: LiveView;
  elements: MapElements;
}

/** What a gesture changes between two renders. The state takes it over at the end. */
interface LiveView {
  camera: Point;
  zoom: number;
  /** A gesture is running on the map. */
  isHeld: boolean;
}

/** The parts of the page that gestures and the camera move. Tiles by their `pageItemKey`. */
interface MapElements {
  root: HTMLElement | null;
  plane: HTMLElement | null;
  lineScroller: HTMLElement | null;
  readonly tiles: Map<string, HTMLElement>;
}

interface OwnedMapHandle extends MapHandle {
  /** Only for `MainMap`: tells everybody who reads the props that there are new ones. */
  setHost(host: MapHost): void;
}

export function createMapHandle(firstHost: MapHost): OwnedMapHandle {
  let host = firstHost;
  const records = host.practice ? noRecords : mapRecords(host.rootBoard.id);
  const state = initialState(host, records);
  const store = createStore<MapState>(() => state);
  return {
    store,
    records,
    host: () => host,
    setHost(next) {
      if (next === host) return;
      host = next;
      store.setState({});
    },
    live: { camera: state.camera, zoom: state.zoom, isHeld: false },
    elements: { root: null, plane: null, lineScroller: null, tiles: new Map() },
  };
}
