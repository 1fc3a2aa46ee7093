import { assetUrl } from '../../model/files/board-asset';
import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import { CroppedImage } from '../../ui/crop/cropped-image';
import { appearanceOf } from '../camera/map-metrics';
import { useMapState } from '../state/map-context';

/** The picture that the person laid behind the plane, below a veil of its colour. */
export function BackgroundPicture() {
  const { backgroundAssetId = '', backgroundCrop, background, imageShade } = useMapState(appearanceOf);
  const board = useMapState((_state, host) => host.board);
  const picture = assetUrl(backgroundAssetId, board);
  if (!picture) return null;
  return (
    <div className="vx-mm-background" aria-hidden="true">
      <CroppedImage src={picture} size="page" crop={backgroundCrop ?? DEFAULT_IMAGE_CROP} />
      <span style={{ background, opacity: imageShade }} />
    </div>
  );
}
