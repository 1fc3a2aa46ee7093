import type { Locale } from '../../base/languages';
import type { BoardDocument } from '../board/types';
import type { CatalogueHit } from '../catalogue/catalogue-hit';
import { collectAtlasHit } from '../catalogue-import/collect-atlas-hit';
import type { ElementRef } from '../records/element-ref';
import { buildReferenceFolders } from './reference-folders';

/** Adds the entry behind a catalogue hit. The materials of a packet are placed on its table at once. */
export function collectCatalogueHit(
  root: BoardDocument,
  hit: CatalogueHit,
  orderIds: readonly string[],
  locale: Locale,
): { root: BoardDocument; ref: ElementRef } {
  const { root: taken, ref } = collectAtlasHit(root, hit, orderIds, locale);
  return { root: hit.packet ? buildReferenceFolders(taken, ref, locale) : taken, ref };
}
