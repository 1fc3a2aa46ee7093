import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import type { MapItem } from '../items/map-item';
import { enterOpenItem } from '../operations/places/activate-item';
import { useMap } from '../state/map-context';
import { TileFace } from '../surface/tile-face';
import { LINE_LABELS } from './line-labels';

/** What opens outside the line: an app of the device, the messenger, the library. */
export function LaunchCard({ item }: { item: MapItem }) {
  const map = useMap();
  const { p } = useLocale();
  return (
    <>
      <figure className="face">
        <TileFace item={item} hidesName />
      </figure>
      <div className="k-card" data-vx-control>
        <h2 className="k-h4 vx-mm-card-title" dir="auto">
          {item.title}
        </h2>
        <p className="k-small">{p(LINE_LABELS.zoomIn)}</p>
        <button type="button" className="k-button main" onClick={() => enterOpenItem(map)}>
          {p(LINE_LABELS.enter)}
          <Icon name="open" />
        </button>
      </div>
    </>
  );
}
