import { packetShortLabel } from '../../model/catalogue/library';
import { elementMediaKind, itemImage, referenceLineKind } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { TileArt } from '../../ui/tiles/tile-art';
import type { RemovalProps } from '../screen-props';

interface ItemTileProps {
  item: ElementTreeItem;
  /** Opens what can be done with it. */
  hold: RemovalProps;
  disabled: boolean;
  onOpen(): void;
}

/** An element as a small tile, which can also be dragged onto the clock. */
export function ItemTile({ item, hold, disabled, onOpen }: ItemTileProps) {
  const { key, ref, title, kind, isBib, sourceId = '' } = item;
  return (
    <button
      type="button"
      className="k-tile"
      aria-label={title}
      disabled={disabled}
      data-personal-tile={key}
      data-personal-child={key}
      data-board-id={ref.boardId}
      data-node-id={ref.nodeId}
      data-card-kind={isBib ? 'document' : kind}
      data-kfw-no-gesture
      {...hold}
      onClick={onOpen}
    >
      <span className="face">
        <TileArt
          plane="elements"
          className="pes-art"
          name={elementMediaKind(item) === 'pdf' ? 'book' : kind}
          source={itemImage(item)}
          data-reference-face={referenceLineKind(sourceId)}
          lazy
        />
      </span>
      <bdi className="name">{packetShortLabel(sourceId, title)}</bdi>
    </button>
  );
}
