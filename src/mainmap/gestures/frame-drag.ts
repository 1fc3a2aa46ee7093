import type { Point } from '../../base/geometry';
import type { GridCell } from '../../model/board/types';
import { createPageCoalescer } from '../../ui/motion/frame-coalescer';
import { gridOf } from '../camera/map-metrics';
import type { MapHandle } from '../state/map-handle';
import { select } from '../state/selector';
import type { MapDrag } from './tile-drag';

/** Moves a frame by its grip, with all that lies in it. Dropped, it tells by how many cells. */
export function startFrameDrag(map: MapHandle, owner: string, start: Point): MapDrag<GridCell> {
  const { zoom } = map.live;
  const { pitch } = select(map, gridOf);
  const members = [...map.elements.root!.querySelectorAll<HTMLElement>('[data-frame-owner]')].filter(
    ({ dataset }) => dataset.frameOwner === owner,
  );
  // Names lie in layers that aren't scaled, and have places of their own there.
  const names = members.filter(({ dataset }) => dataset.mapOverlay !== undefined);
  const things = members.filter(({ dataset }) => dataset.mapOverlay === undefined);
  const frames = createPageCoalescer((finger: Point) => {
    const [x, y] = [finger.x - start.x, finger.y - start.y];
    for (const thing of things) thing.style.translate = `${x / zoom}px ${y / zoom}px`;
    for (const name of names) name.style.transform = `translate(${x}px, ${y}px)`;
  });

  return {
    follow: frames.push,
    dropAt: ({ x, y }) => ({
      col: Math.round((x - start.x) / (pitch * zoom)),
      row: Math.round((y - start.y) / (pitch * zoom)),
    }),
    end() {
      frames.cancel();
      for (const thing of things) thing.style.removeProperty('translate');
      for (const name of names) name.style.removeProperty('transform');
    },
  };
}
