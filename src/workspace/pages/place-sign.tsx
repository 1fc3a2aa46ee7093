import { ownValue } from '../../base/lookup';
import { MAP_GLYPHS, MAP_NAVIGATION_PICTURES } from '../../content/vocabulary/planes';
import type { ViewKey } from '../../model/pages/view-keys';
import { MapIcon } from '../../ui/icons/map-icon';
import { MotifIcon } from '../../ui/icons/motif-icon';

/** The icon of a page: always a drawing with a transparent background. */
export function PlaceSign({ view }: { view: ViewKey }) {
  if (ownValue(MAP_NAVIGATION_PICTURES, view)) return <MapIcon map={view} />;
  return <MotifIcon name={ownValue(MAP_GLYPHS, view) ?? 'structure'} />;
}
