import { useEffect, useLayoutEffect, useState } from 'react';
import { useLocale } from '../shell/language/locale';
import { ARRIVAL_KEY, mainMapPrefix } from '../shell/main-map-records';
import { MapControls } from './controls/map-controls';
import { useBack } from './effects/use-back';
import { useCamera } from './effects/use-camera';
import { useCategoryMotion } from './effects/use-category-motion';
import { useHostRequests } from './effects/use-host-requests';
import { useKeys } from './effects/use-keys';
import { useMapHistory } from './effects/use-map-history';
import { useSiteLine } from './effects/use-site-line';
import { useUndoKey } from './effects/use-undo-key';
import { useMapGestures } from './gestures/use-map-gestures';
import { LineReel } from './line/line-reel';
import { clearPendingTap } from './operations/pending-tap';
import { noteOpenElement } from './operations/places/open-line';
import { takeLeftOrder } from './operations/places/orders';
import { storeHiddenElements } from './operations/tiles/hidden-elements';
import { stopInstalling } from './operations/tiles/install-entries';
import { HomeMenu } from './panels/home/home-menu';
import { Magazine } from './panels/magazine';
import { CATEGORY_KEY } from './state/initial-state';
import { MapContext, useMap, useMapState } from './state/map-context';
import { createMapHandle } from './state/map-handle';
import type { MapHost } from './state/map-host';
import { readSettings, SETTING_KEYS } from './state/stored-settings';
import { BackgroundPicture } from './surface/background-picture';
import { Captions } from './surface/captions';
import { EmptyNote } from './surface/empty-note';
import { FrameHeadings } from './surface/frame-headings';
import { HomeMark } from './surface/home-mark';
import { MapPlane } from './surface/map-plane';
import { MapRoot } from './surface/map-root';
import { GestureHelp, ZoomStatus } from './surface/spoken';
import { TimeHandle } from './surface/time-handle';
import { TimePanel } from './surface/time-panel';
import './surface/surface.css';

/**
 * Constant, so that new props of `MainMap` don't render all parts again: each reads what it needs with `useMapState`.
 */
const PARTS = (
  <>
    <MapRoot>
      <BackgroundPicture />
      <TimeHandle />
      <MapPlane />
      <EmptyNote />
      <Captions />
      <FrameHeadings />
      <HomeMark />
      <HomeMenu />
      <MapControls />
      <LineReel />
      <TimePanel />
      <Magazine />
      <ZoomStatus />
      <GestureHelp />
    </MapRoot>
    <Effects />
  </>
);

/** One board of the project as a map of tiles. Give it the board's id as key: each board has a map of its own. */
export function MainMap(host: MapHost) {
  const [map] = useState(() => createMapHandle(host));
  useLayoutEffect(() => {
    if (host.rootBoard !== map.host().rootBoard) noteOpenElement(map);
    map.setHost(host);
  });
  useEffect(
    () => () => {
      clearPendingTap(map);
      stopInstalling(map);
    },
    [map],
  );
  return <MapContext value={map}>{PARTS}</MapContext>;
}

/** The effects of a map. Rendered after the surface, whose elements they use. */
function Effects() {
  useLanguage();
  useMapHistory();
  useMapGestures();
  useCamera();
  useCategoryMotion();
  useHostRequests();
  useBack();
  useKeys();
  useUndoKey();
  useSiteLine();
  useArrival();
  useOtherWindows();
  useFocusOnReturn();
  return null;
}

/** Derives the names of the tiles again when the language of the page has changed. */
function useLanguage(): void {
  const map = useMap();
  const { locale } = useLocale();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another language gives other names
  useLayoutEffect(() => map.store.setState({}), [map, locale]);
}

/** After leaving an order, focuses the frame or tile that leads to it. */
function useFocusOnReturn(): void {
  const map = useMap();
  useLayoutEffect(() => {
    const left = takeLeftOrder();
    if (left === undefined) return;
    // Otherwise the home pages would cover the tile.
    map.store.setState({ searchCollapsed: true });
    requestAnimationFrame(() => {
      const owner = `[data-frame-owner="${CSS.escape(left)}"]`;
      const frame = map.elements.root?.querySelector<HTMLElement>(`.vx-mm-heading${owner} > button:last-child`);
      (frame ?? map.elements.tiles.get(`root:${left}`))?.focus({ preventScroll: true });
    });
  }, [map]);
}

/** Follows the settings that are changed in other windows. A window stores each as a whole, with what they have changed. */
function useOtherWindows(): void {
  const map = useMap();
  useEffect(() => {
    const follow = ({ key }: StorageEvent) => {
      const { practice, rootBoard } = map.host();
      const isSetting = Object.values(SETTING_KEYS).some((setting) => key === mainMapPrefix(rootBoard.id) + setting);
      if (isSetting && !practice) map.store.setState(readSettings(map.records));
    };
    addEventListener('storage', follow);
    return () => removeEventListener('storage', follow);
  }, [map]);
}

/** Stores that a map was opened, and its category, so that the next map of the project opens there. */
function useArrival(): void {
  const map = useMap();
  const categoryId = useMapState((state) => state.categoryId);
  useEffect(() => storeHiddenElements(map), [map]);
  useEffect(() => map.records.write(ARRIVAL_KEY, true), [map]);
  useEffect(() => map.records.write(CATEGORY_KEY, categoryId), [map, categoryId]);
}
