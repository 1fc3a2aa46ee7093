import type { BoardDocument } from '../../../model/board/types';
import { takeFromScope } from '../../../model/categories/category-members';
import { type Draft, editRoot } from '../../../model/edit/edit-root';
import { removableElements } from '../../../model/edit/removing/remove-nodes';
import { unchooseForMap } from '../../../model/edit/select-elements';
import { pageItemKey } from '../../../model/map/map-grid';
import { elementsOfTile } from '../../../model/map/order-frames';
import { selectedElementEntries } from '../../../model/map/tree-queries';
import type { ElementRef } from '../../../model/records/element-ref';
import { type OrderContents, removeElements } from '../../../model/removing/removed-orders';
import { changeProject } from '../../../ui/change-project';
import { askAboutContents } from '../../../ui/removing/ask-about-contents';
import { keptElsewhere } from '../../../ui/removing/kept-elsewhere';
import { removedText } from '../../../ui/removing/removed-text';
import { tellKept } from '../../../ui/removing/tell-kept';
import { currentCategory, isPaired, pageKey } from '../../camera/current-view';
import { findTile } from '../../items/find-item';
import { type MapItem, refOfItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { type Selector, select } from '../../state/selector';
import { offerLocalUndo } from '../local-undo';
import { targetItems } from '../selection';
import { changeSettings } from '../settings';
import { closedLine } from '../view-steps';
import { keepPlaces, layoutNow, placesNow } from './keep-places';

/** What taking tiles away means where they are shown. */
type Removal = { from: 'board'; boardId: string } | { from: 'chosen' } | { from: 'category'; id: string };

/** Removes the selected tiles, else the given one, from the map in one undo step. */
export function removeItems(map: MapHandle, item?: MapItem): void {
  const { store, host } = map;
  // A public entry that was selected in its line may have no tile here.
  const items = targetItems(map, item).filter((target) => findTile(store.getState(), host(), pageItemKey(target)));
  if (items.length === 0) {
    store.setState({ selection: [] });
    return;
  }
  const removal = select(map, removalHere);
  const isLying = removal?.from === 'board' ? liesOn(removal.boardId) : () => false;
  const root = host().getRoot();
  const lying = items.filter(isLying);
  const refs = elementsOf(root, lying);
  const removable = new Set(removableElements(root, refs).map(({ nodeId }) => nodeId));
  // Only hidden on this device, it would still be on the public page and the profile.
  const kept = lying.find(({ node }) => !removable.has(node!.id));
  if (kept) return void tellKept(host(), refOfItem(kept)!);
  askAboutContents(root, refs, (contents) => removeHere(map, items, refs, removal, contents));
}

function removeHere(
  map: MapHandle,
  items: readonly MapItem[],
  refs: readonly ElementRef[],
  removal: Removal | undefined,
  contents: OrderContents,
): void {
  const { store, host } = map;
  const before = host().getRoot();
  const places = placesNow(map);
  const elementLayout = layoutNow(map);
  const taken =
    removal && changeProject(host(), (root) => takeAway(keepPlaces(root, places), items, removal, contents));
  // It was refused, and a notice has said why.
  if (removal && !taken) return;

  const state = store.getState();
  const { hiddenMenuItems, priorities } = state;
  const ids = new Set(items.map(({ id }) => id));
  const hidden = (taken?.kept ?? items).map((kept) => `${pageKey(state, host())}|${pageItemKey(kept)}`);
  changeSettings(map, {
    elementLayout,
    hiddenMenuItems: [...new Set([...hiddenMenuItems, ...hidden])],
    priorities: priorities.filter((id) => !ids.has(id)),
  });
  store.setState({ ...closedLine, selection: [], liftedId: null });
  const more = keptElsewhere(before, host().getRoot(), refs);
  offerLocalUndo(map, removedText(items[0]!.title, items.length), { hiddenMenuItems, priorities }, taken?.step, more);
}

/** What removing means at the current place. In folders and public entries, items are only hidden. */
const removalHere: Selector<Removal | undefined> = (state, host) => {
  if (isPaired(state, host)) return { from: 'category', id: currentCategory(state, host).id };
  const { level, folderPath, publicPath } = state;
  if (folderPath.length > 0 || (level === 2 && publicPath.length > 0)) return undefined;
  return level === 2 ? { from: 'chosen' } : { from: 'board', boardId: host.board.id };
};

/** Also returns the items that are still visible, because they were neither deleted nor deselected. */
function takeAway(
  root: BoardDocument,
  items: readonly MapItem[],
  removal: Removal,
  contents: OrderContents,
): { root: BoardDocument; kept: readonly MapItem[] } {
  const { root: next, value } = editRoot(root, (draft) => {
    switch (removal.from) {
      case 'board':
        return takeOffBoards(draft, items, removal.boardId, contents);
      case 'chosen':
        return unchoose(draft, items);
      case 'category':
        return leaveScope(draft, items, () => removal.id);
    }
  });
  return { root: next, kept: value };
}

/** Whether an item is an element of the board on which its tile lies, and wasn't only put there. */
const liesOn =
  (shownId: string) =>
  (item: MapItem): boolean =>
    item.board?.id === boardOf(item, shownId) && refOfItem(item) !== undefined;

const elementsOf = (root: BoardDocument, items: readonly MapItem[]): readonly ElementRef[] =>
  items.flatMap((item) => elementsOfTile(root, refOfItem(item)!));

const boardOf = ({ frameId }: MapItem, shownId: string): string => frameId ?? shownId;

/** Elements that lie there are deleted. What was only put there stays wherever it lies. */
function takeOffBoards(
  draft: Draft,
  items: readonly MapItem[],
  shownId: string,
  contents: OrderContents,
): readonly MapItem[] {
  const own = items.filter(liesOn(shownId));
  draft.replaceRoot(removeElements(draft.root, elementsOf(draft.root, own), contents));
  const others = items.filter((item) => !own.includes(item));
  return leaveScope(draft, others, (item) => boardOf(item, shownId));
}

function leaveScope(draft: Draft, items: readonly MapItem[], scopeOf: (item: MapItem) => string): readonly MapItem[] {
  return items.filter((item) => {
    const before = draft.tree;
    takeFromScope(draft, scopeOf(item), refOfItem(item) ?? item.id);
    return draft.tree === before;
  });
}

function unchoose(draft: Draft, items: readonly MapItem[]): readonly MapItem[] {
  const chosen = new Set(selectedElementEntries(draft.tree).map(({ node }) => node));
  const ids = draft.tree.mainmap?.elementIds ?? [];
  const isChosen = ({ node, id }: MapItem) => (node ? chosen.has(node) : ids.includes(id));
  unchooseForMap(
    draft,
    items.flatMap((item) => refOfItem(item) ?? []),
    items.map(({ id }) => id),
  );
  return items.filter((item) => !isChosen(item));
}
