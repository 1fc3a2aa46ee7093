import { useLocale } from '../../shell/language/locale';
import { openItem } from '../items/find-item';
import { closeLine } from '../operations/places/open-line';
import { useMap, useMapState } from '../state/map-context';
import { CONTROL_TEXTS } from './control-texts';

/** Closes the open line when the area beside it is pressed. */
export function LineShade() {
  const map = useMap();
  const { p } = useLocale();
  const isShown = useMapState((state, host) => openItem(state, host) !== undefined);
  if (!isShown) return null;
  return (
    <button
      type="button"
      className="vx-line-shade"
      tabIndex={-1}
      aria-label={p(CONTROL_TEXTS.closeLine)}
      onClick={() => closeLine(map)}
    />
  );
}
