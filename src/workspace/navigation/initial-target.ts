import type { Locale } from '../../base/languages';
import type { BoardDocument } from '../../model/board/types';
import { catalogueHits } from '../../model/catalogue/catalogue-index';
import { findAtlasVolume, findLibraryPacket } from '../../model/catalogue/library';
import { findProduct } from '../../model/catalogue/products';
import { importAtlasVolume } from '../../model/catalogue-import/take-library';
import { collectCatalogueHit } from '../../model/order-table/collect-hit';
import type { ViewKey } from '../../model/pages/view-keys';
import type { ElementRef } from '../../model/records/element-ref';
import { isLegalModule, JUVRA_ENTRY_ID } from '../../model/records/legal-module';
import { listWorks } from '../pages/list-works';

interface InitialTarget {
  view: ViewKey;
  /** The entry that is open on the page, if it's one of the atlas. */
  hit?: string;
  /** Finds the element in the project, or adds it. */
  take?(root: BoardDocument): { root: BoardDocument; ref: ElementRef };
}

/** Where the app opens for an entry of the catalogue that its address names. */
export function initialTarget(id: string, locale: Locale): InitialTarget {
  const volume = findAtlasVolume(id);
  if (volume) return { view: 'elements', take: (root) => importAtlasVolume(root, volume) };
  if (findLibraryPacket(id) || id === JUVRA_ENTRY_ID) {
    const hit = catalogueHits(locale).get(id);
    if (!hit) return { view: 'packages' };
    return {
      view: 'work-table',
      take(root) {
        const owned = id === JUVRA_ENTRY_ID && listWorks(root, locale).find(({ ref }) => isLegalModule(root, ref));
        return owned ? { root, ref: owned.ref } : collectCatalogueHit(root, hit, [], locale);
      },
    };
  }
  const product = findProduct(id);
  if (product) return { view: 'packages', hit: product.id };
  return { view: id === 'public-order-bib' || id.includes('sittra') ? 'documents' : 'atlas' };
}
