import { type ComponentProps, type CSSProperties, useState } from 'react';
import { ownValue } from '../../base/lookup';
import { ICON_GROUNDS } from '../../content/drawings/icon-aliases';
import { SYSTEM_ICON_BASE, systemIconName, tileArtUrl } from '../../model/pictures/icon-paths';
import { ElementImage } from './element-image';

export interface TileArtProps extends ComponentProps<'span'> {
  plane: string;
  /** An element kind, or any name of a system icon. */
  name: string;
  /** The element's own picture: a path, an address or a data URL. */
  source?: string;
  folder?: boolean;
  lazy?: boolean;
}

const GROUND_BY_ICON: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(ICON_GROUNDS).flatMap(([ground, icons]) => icons.map((icon) => [icon, ground])),
);

/** The colour behind the drawing of an element kind. */
export const iconGround = (name: string): string | undefined => ownValue(GROUND_BY_ICON, systemIconName(name));

/** The picture of an element, or the icon of its kind if it has none or a damaged one. */
export function TileArt({ plane, name, source, folder, lazy, className = '', style, ...attributes }: TileArtProps) {
  const [broken, setBroken] = useState<string>();
  const path = tileArtUrl(name, source === broken ? undefined : source);
  const isSystem = path.startsWith(SYSTEM_ICON_BASE);
  const ground = iconGround(name);
  return (
    <span
      {...attributes}
      className={`${className} korvo-tile-art k-art`}
      style={ground ? ({ '--ground': ground, ...style } as CSSProperties) : style}
      data-tile-plane={plane}
      data-tile-art={isSystem ? 'system' : 'cover'}
      data-folder={folder || undefined}
    >
      <ElementImage
        source={path}
        loading={lazy ? 'lazy' : undefined}
        data-korvo-icon={isSystem ? '' : undefined}
        onError={() => setBroken(source)}
      />
    </span>
  );
}
