import { type ComponentProps, useRef } from 'react';
import { resolveAssetUrl } from '../../shell/assets';
import { type PictureSize, useElementPicture } from './element-picture';

interface ElementImageProps extends ComponentProps<'img'> {
  /** A path, an address or the data of a file, however large. */
  source: string;
  size?: PictureSize;
}

/** The picture of a thing. On a tile it has no text of its own: the tile's name says what it is. */
export function ElementImage({ source, size, alt = '', ...attributes }: ElementImageProps) {
  const image = useRef<HTMLImageElement>(null);
  const address = useElementPicture(image, source, size);
  return (
    <img
      {...attributes}
      ref={image}
      src={address && resolveAssetUrl(address)}
      // Without a picture the browser would show the text in its place.
      alt={address ? alt : ''}
      aria-hidden={alt ? undefined : true}
      draggable={false}
    />
  );
}
