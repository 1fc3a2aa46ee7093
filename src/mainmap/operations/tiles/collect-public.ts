import { localizedText } from '../../../base/languages';
import { refuse } from '../../../base/refuse';
import { standardOrderKeyOf, standardScopeKey } from '../../../content/categories/standard-order-keys';
import { PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import { sourceOf } from '../../../model/catalogue-import/install-entry';
import { MAGAZINE_ITEM } from '../../../model/catalogue-import/keep-magazine';
import { fileIntoCatalogueOrder } from '../../../model/categories/catalogue-order';
import { putIntoCategory } from '../../../model/categories/category-members';
import type { Draft } from '../../../model/edit/edit-root';
import { elementEntries } from '../../../model/edit/element-index';
import { isPutAway } from '../../../model/element/marks';
import { isMagazineSource } from '../../../model/pictures/magazine';
import type { CatalogueEntry } from '../../../model/public-map/catalogue-entry';
import type { ElementRef } from '../../../model/records/element-ref';
import { currentCategory } from '../../camera/current-view';
import { publicElementItem } from '../../items/system-items';
import type { MapHandle } from '../../state/map-handle';
import { type Selector, select } from '../../state/selector';
import { openPublicCategory } from '../places/catalogue';
import { say } from '../say';
import { installEntries } from './install-entries';

const FAILED = localizedText(
  'Das Element konnte nicht vollständig geladen werden. Deine Inhalte bleiben erhalten.',
  'The element could not be fully loaded. Your content is preserved.',
  'L’élément n’a pas pu être chargé entièrement. Tes contenus sont conservés.',
  'تعذّر تحميل العنصر كاملًا. محتوياتك محفوظة.',
  'Öğe tam olarak yüklenemedi. İçeriğin korunuyor.',
  'No se ha podido cargar el elemento por completo. Tu contenido se conserva.',
);

/** Whether an entry lies in the project, and not in the archive. */
export const isEntryCollected =
  (entry: CatalogueEntry): Selector<boolean> =>
  (_state, { rootBoard }) => {
    const source = sourceOf(entry);
    const isMagazine = publicElementItem(entry).id === MAGAZINE_ITEM;
    return elementEntries(rootBoard).some(
      (element) =>
        (element.node.source === source || (isMagazine && isMagazineSource(element.node.source, element.node.url))) &&
        !isPutAway(element),
    );
  };

/**
 * "In Order hinterlegen": puts a public entry into the order of the open public category, else into a standard order.
 * Throws when that fails; the person has been told then.
 */
export async function collectPublicPack(map: MapHandle, entry: CatalogueEntry): Promise<void> {
  const { store } = map;
  if (store.getState().collecting) return;
  const category = select(map, openPublicCategory);
  const andThen = (draft: Draft, refs: readonly ElementRef[]) =>
    category ? fileIntoCatalogueOrder(draft, category, refs) : putIntoCategory(draft, standardCategory(map), refs);
  const isDone = await installEntries(map, [publicElementItem(entry)], undefined, { andThen, failure: FAILED });
  if (!isDone) refuse('collect-failed');
  say(PUBLIC_MAP_LABELS.pinned);
}

function standardCategory(map: MapHandle): string {
  const { id } = select(map, currentCategory);
  return standardOrderKeyOf(id) ? id : standardScopeKey('knowledge');
}
