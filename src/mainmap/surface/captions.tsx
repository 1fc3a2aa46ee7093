import type { CSSProperties } from 'react';
import { timeFormats } from '../../base/time-formats';
import { spanPixelSize } from '../../model/board/tile-grid';
import { entryToday } from '../../model/element/due';
import { pageItemKey } from '../../model/map/map-grid';
import { MIDDLE_CELL, ONE_CELL } from '../../model/records/grid-cell';
import { useLocale } from '../../shell/language/locale';
import { useToday } from '../../ui/use-minute';
import { isPaired } from '../camera/current-view';
import { appearanceOf, gridOf, tileSizeOf } from '../camera/map-metrics';
import { useMapState } from '../state/map-context';
import { frameInk, mapFrames, ROOT_FRAME } from './map-frames';
import { centreTile, visibleTiles } from './visible-tiles';

/** Where something in a layer above the plane belongs, in pixels of the plane. */
export const overlayPosition = (x: number, y: number, width: number): CSSProperties =>
  ({ '--x': x, '--y': y, '--w': width }) as CSSProperties;

/** Pixels that a name of two lines takes between two rows of tiles: with large letters, and with small ones. */
const TWO_LINES = 41;
const TWO_SMALL_LINES = 33;

/** The names of the tiles. */
export function Captions() {
  const { locale } = useLocale();
  const tiles = useMapState(visibleTiles);
  const centre = useMapState(centreTile);
  const frames = useMapState(mapFrames);
  const board = useMapState((_state, host) => host.board.id);
  const root = useMapState((_state, host) => host.rootBoard);
  const pitch = useMapState((state, host) => gridOf(state, host).pitch);
  const appearance = useMapState(appearanceOf);
  const size = useMapState(tileSizeOf);
  const isTight = useMapState(({ zoom }) => (pitch - size) * zoom < TWO_LINES);
  const isDense = useMapState(({ zoom }) => (pitch - size) * zoom < TWO_SMALL_LINES);
  const showsDates = useMapState((state, host) => state.level === 0 && isPaired(state, host));
  const today = useToday();
  const day = showsDates ? timeFormats(locale).shortDay : undefined;
  return (
    <div
      className="vx-map-caption-layer"
      data-map-overlays
      data-tight={isTight || undefined}
      data-dense={isDense || undefined}
      aria-hidden="true"
    >
      {tiles.map((item) => {
        const { cell = MIDDLE_CELL, span = ONE_CELL, node } = item;
        const ref = day && node && item.board && { boardId: item.board.id, nodeId: node.id };
        const moment = ref && entryToday(root, ref, today)?.node.moment;
        const bottom = cell.row * pitch + spanPixelSize(span, size, pitch).h / 2;
        return (
          <span
            key={pageItemKey(item)}
            className="vx-mm-caption"
            lang={item.publicElement && 'de'}
            dir="auto"
            style={{
              ...overlayPosition(cell.col * pitch, bottom, span.cols * pitch),
              ...frameInk(frames, item.frameId ?? board, appearance),
            }}
            data-map-overlay="caption"
            data-caption-key={pageItemKey(item)}
            data-active={item === centre}
            data-frame-owner={item.framePortalId ?? ROOT_FRAME}
          >
            {item.title}
            {moment && <small>{day!.format(new Date(moment))}</small>}
          </span>
        );
      })}
    </div>
  );
}
