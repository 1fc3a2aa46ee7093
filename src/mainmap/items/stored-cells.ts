import type { MapLevel } from '../state/map-state';
import type { MapItem } from './map-item';

interface View {
  level: MapLevel;
  /** The category on show, in the tutorial. */
  categoryId?: string;
  pageKey: string;
  folderPath: readonly string[];
  publicPath: readonly string[];
}

/** The key of a tile's cell in `elementLayout`. On the order plane outside folders, the boards keep the cells. */
export function storedCellKey({ id, publicElement }: MapItem, view: View): string {
  const { level, categoryId, pageKey, folderPath, publicPath } = view;
  if (categoryId !== undefined) return `pair:${categoryId}:${level}:${id}`;
  const entryId = publicPath.at(-1);
  if (level === 2 && entryId !== undefined && publicElement) return `in:${entryId}:${publicElement.id}`;
  return folderPath.length > 0 ? `menu:${pageKey}:${id}` : id;
}
