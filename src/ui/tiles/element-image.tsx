import { type ComponentProps, useRef } from 'react';
import { resolveAssetUrl } from '../../shell/files/assets';
import { type PictureSize, useElementPicture } from './element-picture';
import { useIntactPicture } from './intact-picture';

interface ElementImageProps extends ComponentProps<'img'> {
  /** A path, an address or the data of a file, however large. */
  source: string;
  size?: PictureSize;
}

/**
 * The picture of an element, or a drawing if it is damaged. On tiles it has no alternative text, since the tile is
 * labelled.
 */
export function ElementImage({ source, size, alt = '', style, onError, ...attributes }: ElementImageProps) {
  const image = useRef<HTMLImageElement>(null);
  const picture = useIntactPicture(source);
  const address = useElementPicture(image, picture.intact, size);
  return (
    <img
      {...attributes}
      ref={image}
      src={address && resolveAssetUrl(address)}
      // Without a picture the browser would show the alternative text.
      alt={address ? alt : ''}
      aria-hidden={alt ? undefined : true}
      draggable={false}
      style={{ ...style, ...picture.drawingStyle }}
      onError={(event) => {
        picture.onError();
        onError?.(event);
      }}
    />
  );
}
