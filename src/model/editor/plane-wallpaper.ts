import { refuse } from '../../base/refuse';
import type { Plane } from '../../content/vocabulary/planes';
import type { BoardAsset, BoardDocument } from '../board/types';
import { setBackground } from '../canvas/insert-media';
import { type Draft, onRoot } from '../edit/edit-root';
import { assetUrl } from '../files/board-asset';
import type { OrderSurface } from '../records/order-design';
import { soundFile } from './editor-media';

/** Under which surface of the root board each plane keeps its picture. */
export const PLANE_APPEARANCE_KEYS: Readonly<Record<Plane, OrderSurface>> = {
  atlas: 'profile',
  elements: 'elements',
  order: 'inner',
};

/** Puts a picture behind a plane, or takes it away again with null. */
export function layWallpaper(draft: Draft, plane: Plane, asset: BoardAsset | null): void {
  const surface = PLANE_APPEARANCE_KEYS[plane];
  if (asset) {
    const picture = soundFile(asset, 'image');
    if (!picture.mime.startsWith('image/')) refuse('image');
    setBackground(draft, draft.tree.id, surface, picture);
    return;
  }
  const { appearance } = draft.tree.mainmap ?? {};
  const design = appearance?.[surface];
  if (!design?.backgroundAssetId) return;
  const { backgroundAssetId: _, backgroundCrop: __, ...plain } = design;
  draft.changeMainmap({ appearance: { ...appearance, [surface]: plain } });
}

export const setPlaneWallpaper = onRoot(layWallpaper);

/** The address of the picture behind a plane, or nothing when it shows its landscape. */
export function planeWallpaperSource(root: BoardDocument, plane: Plane): string | undefined {
  const id = root.mainmap?.appearance?.[PLANE_APPEARANCE_KEYS[plane]]?.backgroundAssetId;
  return (id && assetUrl(id, root)) || undefined;
}
