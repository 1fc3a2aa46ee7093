import { localizedText } from '../../../base/languages';
import { PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import { chosenItemIds, itemIdOf } from '../../../model/board/item-ids';
import type { BoardDocument } from '../../../model/board/types';
import { addToCategory } from '../../../model/categories/category-members';
import { type Draft, editRoot, onRoot } from '../../../model/edit/edit-root';
import { moveToBoard } from '../../../model/edit/move-elements';
import { addToScope } from '../../../model/edit/select-elements';
import type { ElementRef } from '../../../model/records/element-ref';
import { changeProject } from '../../../ui/change-project';
import type { Step } from '../../../ui/project-access';
import { currentCategory, isPaired } from '../../camera/current-view';
import { type MapItem, refOfItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { offerLocalUndo } from '../local-undo';
import { goHome } from '../places/planes';
import { targetItems } from '../selection';
import { changeSettings } from '../settings';
import { installEntries } from './install-entries';
import { moveTiles } from './move-tiles';

const COLLECTED = localizedText('Gesammelt', 'Collected', 'Collecté', 'جُمع', 'Toplandı', 'Reunido');

interface Collected {
  refs: readonly ElementRef[];
  /** Items that are no elements of the project. */
  ids: readonly string[];
}

function collected(items: readonly MapItem[]): Collected {
  const refs = items.flatMap((item) => refOfItem(item) ?? []);
  return { refs, ids: items.filter(({ node }) => !node).map(({ id }) => id) };
}

/** "Zu Order": puts the selected tiles, else the given one, into an order; in the tutorial into the category on show. */
export function collectSelection(map: MapHandle, boardId: string, item?: MapItem): void {
  const items = targetItems(map, item);
  if (items.length === 0) return;
  if (select(map, isPaired)) {
    collectIntoCategory(map, items);
    return;
  }
  const report = () => map.host().onInteraction?.({ type: 'assignment', value: 0 });
  // On the order plane, collecting moves tiles from one order to another.
  if (map.store.getState().level === 0 && items.every(({ slot }) => slot)) {
    moveTiles(map, item, { boardId });
    report();
    return;
  }
  const publicItems = items.filter(({ publicElement }) => publicElement);
  const others = collected(items.filter(({ publicElement }) => !publicElement));
  const finish = (done: { step: Step | undefined } | undefined) => {
    if (!done) return;
    map.store.setState({ selection: [] });
    offerLocalUndo(map, PUBLIC_MAP_LABELS.pinned, {}, done.step);
    report();
  };
  const andThen = (draft: Draft) => collectInto(draft, boardId, others);
  if (publicItems.length > 0) void installEntries(map, publicItems, boardId, { andThen }).then(finish);
  else finish(changeProject(map.host(), (root) => editRoot(root, andThen)));
}

function collectInto(draft: Draft, boardId: string, { refs, ids }: Collected): void {
  moveToBoard(
    draft,
    refs.filter((ref) => ref.boardId !== boardId),
    boardId,
  );
  if (ids.length > 0) addToScope(draft, boardId, [], ids);
}

/** Files items under the category on show, in the tutorial. */
export function collectIntoCategory(map: MapHandle, items: readonly MapItem[]): void {
  const { id } = select(map, currentCategory);
  const { refs, ids } = collected(items);
  const result = changeProject(map.host(), (root) => addToCategory(root, id, refs, ids));
  if (!result) return;
  unhideInCategory(map, id, [...items.map((item) => item.id), ...refs.map(({ nodeId }) => nodeId)]);
  map.store.setState({ selection: [] });
  map.host().onInteraction?.({ type: 'assignment', value: 0 });
  offerLocalUndo(map, COLLECTED, {}, result.step);
}

/** Shows items again that were hidden in a category before. */
export function unhideInCategory(map: MapHandle, categoryId: string, ids: readonly string[]): void {
  const { hiddenMenuItems } = map.store.getState();
  const isBack = (key: string) => key.includes(`:category:${categoryId}|`) && ids.some((id) => key.endsWith(`:${id}`));
  if (hiddenMenuItems.some(isBack)) {
    changeSettings(map, { hiddenMenuItems: hiddenMenuItems.filter((key) => !isBack(key)) });
  }
}

/** "Zu Korvo Home": keeps the selected tiles, else the given one, on the page "Meine Elemente", and shows it. */
export function pinToHome(map: MapHandle, item?: MapItem): void {
  const items = targetItems(map, item);
  if (items.length === 0) return;
  const kept = changeProject(map.host(), (root) => keepOnHome(root, items.map(homeId)));
  if (!kept) return;
  goHome(map);
  map.store.setState({ homePage: 'menu' });
  map.host().onInteraction?.({ type: 'assignment', value: 2 });
  offerLocalUndo(map, PUBLIC_MAP_LABELS.pinned, {}, kept.step);
}

const TAKEN_OFF = localizedText(
  'Von Korvo Home genommen',
  'Taken off Korvo Home',
  'Retiré de Korvo Home',
  'أزيل من Korvo Home',
  'Korvo Home’dan kaldırıldı',
  'Quitado de Korvo Home',
);

/** What stands for an item in the list of Korvo Home. */
function homeId(item: MapItem): string {
  const ref = refOfItem(item);
  return ref ? itemIdOf(ref) : item.id;
}

const keptOnHome = (root: BoardDocument): readonly string[] => chosenItemIds(root, 'homeItems') ?? [];

export const isOnKorvoHome = (item: MapItem, root: BoardDocument): boolean => keptOnHome(root).includes(homeId(item));

export function takeOffHome(map: MapHandle, item: MapItem): void {
  const taken = changeProject(
    map.host(),
    onRoot((draft: Draft) => {
      draft.changeMainmap({ homeItems: keptOnHome(draft.tree).filter((id) => id !== homeId(item)) });
    }),
  );
  if (taken) offerLocalUndo(map, TAKEN_OFF, {}, taken.step);
}

const keepOnHome: (root: BoardDocument, ids: readonly string[]) => BoardDocument = onRoot(
  (draft: Draft, ids: readonly string[]) => {
    const kept = keptOnHome(draft.tree);
    const fresh = ids.filter((id) => !kept.includes(id));
    if (fresh.length > 0) draft.changeMainmap({ homeItems: [...kept, ...new Set(fresh)] });
  },
);
