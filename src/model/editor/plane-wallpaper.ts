import { refuse } from '../../base/refuse';
import type { Plane } from '../../content/vocabulary/planes';
import type { BoardAsset } from '../board/types';
import { setBackground } from '../canvas/insert-media';
import { type Draft, onRoot } from '../edit/edit-root';
import { soundFile } from './editor-media';
import { PLANE_APPEARANCE_KEYS } from './plane-wallpaper-source';

/** Sets a plane's background picture; null removes it. */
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
