import { listCategories } from '../../../model/categories/category-strip';
import { type Direction, neighbourPage } from '../../../model/map/map-grid';
import { stepHomePage } from '../../../model/pages/map-home';
import { currentCategory, isOnHomePages, isPaired } from '../../camera/current-view';
import { dockedPage, shownPages } from '../../camera/map-pages';
import { dockCamera, openPage } from '../../camera/move-camera';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { setLevel } from './planes';

/** Turns to the page, the category or the plane in a direction. Without one, the camera rests where it was. */
export function stepPage(map: MapHandle, direction: Direction): void {
  const { store, host } = map;
  if (select(map, isOnHomePages)) {
    const homePage = stepHomePage(store.getState().homePage, direction === 'left' || direction === 'up' ? -1 : 1);
    store.setState({ homePage });
    return;
  }
  if (select(map, isPaired)) {
    stepCategory(map, direction);
    return;
  }
  const page = neighbourPage(select(map, shownPages), select(map, dockedPage).id, direction);
  if (!page) {
    dockCamera(map);
    return;
  }
  openPage(map, page.id);
  host().onInteraction?.({ type: 'pan' });
}

function stepCategory(map: MapHandle, direction: Direction): void {
  if (direction === 'up' || direction === 'down') {
    setLevel(map, direction === 'up' ? 2 : 0);
    return;
  }
  const categories = listCategories(map.host().rootBoard);
  const category = neighbourPage(categories, select(map, currentCategory).id, direction);
  if (!category) return;
  map.store.setState({ selection: [], categoryId: category.id });
  map.host().onInteraction?.({ type: 'pan' });
}
