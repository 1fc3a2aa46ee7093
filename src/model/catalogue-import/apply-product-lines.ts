import type { BoardDocument } from '../board/types';
import { findProduct, type Product, productOfEntry } from '../catalogue/products';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { bareEntryId } from '../records/import-id';
import { applyProducerItems } from './producer-items';

/**
 * Creates missing elements for the lists of the maker's tools. A line that can't be applied doesn't keep a project from
 * opening: it stays as it is, and `failed` contains its element.
 */
export function applyProductLines(root: BoardDocument): { root: BoardDocument; failed: readonly ElementEntry[] } {
  const failed: ElementEntry[] = [];
  let applied = root;
  for (const entry of elementEntries(root)) {
    const { productLine } = entry.record;
    const product = productLine?.items.length ? productOf(entry) : undefined;
    if (!productLine || !product) continue;
    const items = productLine.items.filter(({ id }) => !product.samples.some((sample) => sample.id === id));
    try {
      applied = applyProducerItems(applied, entry.ref, product, { ...productLine, items });
    } catch {
      failed.push(entry);
    }
  }
  return { root: applied, failed };
}

const productOf = ({ node, record }: ElementEntry): Product | undefined =>
  productOfEntry(node) ?? findProduct(bareEntryId(record.element?.importId));
