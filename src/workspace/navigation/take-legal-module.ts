import type { Locale } from '../../base/languages';
import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../../model/board/types';
import { catalogueHits } from '../../model/catalogue/catalogue-index';
import { collectCatalogueHit } from '../../model/order-table/collect-hit';
import type { ElementRef } from '../../model/records/element-ref';
import { isLegalModule, JUVRA_ENTRY_ID } from '../../model/records/legal-module';
import { listWorks } from '../pages/list-works';

/** Finds or adds the element of the legal module. */
export function takeLegalModule(root: BoardDocument, locale: Locale): { root: BoardDocument; ref: ElementRef } {
  const owned = listWorks(root).find(({ ref }) => isLegalModule(root, ref));
  if (owned) return { root, ref: owned.ref };
  const hit = catalogueHits(locale).get(JUVRA_ENTRY_ID) ?? refuse('missing-atlas-item');
  return collectCatalogueHit(root, hit, [], locale);
}
