import type { CSSProperties } from 'react';
import { isDarkPaper } from '../../base/colours';
import { packetWallpaper } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { workPaper } from '../../model/collection/folder-colour';
import { resolveAssetUrl } from '../../shell/files/assets';

/** Background colour and picture of a work's table. Controls on it adapt to the colour. */
export function tablePaper(work: ElementTreeItem | undefined) {
  const color = work && workPaper(work);
  if (!color) return {};
  const picture = packetWallpaper(work);
  const style = {
    '--paper': color,
    ...(picture && { backgroundImage: `url("${resolveAssetUrl(picture)}")` }),
  } as CSSProperties;
  return { style, 'data-plane': 'order', 'data-paper': 'own', 'data-tone': isDarkPaper(color) ? 'dark' : 'light' };
}
