import { DEFAULT_IMAGE_CROP } from '../../../model/records/image-crop';
import { CroppedImage } from '../../../ui/crop/cropped-image';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import type { MapItem } from '../../items/map-item';
import { cropOf, ownPictureOf } from '../../surface/tile-face';

/** A tile in small: its own picture, else its motif. */
export function ItemArt({ item }: { item: MapItem }) {
  const picture = ownPictureOf(item);
  if (!picture) return <MotifIcon name={item.motif} />;
  return <CroppedImage src={picture} crop={item.node ? cropOf(item.node) : DEFAULT_IMAGE_CROP} />;
}
