import type { ImgHTMLAttributes } from 'react';
import type { Plane } from '../content/vocabulary/planes';
import { landscapeOf, wideLandscapeOf } from './files/assets';

interface LandscapePictureProps extends ImgHTMLAttributes<HTMLImageElement> {
  plane: Plane;
  /** Loads only the smallest file. */
  isSmall?: boolean;
}

/** The landscape of a plane, behind a whole page. */
export function LandscapePicture({ plane, isSmall, ...attributes }: LandscapePictureProps) {
  const { src, srcSet, sizes } = landscapeOf(plane);
  const wide = wideLandscapeOf(plane);
  return (
    <picture>
      <source media="(min-aspect-ratio: 1/1)" srcSet={isSmall ? wide.src : wide.srcSet} sizes={wide.sizes} />
      <img
        className="k-landscape"
        alt=""
        {...attributes}
        src={src}
        srcSet={isSmall ? undefined : srcSet}
        sizes={sizes}
      />
    </picture>
  );
}
