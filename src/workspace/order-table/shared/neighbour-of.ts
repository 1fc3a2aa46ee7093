import type { ElementTreeItem } from '../../../model/collection/element-tree-item';

/** The tile after another one, else the one before it. It gets the focus when the other one leaves the screen. */
export function neighbourOf(tiles: readonly ElementTreeItem[], { key }: ElementTreeItem): ElementTreeItem | undefined {
  const index = tiles.findIndex((tile) => tile.key === key);
  return tiles[index + 1] ?? tiles[index - 1];
}
