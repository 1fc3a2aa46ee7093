import type { ImgHTMLAttributes } from 'react';
import type { Plane } from '../content/vocabulary/planes';
import { landscapeImage, wideLandscapeImage } from './files/assets';

interface LandscapePictureProps extends ImgHTMLAttributes<HTMLImageElement> {
  plane: Plane;
  /** Loads only the smallest file. */
  isSmall?: boolean;
}

/** The landscape of a plane, behind a whole page. */
export function LandscapePicture({ plane, isSmall, ...attributes }: LandscapePictureProps) {
  const { src, srcSet, sizes } = landscapeImage(plane);
  const wide = wideLandscapeImage(plane);
  return (
    // Neither has a box, which would take a row of the page's layout.
    <picture style={{ display: 'contents' }}>
      <source hidden media="(min-aspect-ratio: 1/1)" srcSet={isSmall ? wide.src : wide.srcSet} sizes={wide.sizes} />
      {/* Lazy: React sets the address before the image is in the `<picture>`, where it finds its sources. */}
      <img
        className="k-landscape"
        alt=""
        loading="lazy"
        {...attributes}
        src={src}
        srcSet={isSmall ? undefined : srcSet}
        sizes={sizes}
      />
    </picture>
  );
}
