import { ownValue } from '../../base/lookup';
import { MAP_GLYPHS, MAP_NAVIGATION_PICTURES } from '../../content/vocabulary/planes';
import { resolveAssetUrl } from '../../shell/files/assets';
import { GlyphIcon } from './system-icon';

/** The icon of a map: its own drawing, or the closest system icon. */
export function MapIcon({ map }: { map: string }) {
  const picture = ownValue(MAP_NAVIGATION_PICTURES, map);
  if (!picture) return <GlyphIcon kind={ownValue(MAP_GLYPHS, map) ?? 'structure'} />;
  const path = `/plexa/assets/korvo-navigation/${picture}.webp`;
  return <img className="korvo-navigation-icon k-ink" alt="" draggable={false} src={resolveAssetUrl(path)} />;
}
