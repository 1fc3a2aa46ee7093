import { type ComponentProps, useRef } from 'react';
import { resolveAssetUrl } from '../../shell/assets';
import { useElementPicture } from './element-picture';

interface ElementImageProps extends ComponentProps<'img'> {
  /** A path, an address or the data of a file, however large. */
  source: string;
}

/** The picture of a thing, at the size of a tile. Whoever can't see it knows the thing by its name. */
export function ElementImage({ source, ...attributes }: ElementImageProps) {
  const image = useRef<HTMLImageElement>(null);
  const address = useElementPicture(image, source);
  return (
    <img
      {...attributes}
      ref={image}
      src={address && resolveAssetUrl(address)}
      alt=""
      aria-hidden="true"
      draggable={false}
    />
  );
}
