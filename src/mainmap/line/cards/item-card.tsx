import { LINE_LABELS } from '../../../content/texts/line-labels';
import { entryImage } from '../../../model/public-map/entry-tree';
import { DEFAULT_IMAGE_CROP } from '../../../model/records/image-crop';
import { useLocale } from '../../../shell/locale';
import { CroppedImage } from '../../../ui/crop/cropped-image';
import { Icon } from '../../../ui/icons/icon';
import { ReadableText } from '../../../ui/pieces/readable-text';
import type { MapItem } from '../../items/map-item';
import { enterOpenItem, isEnterable } from '../../operations/places/activate-item';
import { useMap } from '../../state/map-context';
import { TileFace } from '../../surface/tile-face';

/** What no other rule knows: its picture, and below it what it says. */
export function ItemCard({ item }: { item: MapItem }) {
  const map = useMap();
  const { p } = useLocale();
  const { publicElement } = item;
  const picture = publicElement && entryImage(publicElement);
  return (
    <>
      {picture ? (
        <figure>
          <CroppedImage src={picture} size="page" crop={DEFAULT_IMAGE_CROP} />
        </figure>
      ) : (
        <figure className="face">
          <TileFace item={item} hidesName />
        </figure>
      )}
      <div className="k-card">
        {publicElement?.body && <ReadableText text={publicElement.body} />}
        {isEnterable(item) && (
          <button type="button" className="k-button quiet" data-vx-control onClick={() => enterOpenItem(map)}>
            {p(LINE_LABELS.enter)}
            <Icon name="open" />
          </button>
        )}
      </div>
    </>
  );
}
