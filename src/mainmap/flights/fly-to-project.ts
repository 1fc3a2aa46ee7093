import { motifDataUrl } from '../../model/pictures/motifs';
import { resolveAssetUrl } from '../../shell/files/assets';
import { startFlight } from '../../ui/motion/zoom-flight';
import { mapViewportRect } from '../camera/move-camera';
import type { MapItem } from '../items/map-item';
import type { MapHandle } from '../state/map-handle';
import { FLIGHT_TIME, isStill } from './fly';
import { itemRect } from './fly-into';

/** The picture of a project grows out of its tile until its web page is there, or goes back into it. */
export function flyToProject(map: MapHandle, direction: 'in' | 'out', item: MapItem, background: string): void {
  if (isStill(map)) return;
  const { id, motif, publicElement } = item;
  const [tile, page] = [itemRect(map, item), mapViewportRect(map)];
  const src = publicElement?.image ? resolveAssetUrl(publicElement.image) : motifDataUrl(motif);
  startFlight({
    direction,
    from: direction === 'in' ? tile : page,
    to: direction === 'in' ? page : tile,
    tiles: [{ id, x: 0.25, y: 0.25, w: 0.5, h: 0.5, src, radius: 24, fill: background }],
    background,
    duration: FLIGHT_TIME,
  });
}
