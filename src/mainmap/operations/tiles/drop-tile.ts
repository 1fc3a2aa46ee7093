import type { MapDrop } from '../../gestures/drop-place';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { collectSelection, pinToHome } from './collect';
import { moveTiles, placeItemInCell } from './move-tiles';
import { openReminderDialog } from './reminder';
import { removeItems } from './remove-items';

/** Carries out the drop of a tile. Does nothing on an occupied cell. */
export function dropTile(map: MapHandle, item: MapItem, drop: MapDrop): void {
  switch (drop.on) {
    case 'remove':
      removeItems(map, item);
      break;
    case 'orders':
      collectSelection(map, map.host().rootBoard.id, item);
      break;
    case 'home':
      pinToHome(map, item);
      break;
    case 'timeline':
      openReminderDialog(map, item);
      break;
    case 'board':
      moveTiles(map, item, { boardId: drop.boardId });
      break;
    case 'cell':
      if (drop.isFree) placeItemInCell(map, item, drop.cell, drop.boardId);
      break;
  }
}
