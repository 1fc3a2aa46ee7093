import { DEFAULT_IMAGE_CROP } from '../../../model/records/image-crop';
import { CroppedImage } from '../../../ui/crop/cropped-image';
import { tileCrop } from '../../../ui/crop/tile-crop';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import type { MapItem } from '../../items/map-item';
import { ownPictureOf, pdfOf } from '../../surface/tile-face';

/** Documents have their name at the top of the first page. */
const PAGE_CROP = { ...DEFAULT_IMAGE_CROP, y: 0 };

/** A tile in small: its own picture, else the first page of its document, else its motif. */
export function ItemArt({ item }: { item: MapItem }) {
  const picture = ownPictureOf(item);
  if (picture) return <CroppedImage src={picture} crop={item.node ? tileCrop(item.node) : DEFAULT_IMAGE_CROP} />;
  const document = pdfOf(item);
  return document ? <CroppedImage src={document} crop={PAGE_CROP} /> : <MotifIcon name={item.motif} />;
}
