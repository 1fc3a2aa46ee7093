import { memo } from 'react';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import type { OrderBoardNode } from '../../model/order-table/order-board';
import { ItemTile } from './shared/item-tile';

interface TableTileProps {
  node: OrderBoardNode;
  /** The contents, if the tile is a folder. */
  members?: readonly ElementTreeItem[];
  folderColor?: string;
  name?: string;
  /** While connecting: whether this is the first of the two tiles. */
  chosen?: boolean;
}

/** A tile at its position on the table. */
export const TableTile = memo(function TableTile({ node, members, folderColor, name, chosen }: TableTileProps) {
  const { item, point } = node;
  return (
    <ItemTile
      item={item}
      members={members}
      folderColor={folderColor}
      name={name}
      style={{ left: `${(point.page + point.x) * 100}%`, top: `${point.y * 100}%` }}
      aria-pressed={chosen}
      data-order-tile={chosen === undefined ? item.key : undefined}
      data-order-position={item.key}
      data-room-item={item.key}
      data-x={point.x}
      data-y={point.y}
      data-page={point.page}
    />
  );
}, isSameTile);

function isSameTile(one: TableTileProps, other: TableTileProps): boolean {
  const { members, ...rest } = one;
  const names = Object.keys(rest) as (keyof typeof rest)[];
  return names.every((name) => one[name] === other[name]) && areSame(members, other.members);
}

/** The lists are recreated for every board, so their entries are compared. */
const areSame = (one: readonly unknown[] | undefined, other: readonly unknown[] | undefined): boolean =>
  one === other ||
  (one !== undefined && one.length === other?.length && one.every((member, at) => member === other[at]));
