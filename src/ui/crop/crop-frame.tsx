import { type CSSProperties, type PointerEvent, type ReactNode, useRef } from 'react';
import type { ImageCrop } from '../../model/records/image-crop';
import { computeCropGeometry, panCrop } from './crop-geometry';
import { CroppedImage, type CropSizes } from './cropped-image';

interface CropFrameProps {
  src: string;
  alt?: string;
  crop: ImageCrop;
  onCrop: (crop: ImageCrop) => void;
  /** Called as soon as the picture can be cropped. */
  onReady?: () => void;
  style?: CSSProperties;
  children?: ReactNode;
}

interface Press {
  pointerId: number;
  x: number;
  y: number;
  crop: ImageCrop;
}

/** Shows a cropped picture that can be moved by dragging. */
export function CropFrame({ src, alt, crop, onCrop, onReady, style, children }: CropFrameProps) {
  const sizes = useRef<CropSizes>(null);
  const press = useRef<Press>(null);

  /** Handles only the dragging pointer, and stops its events. */
  const follow = (event: PointerEvent, step: (start: Press) => void): void => {
    event.stopPropagation();
    if (press.current?.pointerId === event.pointerId) step(press.current);
  };

  return (
    <div
      className="vx-crop-frame"
      style={style}
      onPointerDown={(event) => {
        event.stopPropagation();
        if (event.button !== 0 || press.current) return;
        const { pointerId, clientX: x, clientY: y } = event;
        event.currentTarget.setPointerCapture(pointerId);
        press.current = { pointerId, x, y, crop };
      }}
      onPointerMove={(event) =>
        follow(event, (start) => {
          if (!sizes.current) return;
          const { naturalWidth, naturalHeight, boxWidth, boxHeight } = sizes.current;
          const geometry = computeCropGeometry(naturalWidth, naturalHeight, boxWidth, boxHeight, start.crop);
          onCrop(panCrop(start.crop, event.clientX - start.x, event.clientY - start.y, geometry));
        })
      }
      onPointerUp={(event) =>
        follow(event, () => {
          press.current = null;
        })
      }
      onPointerCancel={(event) =>
        follow(event, (start) => {
          press.current = null;
          onCrop(start.crop);
        })
      }
    >
      <CroppedImage
        src={src}
        size="page"
        crop={crop}
        alt={alt}
        onMeasure={(measured) => {
          sizes.current = measured;
          if (measured.naturalWidth > 0) onReady?.();
        }}
      />
      {children}
    </div>
  );
}
