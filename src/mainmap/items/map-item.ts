import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { BoardDocument, BoardNode, GridCell, TileSpan } from '../../model/board/types';
import { elementId } from '../../model/element/kept-refs';
import type { FunctionDefinition } from '../../model/graph/function-definitions';
import type { DeviceApp } from '../../model/map/device-app';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import type { ElementRef } from '../../model/records/element-ref';

/** What a tile stands for: an element, a public entry, a folder, an app of the device or a part of the map itself. */
export interface MapItem {
  /** Unique among the tiles of a frame. `pageItemKey` is unique on the whole map. */
  id: string;
  title: string;
  motif: string;
  node?: BoardNode;
  /** The board that holds the node. */
  board?: BoardDocument;
  /** The node's id, where `id` is that of a reference. */
  sourceId?: string;
  /** The middle of the tile. */
  cell?: GridCell;
  span?: TileSpan;
  /** The top left cell of a tile with a span. */
  slot?: GridCell;
  /** The sub-board in whose frame the tile lies, and the element that opens it. */
  frameId?: string;
  framePortalId?: string;
  /** The built-in folder that it opens. */
  folder?: string;
  /** The part of the map that it stands for, such as "profile" or "design". */
  system?: string;
  nativeFunction?: 'messenger';
  deviceApp?: DeviceApp;
  publicElement?: CatalogueEntry;
  catalog?: FunctionDefinition;
  /** The plane that it leads to. */
  view?: number;
  /** The type of the function block that it makes. */
  operationType?: string;
  /** The built-in list whose tool it opens. */
  standardOrderKey?: StandardOrderKey;
}

/** The element that an item stands for, if it is one. */
export const refOfItem = ({ node, board }: MapItem): ElementRef | undefined =>
  node && board && { boardId: board.id, nodeId: node.id };

/** Names an item for what the device keeps about it. Tiles of copied orders have the same ids as those of their originals. */
export function lastingItemId(root: BoardDocument, item: MapItem): string {
  const ref = refOfItem(item);
  return ref ? elementId(root, ref) : item.id;
}
