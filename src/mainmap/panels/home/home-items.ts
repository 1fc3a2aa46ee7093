import { chosenItemIds } from '../../../model/board/item-ids';
import { ANIMAL_PACK_ITEM, hasAnimalPack } from '../../../model/catalogue-import/animal-pack';
import { upcomingDatedEntries } from '../../../model/map/tree-queries';
import { findAnyItem } from '../../items/find-item';
import { type ItemSource, itemSource } from '../../items/item-source';
import type { MapItem } from '../../items/map-item';
import { nodeItem } from '../../items/node-item';
import { systemItems } from '../../items/system-items';
import { derived } from '../../state/selector';

/** These have a place of their own on the home pages. */
const ELSEWHERE: readonly string[] = [ANIMAL_PACK_ITEM, '@profile'];

/** "Meine Elemente": the parts of the map, then what the person keeps here. */
export const menuItems = derived(
  (state, host) => [itemSource(state, host)],
  (source: ItemSource): readonly MapItem[] => {
    const all = systemItems(source);
    const parts = all.filter(({ id }) => !ELSEWHERE.includes(id));
    // Once it is installed, the pack lies in an order.
    if (!hasAnimalPack(source.root)) parts.push(...all.filter(({ id }) => id === ANIMAL_PACK_ITEM));
    const pinned = (chosenItemIds(source.root, 'homeItems') ?? []).flatMap((id) => findAnyItem(source, id) ?? []);
    return [...new Map([...parts, ...pinned].map((item) => [item.id, item])).values()];
  },
);

/** "Terminierte Elemente": what has a date and is still to come. */
export const scheduledItems = ({ root, board }: ItemSource, now: number): readonly MapItem[] =>
  upcomingDatedEntries(root, now).map((entry) => nodeItem(entry.node, entry.board, board.id));
