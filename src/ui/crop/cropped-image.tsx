import { type CSSProperties, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ImageCrop } from '../../model/records/image-crop';
import { resolveAssetUrl } from '../../shell/files/assets';
import { type PictureUse, useElementPicture } from '../tiles/element-picture';
import { useIntactPicture } from '../tiles/intact-picture';
import { computeCropGeometry } from './crop-geometry';

/** In pixels; 0 until measured. */
export interface CropSizes {
  naturalWidth: number;
  naturalHeight: number;
  boxWidth: number;
  boxHeight: number;
}

interface CroppedImageProps {
  /** A path, an address or the data of a file, however large. */
  src: string;
  /** The displayed size; tiles with a narrow crop use the larger one automatically. */
  size?: PictureUse;
  crop: ImageCrop;
  alt?: string;
  style?: CSSProperties;
  onMeasure?: (sizes: CropSizes) => void;
}

/** Fills its positioned container with the cropped picture, or with a drawing if the picture is damaged. */
export function CroppedImage({ src, size = 'tile', crop, alt = '', style, onMeasure }: CroppedImageProps) {
  const box = useRef<HTMLSpanElement>(null);
  const image = useRef<HTMLImageElement>(null);
  const { intact, drawingStyle, onError } = useIntactPicture(src);
  const address = useElementPicture(image, intact, crop.zoom > 1.5 ? 'page' : size);
  const [sizes, setSizes] = useState<CropSizes>({ naturalWidth: 0, naturalHeight: 0, boxWidth: 0, boxHeight: 0 });
  const { naturalWidth, naturalHeight, boxWidth, boxHeight } = sizes;

  // Most pictures are neither rotated nor enlarged. CSS alone positions those, so that hundreds of tiles are fast.
  const isPlain = drawingStyle !== undefined || (crop.zoom === 1 && crop.rotation === 0 && !crop.flip);
  const isMeasured = !isPlain || onMeasure !== undefined;

  useEffect(() => {
    const picture = image.current;
    if (!isMeasured || !picture || !box.current) return;
    const measurePicture = () =>
      setSizes((known) => ({
        ...known,
        naturalWidth: picture.naturalWidth,
        naturalHeight: picture.naturalHeight,
      }));
    const boxObserver = new ResizeObserver(([entry]) => {
      if (!entry) return;
      const { width, height } = entry.contentRect;
      setSizes((known) => ({ ...known, boxWidth: width, boxHeight: height }));
    });
    picture.addEventListener('load', measurePicture);
    boxObserver.observe(box.current);
    measurePicture();
    return () => {
      picture.removeEventListener('load', measurePicture);
      boxObserver.disconnect();
    };
  }, [isMeasured]);

  const reportSizes = useEffectEvent(() => onMeasure?.(sizes));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new size is told once, whatever else changes
  useEffect(() => reportSizes(), [naturalWidth, naturalHeight, boxWidth, boxHeight]);

  const placed = isPlain ? undefined : computeCropGeometry(naturalWidth, naturalHeight, boxWidth, boxHeight, crop);
  return (
    <span ref={box} className="vx-cropped-image" style={style} data-image-crop={JSON.stringify(crop)}>
      <img
        ref={image}
        src={address && resolveAssetUrl(address)}
        alt={address ? alt : ''}
        draggable={false}
        decoding="async"
        // While a crop is chosen, only the picture itself may be measured.
        onError={onMeasure ? undefined : onError}
        style={
          placed?.width
            ? {
                width: placed.width,
                height: placed.height,
                left: placed.left,
                top: placed.top,
                transform: `translate(-50%, -50%) rotate(${crop.rotation}deg)${crop.flip ? ' scaleX(-1)' : ''}`,
              }
            : {
                width: '100%',
                height: '100%',
                objectFit: crop.fit,
                // A picture that fits into its box is centred.
                objectPosition: crop.fit === 'cover' ? `${crop.x * 100}% ${crop.y * 100}%` : undefined,
                ...drawingStyle,
              }
        }
      />
    </span>
  );
}
