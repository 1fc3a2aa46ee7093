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
  /** False in previews. */
  open: boolean;
  /**
   * Closes the overlay, or the topmost view in it. `false`: there was nothing to close, so the next lower layer is
   * asked.
   */
  onClose: () => unknown;
  /** Identifies the overlay for the page's host; unique among overlays that can be open at once. */
  source?: string;
  /** The field of the history state for this overlay; `false` when an overlay stack manages the entry. */
  history?: string | false;
  /** The element that traps the focus until the overlay closes. */
  surface?: RefObject<HTMLElement | null>;
  /** The overlay is part of a page that stays usable. */
  inPage?: boolean;
  /** The page handles Escape itself while this overlay is the topmost. */
  ownEscape?: boolean;
  /** Called when the surface can be shown. When several overlays open together, the lowest comes first. */
  onOpened?: () => void;
  /** The person went forward to the history entry of the closed overlay. */
  onReturn?: () => void;
}

const Around = createContext<Layer | null>(null);

/** Wrap the content of an overlay in it, so that nested overlays open above that overlay. */
export function InsideOverlay({ layer, children }: { layer: Layer; children: ReactNode }) {
  return <Around value={layer}>{children}</Around>;
}

/**
 * Registers an overlay: it closes on back, Escape and browser steps when it is the topmost, and is announced to the
 * page's host. The caller controls `open`; all ways of closing call `onClose`.
 */
export function useOverlay(options: OverlayOptions): Layer {
  const { open, history, inPage, ownEscape, onReturn } = options;
  const id = useId();
  const source = options.source ?? `korvo:overlay:${id}`;
  const parent = useContext(Around);
  // Not the component's id: after a reload another overlay may get the same one while old entries still exist.
  const [value] = useState(generateId);
  const [layer] = useState<Layer>(() => ({ source, parent, entry: null, close: () => {}, surface: () => null }));

  useLayoutEffect(() => {
    layer.close = options.onClose;
    layer.surface = () => options.surface?.current ?? null;
    layer.opened = options.onOpened;
  });

  useLayoutEffect(() => {
    const slot: Slot = { ...(history ? { field: history } : listSlot(source)), untilReload: true };
    Object.assign(layer, { source, parent, inPage, ownEscape, entry: history === false ? null : { slot, value } });
    return open ? openLayer(layer) : undefined;
  }, [layer, open, source, parent, inPage, ownEscape, history, value]);

  useEffect(() => {
    if (open || !history || !onReturn) return;
    return pageHistory.onArrival((state) => {
      if (state[history] === value) onReturn();
    });
  }, [open, history, value, onReturn]);

  return layer;
}
