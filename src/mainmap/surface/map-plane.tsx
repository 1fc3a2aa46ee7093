import { type CSSProperties, useCallback } from 'react';
import { pageItemKey } from '../../model/map/map-grid';
import { gridOf, tileSizeOf } from '../camera/map-metrics';
import { showCamera } from '../camera/show-camera';
import { openItem } from '../items/find-item';
import { openPublicCategory } from '../operations/places/catalogue';
import { useMap, useMapState } from '../state/map-context';
import { FrameBoxes, FrameCovers } from './frame-boxes';
import { MapTile } from './map-tile';
import { facetTitle } from './map-titles';
import { PlacementSlots } from './placement-slots';
import { centreTile, visibleTiles } from './visible-tiles';

/** The plane with its frames and tiles. Only the camera and gestures move it. */
export function MapPlane() {
  const map = useMap();
  const pitch = useMapState((state, host) => gridOf(state, host).pitch);
  const size = useMapState(tileSizeOf);
  const tiles = useMapState(visibleTiles);
  const centre = useMapState(centreTile);
  const isCovered = useMapState(
    (state, host) =>
      state.timeOpen ||
      openItem(state, host) !== undefined ||
      state.projectSlug !== null ||
      openPublicCategory(state, host) !== undefined,
  );
  const label = useMapState(facetTitle);
  const register = useCallback(
    (plane: HTMLDivElement | null) => {
      map.elements.plane = plane;
      showCamera(map);
    },
    [map],
  );
  return (
    <section className="vx-mm-surface" aria-label={label} inert={isCovered}>
      <div
        ref={register}
        className="vx-mm-plane"
        style={{ '--vx-step': `${pitch}px`, '--vx-tile': `${size}px` } as CSSProperties}
      >
        <FrameBoxes />
        <PlacementSlots />
        <FrameCovers />
        {tiles.map((item) => (
          <MapTile key={pageItemKey(item)} {...{ item, pitch, size }} isCentre={item === centre} />
        ))}
      </div>
    </section>
  );
}
