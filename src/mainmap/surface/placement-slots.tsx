import { spanPixelSize } from '../../model/board/tile-grid';
import { cellKey, ONE_CELL } from '../../model/records/grid-cell';
import { gridOf, tileSizeOf } from '../camera/map-metrics';
import { findTile } from '../items/find-item';
import { useMapState } from '../state/map-context';
import { freeSlots } from './visible-tiles';

/** The free cells for a dragged tile, and the mark that gestures move to the cell below the finger. */
export function PlacementSlots() {
  const slots = useMapState(freeSlots);
  const lifted = useMapState((state, host) =>
    state.liftedId === null ? undefined : findTile(state, host, state.liftedId),
  );
  const pitch = useMapState((state, host) => gridOf(state, host).pitch);
  const size = useMapState(tileSizeOf);
  if (!lifted) return null;
  const { w: width, h: height } = spanPixelSize(lifted.span ?? ONE_CELL, size, pitch);
  return (
    <>
      {slots.map((slot) => (
        <i
          key={cellKey(slot)}
          className="vx-placement-slot"
          style={{
            left: `calc(50% + ${slot.col * pitch - size / 2}px)`,
            top: `calc(50% + ${slot.row * pitch - size / 2}px)`,
            width,
            height,
          }}
          data-slot-col={slot.col}
          data-slot-row={slot.row}
        />
      ))}
      <i
        className="vx-placement-target"
        style={{ left: `calc(50% - ${size / 2}px)`, top: `calc(50% - ${size / 2}px)`, width, height }}
        hidden
      />
    </>
  );
}
