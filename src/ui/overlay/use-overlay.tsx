import {
  createContext,
  type ReactNode,
  type RefObject,
  useContext,
  useEffect,
  useId,
  useLayoutEffect,
  useState,
} from 'react';
import { generateId } from '../../base/ids';
import { pageHistory } from './history';
import { type Layer, openLayer } from './layers';
import { listSlot, type Slot } from './trail';

export interface OverlayOptions {
  /** Previews pass false. */
  open: boolean;
  /** Closes the overlay or what lies on top in it. `false`: there was nothing to close, ask whoever lies below. */
  onClose: () => unknown;
  /** Names the overlay to the page's host; different for each that can be open at once. */
  source?: string;
  /** The field of the history state that belongs to this overlay; `false` when an overlay stack keeps the entry. */
  history?: string | false;
  /** The element that takes the focus and keeps it until the overlay closes. */
  surface?: RefObject<HTMLElement | null>;
  /** Lies within a page that can be used and left meanwhile. */
  inPage?: boolean;
  /** Called when the surface may show itself, from the lowest to the highest of the overlays that open together. */
  onOpened?: () => void;
  /** The person went forward to the entry of the closed overlay. */
  onReturn?: () => void;
}

const Around = createContext<Layer | null>(null);

/** Whatever can open overlays of its own inside an overlay stands in here, so that they lie above it. */
export function InsideOverlay({ layer, children }: { layer: Layer; children: ReactNode }) {
  return <Around value={layer}>{children}</Around>;
}

/**
 * Makes something above a page answer back, Escape and the browser's steps when its turn has come, and tells the host
 * of the page about it. The caller keeps `open`; everything that closes goes through `onClose`.
 */
export function useOverlay(options: OverlayOptions): Layer {
  const { open, history, inPage, onReturn } = options;
  const id = useId();
  const source = options.source ?? `korvo:overlay:${id}`;
  const parent = useContext(Around);
  // Not the id: after a reload another overlay may have it, while entries of the first are still there.
  const [value] = useState(generateId);
  const [layer] = useState<Layer>(() => ({ source, parent, entry: null, close: () => {}, surface: () => null }));

  useLayoutEffect(() => {
    layer.close = options.onClose;
    layer.surface = () => options.surface?.current ?? null;
    layer.opened = options.onOpened;
  });

  useLayoutEffect(() => {
    const slot: Slot = history ? { field: history } : listSlot(source);
    Object.assign(layer, { source, parent, inPage, entry: history === false ? null : { slot, value } });
    return open ? openLayer(layer) : undefined;
  }, [layer, open, source, parent, inPage, history, value]);

  useEffect(() => {
    if (open || !history || !onReturn) return;
    return pageHistory.onArrival((state) => {
      if (state[history] === value) onReturn();
    });
  }, [open, history, value, onReturn]);

  return layer;
}
