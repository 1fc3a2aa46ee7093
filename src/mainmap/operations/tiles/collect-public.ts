import { localizedText } from '../../../base/languages';
import { refuse } from '../../../base/refuse';
import { standardOrderKeyOf, standardScopeKey } from '../../../content/categories/standard-order-keys';
import { PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import { flattenBoardTree } from '../../../model/board/tree';
import type { BoardDocument } from '../../../model/board/types';
import { copyPublicEntry, fetchPictures } from '../../../model/catalogue-import/copy-public-entry';
import { ensureMagazineElement, MAGAZINE_ITEM } from '../../../model/catalogue-import/keep-magazine';
import { ensureCatalogueOrder } from '../../../model/categories/catalogue-order';
import { addToCategory } from '../../../model/categories/category-members';
import type { CatalogueEntry } from '../../../model/public-map/catalogue-entry';
import { publicEntryLink } from '../../../model/public-map/entry-link';
import { loadPicture } from '../../../shell/load-picture';
import { changeProject } from '../../../ui/change-project';
import { currentCategory } from '../../camera/view-keys';
import type { MapHandle } from '../../state/map-handle';
import { type Selector, select } from '../../state/selector';
import { openPublicCategory } from '../places/catalogue';
import { say } from '../say';

const FAILED = localizedText(
  'Das Element konnte nicht vollständig geladen werden. Deine Inhalte bleiben erhalten.',
  'The element could not be fully loaded. Your content is preserved.',
  'L’élément n’a pas pu être chargé entièrement. Tes contenus sont conservés.',
  'تعذّر تحميل العنصر كاملًا. محتوياتك محفوظة.',
  'Öğe tam olarak yüklenemedi. İçeriğin korunuyor.',
  'No se ha podido cargar el elemento por completo. Tu contenido se conserva.',
);

/** Whether an entry lies in the project, or was collected since the map opened. */
export const isCollected =
  (entry: CatalogueEntry): Selector<boolean> =>
  ({ collectedPublic }, { rootBoard }) =>
    collectedPublic.includes(entry.id) || holdsEntry(rootBoard, entry);

const holdsEntry = (root: BoardDocument, entry: CatalogueEntry): boolean => {
  const link = publicEntryLink(entry);
  return flattenBoardTree(root).some(({ node }) => node.source === link);
};

/**
 * "In Order hinterlegen": copies a public entry with its pictures into the order of the open public category, else into
 * a standard order. Throws when that fails; the person has been told then.
 */
export async function collectPublicPack(map: MapHandle, entry: CatalogueEntry): Promise<void> {
  const { store, host } = map;
  if (store.getState().collecting) return;
  store.setState({ collecting: true });
  try {
    const isMagazine = `@public:${entry.id}` === MAGAZINE_ITEM;
    const pictures = isMagazine ? new Map() : await fetchPictures(entry, loadPicture);
    const category = select(map, openPublicCategory);
    const keep = (newest: BoardDocument): BoardDocument => {
      const { root, categoryId } = category
        ? ensureCatalogueOrder(newest, category)
        : { root: newest, categoryId: standardCategory(map) };
      if (isMagazine) return ensureMagazineElement(root, false, categoryId);
      const copied = copyPublicEntry(root, entry, pictures);
      const link = publicEntryLink(entry);
      const place = flattenBoardTree(copied).find(({ node }) => node.source === link) ?? refuse('element-missing');
      return addToCategory(copied, categoryId, [{ boardId: place.board.id, nodeId: place.node.id }]);
    };
    if (!changeProject(host(), keep, { onRefused: refuse })) refuse('refused');
    store.setState(({ collectedPublic }) => ({ collectedPublic: [...collectedPublic, entry.id] }));
    say(PUBLIC_MAP_LABELS.pinned);
  } catch {
    say(FAILED);
    refuse('collect-failed');
  } finally {
    store.setState({ collecting: false });
  }
}

function standardCategory(map: MapHandle): string {
  const { id } = select(map, currentCategory);
  return standardOrderKeyOf(id) ? id : standardScopeKey('knowledge');
}
