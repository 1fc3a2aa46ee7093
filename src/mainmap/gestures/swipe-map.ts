import { directionOf } from '../../base/languages';
import { type Direction, swipeDirection } from '../../model/map/map-grid';
import { swipeHomePage } from '../../model/pages/map-home';
import { pageLocale } from '../../shell/language/page-locale';
import { isOnHomePages, isPaired } from '../camera/current-view';
import { dockCamera } from '../camera/move-camera';
import { stepPage } from '../operations/places/pages';
import type { MapHandle } from '../state/map-handle';
import { select } from '../state/selector';

/** In pixels. `straightness`: the least ratio of the main direction to the other one. */
const CATEGORY_SWIPE = { across: 45, down: 55, straightness: 1.2 };

/** The direction of a swipe between categories and their planes. It can be shorter than one between pages. */
function categorySwipe(dx: number, dy: number): Direction | undefined {
  const [across, down] = [Math.abs(dx), Math.abs(dy)];
  const { straightness } = CATEGORY_SWIPE;
  if (down > CATEGORY_SWIPE.down && down > straightness * across) return dy < 0 ? 'down' : 'up';
  if (across > CATEGORY_SWIPE.across && across > straightness * down) return dx < 0 ? 'right' : 'left';
  return undefined;
}

/** Turns to the next page after a swipe of this distance, or moves the camera back to the current one. */
export function swipeMap(map: MapHandle, dx: number, dy: number): void {
  const { homePage, viewport } = map.store.getState();
  if (select(map, isOnHomePages)) {
    map.store.setState({ homePage: swipeHomePage(homePage, dx, dy, directionOf(pageLocale()) === 'rtl') });
    return;
  }
  const direction = select(map, isPaired) ? categorySwipe(dx, dy) : swipeDirection(dx, dy, viewport.w, viewport.h);
  if (direction) stepPage(map, direction);
  else dockCamera(map);
}
