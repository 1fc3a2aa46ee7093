import { type ComponentProps, type CSSProperties, useRef } from 'react';
import { isPdfData } from '../../base/web-address';
import { systemIconUrl } from '../../model/pictures/icon-paths';
import { resolveAssetUrl } from '../../shell/files/assets';
import { type PictureUse, useElementPicture } from './element-picture';
import { useIntactPicture } from './intact-picture';

/** The name of a document stands at the top of its page. White pages need an edge on white cards. */
const PAGE: CSSProperties = { objectPosition: 'top' };
const PAGE_ON_TILE: CSSProperties = { ...PAGE, padding: '11% 17% 0', background: 'var(--ground, var(--well))' };

/** On a tile, a drawing takes the place of a picture that isn't ready. */
const waitingFor = (isPdf: boolean): CSSProperties => ({
  content: `url("${resolveAssetUrl(systemIconUrl(isPdf ? 'document' : 'image'))}")`,
  objectFit: 'contain',
  padding: '25%',
  background: 'var(--ground, var(--well))',
});

interface ElementImageProps extends ComponentProps<'img'> {
  /** A path, an address or the data of a file, however large. */
  source: string;
  size?: PictureUse;
}

/**
 * The picture of an element, or a drawing if it is damaged. On tiles it has no alternative text, since the tile is
 * labelled.
 */
export function ElementImage({ source, size, alt = '', style, onError, ...attributes }: ElementImageProps) {
  const image = useRef<HTMLImageElement>(null);
  const picture = useIntactPicture(source);
  const address = useElementPicture(image, picture.intact, size);
  const isPdf = isPdfData(source);
  return (
    <img
      {...attributes}
      ref={image}
      src={address && resolveAssetUrl(address)}
      // Without a picture the browser would show the alternative text.
      alt={address ? alt : ''}
      aria-hidden={alt ? undefined : true}
      draggable={false}
      style={{
        ...(address ? isPdf && (size ? PAGE : PAGE_ON_TILE) : size ? undefined : waitingFor(isPdf)),
        ...style,
        ...picture.drawingStyle,
      }}
      onError={(event) => {
        picture.onError();
        onError?.(event);
      }}
    />
  );
}
