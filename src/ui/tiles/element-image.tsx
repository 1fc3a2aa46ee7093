import { type ComponentProps, useRef } from 'react';
import { resolveAssetUrl } from '../../shell/assets';
import { type PictureSize, useElementPicture } from './element-picture';

interface ElementImageProps extends ComponentProps<'img'> {
  /** A path, an address or the data of a file, however large. */
  source: string;
  size?: PictureSize;
}

/** The picture of an element. On tiles it has no alternative text, since the tile is labelled. */
export function ElementImage({ source, size, alt = '', ...attributes }: ElementImageProps) {
  const image = useRef<HTMLImageElement>(null);
  const address = useElementPicture(image, source, size);
  return (
    <img
      {...attributes}
      ref={image}
      src={address && resolveAssetUrl(address)}
      // Without a picture the browser would show the alternative text.
      alt={address ? alt : ''}
      aria-hidden={alt ? undefined : true}
      draggable={false}
    />
  );
}
