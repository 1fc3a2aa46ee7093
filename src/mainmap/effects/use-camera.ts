import { useEffect, useLayoutEffect } from 'react';
import { cameraKey, isOnHomePages } from '../camera/current-view';
import { gridOf } from '../camera/map-metrics';
import { dockedPage } from '../camera/map-pages';
import { dockCamera, rememberedPage } from '../camera/move-camera';
import { useMap, useMapState } from '../state/map-context';
import { dockBounds } from '../surface/dock-bounds';

/** Keeps the camera on its page, whatever changes around it. */
export function useCamera(): void {
  const map = useMap();
  const key = useMapState(cameraKey);
  const pitch = useMapState((state, host) => gridOf(state, host).pitch);
  const viewport = useMapState((state) => state.viewport);
  const isHome = useMapState(isOnHomePages);
  const bounds = useMapState((state, host) => {
    const { left, right, top, bottom } = dockBounds(state, host);
    return [dockedPage(state, host).id, left, right, top, bottom].join(' ');
  });

  useLayoutEffect(() => {
    const root = map.elements.root!;
    // The first page is there at once. The following ones slide in.
    root.toggleAttribute('data-arriving', true);
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => root.toggleAttribute('data-arriving', false));
    });
    const measure = () => {
      const { clientWidth: w, clientHeight: h } = root;
      const before = map.store.getState().viewport;
      if (w > 0 && (w !== before.w || h !== before.h)) map.store.setState({ viewport: { w, h } });
    };
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(root);
    return () => {
      observer.disconnect();
      cancelAnimationFrame(frame);
    };
  }, [map]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each view remembers a page of its own
  useLayoutEffect(() => map.store.setState({ dockedPageId: rememberedPage(map) }), [map, key]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever moves the page or changes its size
  useLayoutEffect(() => dockCamera(map), [map, key, pitch, viewport, isHome, bounds]);
  useEffect(() => () => map.elements.tiles.clear(), [map]);
}
