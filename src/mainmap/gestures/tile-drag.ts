import type { Point } from '../../base/geometry';
import { spanCells } from '../../model/board/tile-grid';
import type { GridCell } from '../../model/board/types';
import { MAP_HEADER, pageItemKey, snapToCell } from '../../model/map/map-grid';
import { cellKey, MIDDLE_CELL, ONE_CELL } from '../../model/records/grid-cell';
import { gridOf, tileSizeOf } from '../camera/map-metrics';
import { showCamera } from '../camera/show-camera';
import { levelItems } from '../items/level-items';
import type { MapItem } from '../items/map-item';
import { targetItems } from '../operations/selection';
import { cellsOfOthers } from '../operations/tiles/move-tiles';
import type { MapHandle } from '../state/map-handle';
import { select } from '../state/selector';
import { mapFrames } from '../surface/map-frames';
import { type BarTarget, type DropBar, type DropGround, dropPlace, type MapDrop } from './drop-place';
import { edgeScrollSpeed } from './edge-scroll';

/** A tile or frame while it is dragged. Its position is written to the page directly; React renders only the result. */
export interface MapDrag<Drop> {
  follow(finger: Point): void;
  /** What letting go at the place would do. */
  dropAt(finger: Point): Drop;
  /** Removes everything that was written to the page for the drag. */
  end(): void;
}

/** Drop targets outside the plane. Where two overlap, the first one counts. */
const BARS: readonly DropBar[] = ['remove', 'orders', 'home', 'timeline'];
/** The longest time step in seconds, so that the map doesn't jump after a pause. */
const LONGEST_FRAME = 0.04;

/** Starts dragging a tile. The drop targets have to be rendered before, because their positions are read once. */
export function startTileDrag(map: MapHandle, item: MapItem, start: Point): MapDrag<MapDrop> {
  const { live, elements, store } = map;
  const root = elements.root!;
  const key = pageItemKey(item);
  const startCamera = live.camera;
  const { zoom } = live;
  const { pitch } = select(map, gridOf);
  const step = pitch * zoom;
  const edges = root.getBoundingClientRect();
  const ground = dropGround(map, item);
  const targets = new Map(
    [...root.querySelectorAll<HTMLElement>('[data-drop-target]')].map((element) => [
      element.dataset.dropTarget,
      element,
    ]),
  );
  const mark = root.querySelector<HTMLElement>('.vx-placement-target');
  const caption = [...root.querySelectorAll<HTMLElement>('[data-caption-key]')].find(
    ({ dataset }) => dataset.captionKey === key,
  );
  let finger = start;
  let active: HTMLElement | undefined;
  let frame: number | undefined;
  let lastFrame: number | undefined;

  /** How far the tile was dragged, in pixels of the plane. The map may have scrolled meanwhile. */
  const wayOf = ({ x, y }: Point): Point => ({
    x: (x - start.x - (live.camera.x - startCamera.x)) / zoom,
    y: (y - start.y - (live.camera.y - startCamera.y)) / zoom,
  });

  const dropAt = (place: Point): MapDrop => {
    const way = wayOf(place);
    const point: GridCell = {
      col: (place.x - edges.left - edges.width / 2 - live.camera.x) / step,
      row: (place.y - edges.top - (edges.height + MAP_HEADER) / 2 - live.camera.y) / step,
    };
    const cell = snapToCell(item.slot ?? item.cell ?? MIDDLE_CELL, way.x, way.y, pitch, 1);
    return dropPlace(ground, place, point, cell);
  };

  const aim = (drop: MapDrop) => {
    const target = drop.on === 'board' ? elements.tiles.get(drop.key) : targets.get(targetName(drop));
    if (target !== active) {
      active?.removeAttribute('data-active');
      target?.setAttribute('data-active', 'true');
      active = target;
    }
    if (!mark) return;
    mark.hidden = drop.on !== 'cell';
    if (drop.on !== 'cell') return;
    mark.style.translate = `${drop.cell.col * pitch}px ${drop.cell.row * pitch}px`;
    mark.dataset.valid = String(drop.isFree);
    mark.dataset.action = drop.isFree ? 'Hier ablegen' : 'Belegt';
  };

  const draw = (time: number) => {
    frame = undefined;
    const drop = dropAt(finger);
    const isOnMap = drop.on === 'cell' || drop.on === 'board';
    const speed = edgeScrollSpeed({ x: finger.x - edges.left, y: finger.y - edges.top }, edges.width, edges.height);
    // The targets outside the plane lie near the edges, too: over them the map doesn't scroll.
    if (isOnMap && (speed.x !== 0 || speed.y !== 0)) {
      const passed = lastFrame === undefined ? 1 / 60 : Math.min(LONGEST_FRAME, (time - lastFrame) / 1000);
      live.camera = { x: live.camera.x + speed.x * passed, y: live.camera.y + speed.y * passed };
      showCamera(map);
      showNewTiles();
      lastFrame = time;
      frame = requestAnimationFrame(draw);
    } else lastFrame = undefined;
    const { x, y } = wayOf(finger);
    elements.tiles.get(key)!.style.translate = `${x}px ${y}px`;
    // The name would cover what the target says.
    if (caption) caption.style.visibility = 'hidden';
    aim(dropAt(finger));
  };

  /** Updates the state after half a cell, so that tiles that come into view are rendered. */
  const showNewTiles = () => {
    const { camera } = store.getState();
    const isNew = Math.max(Math.abs(camera.x - live.camera.x), Math.abs(camera.y - live.camera.y)) > step / 2;
    if (isNew) store.setState({ camera: live.camera });
  };

  return {
    follow(place) {
      finger = place;
      frame ??= requestAnimationFrame(draw);
    },
    dropAt,
    end() {
      if (frame !== undefined) cancelAnimationFrame(frame);
      active?.removeAttribute('data-active');
      elements.tiles.get(key)?.style.removeProperty('translate');
      caption?.style.removeProperty('visibility');
    },
  };
}

const targetName = (drop: Exclude<MapDrop, { on: 'board' }>): string =>
  drop.on === 'cell' ? `frame:${drop.boardId}` : drop.on;

function dropGround(map: MapHandle, item: MapItem): DropGround {
  const moving = [...targetItems(map, item), item];
  const keys = new Set(moving.map(pageItemKey));
  const taken = new Set(cellsOfOthers(map, moving).map(cellKey));
  const reach = select(map, tileSizeOf) / select(map, gridOf).pitch / 2;
  return {
    bars: barTargets(map.elements.root!),
    frames: select(map, mapFrames),
    tiles: select(map, levelItems).flatMap((other) => {
      const { node, cell, span = ONE_CELL } = other;
      if (!node?.submapId || !cell || keys.has(pageItemKey(other))) return [];
      const reaches = { col: reach + (span.cols - 1) / 2, row: reach + (span.rows - 1) / 2 };
      return [{ key: pageItemKey(other), boardId: node.submapId, cell, reach: reaches }];
    }),
    isFree: (slot) => spanCells(slot, item.span ?? ONE_CELL).every((cell) => !taken.has(cellKey(cell))),
  };
}

function barTargets(root: HTMLElement): readonly BarTarget[] {
  const elements = [...root.querySelectorAll<HTMLElement>('[data-drop-target]')];
  return BARS.flatMap((on) =>
    elements
      .filter(({ dataset }) => dataset.dropTarget === on)
      .map((element) => ({ on, box: element.getBoundingClientRect() })),
  );
}
