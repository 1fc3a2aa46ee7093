import type { CSSProperties } from 'react';
import { pageItemKey } from '../../model/map/map-grid';
import { cellKey } from '../../model/records/grid-cell';
import { ElementImage } from '../../ui/tiles/element-image';
import { gridOf } from '../camera/map-metrics';
import { dockedPage } from '../camera/map-pages';
import { openPage } from '../camera/move-camera';
import { nodeItem } from '../items/node-item';
import { toggleSelection } from '../operations/selection';
import { useMap, useMapState } from '../state/map-context';
import { type MapFrame, mapFrames, ROOT_FRAME } from './map-frames';
import { tileCells } from './visible-tiles';

/** The paper of each frame. Names and tools lie in a layer of their own. */
export function FrameBoxes() {
  const pitch = useMapState((state, host) => gridOf(state, host).pitch);
  return useMapState(mapFrames).map(({ id, owner, background, left, right, top, bottom }) => (
    <div
      key={owner}
      className="vx-mm-frame"
      style={
        {
          '--frame': background,
          left: `calc(50% + ${left * pitch}px)`,
          top: `calc(50% + ${top * pitch}px)`,
          width: (right - left) * pitch,
          height: (bottom - top) * pitch,
        } as CSSProperties
      }
      data-main-frame={owner === ROOT_FRAME || undefined}
      data-frame-id={owner === ROOT_FRAME ? undefined : id}
      data-frame-owner={owner}
      data-drop-target={`frame:${id}`}
    />
  ));
}

/** The pictures of the frames; each leads to its frame. */
export function FrameCovers() {
  const map = useMap();
  const frames = useMapState((state, host) => (host.practice ? NO_FRAMES : mapFrames(state, host)));
  const pitch = useMapState((state, host) => gridOf(state, host).pitch);
  const docked = useMapState((state, host) => dockedPage(state, host).frameId);
  const taken = useMapState(tileCells);
  const isLifting = useMapState(({ liftedId }) => liftedId !== null);
  const selection = useMapState((state) => state.selection);
  return frames.map((frame) => {
    const room = frame.id === docked || isLifting ? roomFor(frame, taken) : 'wide';
    if (room === 'none') return null;
    const { id, owner, title, origin, picture, portal } = frame;
    const item = portal && nodeItem(portal, map.host().board);
    const key = item && pageItemKey(item);
    const isSelected = key !== undefined && selection.includes(key);
    return (
      <button
        key={owner}
        type="button"
        className="vx-mm-cover"
        style={{ left: `calc(50% + ${origin.col * pitch}px)`, top: `calc(50% + ${origin.row * pitch}px)` }}
        lang="de"
        aria-label={`Ordnung zeigen · ${title}`}
        aria-pressed={item && isSelected}
        data-tile-key={key}
        data-frame-owner={owner}
        data-selected={isSelected}
        data-small={room === 'small' || isLifting || undefined}
        onClick={() => (item && selection.length > 0 ? toggleSelection(map, item) : openPage(map, id))}
        onKeyDown={(event) => {
          if (event.key !== ' ' || !item) return;
          event.preventDefault();
          toggleSelection(map, item);
        }}
      >
        <ElementImage source={picture} />
      </button>
    );
  });
}

const NO_FRAMES: readonly MapFrame[] = [];

/** Makes room for tiles: the picture shrinks next to a tile, and disappears when a tile lies on its cell. */
function roomFor({ origin: { col, row } }: MapFrame, taken: ReadonlySet<string>): 'wide' | 'small' | 'none' {
  if (taken.has(cellKey({ col, row }))) return 'none';
  const beside = [
    { col: col - 1, row },
    { col: col + 1, row },
    ...[-1, 0, 1].map((across) => ({ col: col + across, row: row - 1 })),
  ];
  return beside.some((cell) => taken.has(cellKey(cell))) ? 'small' : 'wide';
}
