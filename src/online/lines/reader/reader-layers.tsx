import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { pageHistory } from '../../../ui/overlay/history';

/** The nested views that are open in a reader: folders, PDFs, series of pictures. Each is an entry in the history. */
export interface ReaderLayers {
  /** The keys of the open views, newest last. */
  layers: readonly string[];
  show(key: string): void;
  /** Closes a view, and those that were opened in it. */
  hide(key: string): void;
  /** Closes the newest view; returns whether there was one. */
  back(): boolean;
}

const Layers = createContext<ReaderLayers | null>(null);

/** Makes the layers available to the parts of a reader. */
export const InsideReader = Layers.Provider;

export function useReaderLayers(lineId: string): ReaderLayers {
  const slot = useMemo(() => ({ field: 'korvoFoundationLayer', line: lineId }), [lineId]);
  const layers = useSyncExternalStore(pageHistory.subscribe, () => pageHistory.values(slot)) as readonly string[];
  useEffect(() => pageHistory.show(slot), [slot]);

  return useMemo(() => {
    const hide = (key: string) => {
      const at = layers.indexOf(key);
      if (at < 0 || pageHistory.steppingBack()) return;
      // Closed in the same task, they need only one step in the history.
      for (const _ of layers.slice(at)) pageHistory.close(slot);
    };
    return {
      layers,
      show(key) {
        if (!layers.includes(key) && !pageHistory.steppingBack()) pageHistory.open(slot, key);
      },
      hide,
      back() {
        const newest = layers.at(-1);
        if (newest !== undefined) hide(newest);
        return newest !== undefined;
      },
    };
  }, [layers, slot]);
}

interface ReaderLayer {
  isOpen: boolean;
  show(): void;
  hide(): void;
}

/** One nested view. Outside a reader it is open only as long as its component lives. */
export function useReaderLayer(key: string): ReaderLayer {
  const reader = useContext(Layers);
  const [isOpenAlone, setIsOpenAlone] = useState(false);
  if (!reader) return { isOpen: isOpenAlone, show: () => setIsOpenAlone(true), hide: () => setIsOpenAlone(false) };
  return { isOpen: reader.layers.includes(key), show: () => reader.show(key), hide: () => reader.hide(key) };
}

/** Gives the focus back to what opened a view when that has closed. */
export function useFocusAfter<T extends HTMLElement>(isOpen: boolean) {
  const opener = useRef<T>(null);
  const wasOpen = useRef(false);
  useEffect(() => {
    if (wasOpen.current && !isOpen) opener.current?.focus({ preventScroll: true });
    wasOpen.current = isOpen;
  }, [isOpen]);
  return opener;
}

interface ReaderLayerDetailsProps {
  layerKey: string;
  summary: ReactNode | ((isOpen: boolean) => ReactNode);
  className?: string;
  /** Only rendered while open. */
  children: ReactNode;
}

/** Unfolds a nested view of the reader in place. */
export function ReaderLayerDetails({ layerKey, summary, className, children }: ReaderLayerDetailsProps) {
  const { isOpen, show, hide } = useReaderLayer(layerKey);
  const opener = useFocusAfter<HTMLElement>(isOpen);
  return (
    <details className={className} open={isOpen} data-vx-control>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: a summary is a button, and answers to keys with a click */}
      <summary
        ref={opener}
        onClick={(event) => {
          event.preventDefault();
          if (isOpen) hide();
          else show();
        }}
      >
        {typeof summary === 'function' ? summary(isOpen) : summary}
      </summary>
      {isOpen && children}
    </details>
  );
}
