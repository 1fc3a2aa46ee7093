import { useEffect } from 'react';
import { PLANES, type Plane } from '../content/vocabulary/planes';
import type { BoardDocument } from '../model/board/types';
import { planeWallpaperSource } from '../model/editor/plane-wallpaper-source';
import { useFileAddress } from '../ui/files/file-address';

/** Writes the person's wallpapers into the style variables `--korvo-<plane>-wallpaper`. */
export function usePlaneWallpapers(root: BoardDocument): void {
  const [atlas, elements, order] = PLANES.map((plane) => planeWallpaperSource(root, plane) ?? '');
  useWallpaper('atlas', useFileAddress(atlas!));
  useWallpaper('elements', useFileAddress(elements!));
  useWallpaper('order', useFileAddress(order!));
}

/** The address of a large picture is only known after a moment; until then the plane's colour is visible. */
function useWallpaper(plane: Plane, address: string | undefined): void {
  useEffect(() => {
    if (!address) return;
    const { style } = document.documentElement;
    const name = `--korvo-${plane}-wallpaper`;
    style.setProperty(name, `url(${JSON.stringify(address)})`);
    return () => void style.removeProperty(name);
  }, [plane, address]);
}
