import { type CSSProperties, type KeyboardEvent, memo, useCallback } from 'react';
import { spanPixelSize } from '../../model/board/tile-grid';
import { pageItemKey } from '../../model/map/map-grid';
import { MIDDLE_CELL, ONE_CELL } from '../../model/records/grid-cell';
import { followFocus } from '../camera/move-camera';
import { ARROW_KEYS } from '../effects/map-key';
import type { MapItem } from '../items/map-item';
import { openItemLine } from '../operations/places/open-line';
import { tapItem } from '../operations/places/tap-item';
import { toggleSelection } from '../operations/selection';
import { stepTile } from '../operations/tiles/step-tile';
import { useMap, useMapState } from '../state/map-context';
import type { Selector } from '../state/selector';
import { ROOT_FRAME } from './map-frames';
import { TileFace } from './tile-face';

interface MapTileProps {
  item: MapItem;
  /** Pixels from cell to cell, and those of a tile of one cell. */
  pitch: number;
  size: number;
  isCentre: boolean;
}

/** The elements of the practice project to which the steps of the tutorial point. */
const PRACTICE_TARGETS = [undefined, 'practice-note', 'practice-folder', 'practice-note'];

/** The changing marks of a tile as one text, so that a change only renders the tiles concerned. */
const marksOf =
  (key: string, { id, frameId }: MapItem): Selector<string> =>
  ({ liftedId, pressedId, selection, openItemId, openFrameId }, { practice, practiceStep = 0 }) => {
    const marks = {
      lifted: liftedId === key,
      pressed: pressedId === key,
      selected: selection.includes(key),
      open: openItemId === id && openFrameId === frameId,
      target: practice && PRACTICE_TARGETS[practiceStep] === id,
    };
    return Object.entries(marks)
      .filter(([, isSet]) => isSet)
      .map(([mark]) => mark)
      .join(' ');
  };

/** A tile on the plane. Its name stands in a layer of its own, in letters of one size at every zoom. */
export const MapTile = memo(function MapTile({ item, pitch, size, isCentre }: MapTileProps) {
  const map = useMap();
  const key = pageItemKey(item);
  const marks = useMapState(marksOf(key, item));
  const has = (mark: string) => marks.includes(mark);
  const register = useCallback(
    (tile: HTMLButtonElement) => {
      const { tiles } = map.elements;
      tiles.set(key, tile);
      return () => {
        if (tiles.get(key) === tile) tiles.delete(key);
      };
    },
    [map, key],
  );
  const answerKey = (event: KeyboardEvent) => {
    const direction = ARROW_KEYS[event.key];
    if (event.key === ' ') toggleSelection(map, item);
    else if (event.key === 'Enter' && event.shiftKey) openItemLine(map, item);
    else if (direction && event.shiftKey) stepTile(map, item, direction);
    else return;
    event.preventDefault();
  };
  const { node, frameId, framePortalId, span = ONE_CELL, cell = MIDDLE_CELL } = item;
  const { w, h } = spanPixelSize(span, size, pitch);
  const place: CSSProperties = {
    left: `calc(50% + ${cell.col * pitch - w / 2}px)`,
    top: `calc(50% + ${cell.row * pitch - h / 2}px)`,
    width: w,
    height: h,
  };
  return (
    <button
      ref={register as (tile: HTMLButtonElement | null) => () => void}
      type="button"
      className={`vx-mm-tile${isCentre ? ' is-center' : ''}${has('lifted') ? ' is-lifted' : ''}${has('pressed') ? ' is-pressed' : ''}`}
      style={place}
      lang={item.publicElement && 'de'}
      aria-label={item.title}
      aria-pressed={has('selected')}
      title={item.title}
      data-vx-id={item.id}
      data-tile-key={key}
      data-scope-id={frameId ?? map.host().board.id}
      data-frame-owner={framePortalId ?? ROOT_FRAME}
      data-system-tile={!node || undefined}
      data-anchor={isCentre}
      data-open={has('open')}
      data-selected={has('selected')}
      data-drop-target={node?.submapId && `${node.submapId}|inner`}
      data-practice-target={has('target') || undefined}
      onClick={() => tapItem(map, item)}
      onKeyDown={answerKey}
      onFocus={() => followFocus(map, key)}
    >
      <TileFace item={item} hidesName />
    </button>
  );
});
