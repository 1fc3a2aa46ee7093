import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import type { OrderDesign } from '../../model/records/map/order-design';
import { CroppedImage } from '../crop/cropped-image';
import { MotifIcon } from '../icons/motif-icon';

const WIDEST = 240;
const HIGHEST = 212;
const SAMPLES = ['center', 'thought', 'image'];

/** A small preview of an order with some tiles. */
export function OrderPreview({ design, picture, aspect }: { design: OrderDesign; picture: string; aspect: number }) {
  const { background, foreground, accent, tileFill, tileOpacity, tileScale, radius, imageShade, backgroundCrop } =
    design;
  return (
    <div className="vx-design-stage">
      <div
        className="vx-order-design-preview"
        style={{
          background,
          color: foreground,
          aspectRatio: aspect,
          width: `min(100%, ${Math.min(WIDEST, HIGHEST * aspect)}px)`,
        }}
      >
        {picture && (
          <>
            <CroppedImage src={picture} size="page" crop={backgroundCrop ?? DEFAULT_IMAGE_CROP} />
            <span className="vx-preview-shade" style={{ background, opacity: imageShade }} />
          </>
        )}
        <div className="vx-preview-tiles">
          {SAMPLES.map((motif) => (
            <span
              key={motif}
              style={{
                width: `${tileScale * 100}%`,
                background: `color-mix(in srgb, ${tileFill} ${tileOpacity * 100}%, transparent)`,
                borderRadius: radius,
                color: accent,
              }}
            >
              <MotifIcon name={motif} />
            </span>
          ))}
        </div>
      </div>
    </div>
  );
}
