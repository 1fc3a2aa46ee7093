import type { Plane } from '../../content/vocabulary/planes';
import type { BoardDocument } from '../board/types';
import { assetUrl } from '../files/board-asset';
import type { OrderSurface } from '../records/map/order-design';

/** The surface of the root board that stores each plane's background picture. */
export const PLANE_APPEARANCE_KEYS: Readonly<Record<Plane, OrderSurface>> = {
  atlas: 'profile',
  elements: 'elements',
  order: 'inner',
};

/** The address of a plane's background picture, or nothing when it shows its default landscape. */
export function planeWallpaperSource(root: BoardDocument, plane: Plane): string | undefined {
  const id = root.mainmap?.appearance?.[PLANE_APPEARANCE_KEYS[plane]]?.backgroundAssetId;
  return (id && assetUrl(id, root)) || undefined;
}
