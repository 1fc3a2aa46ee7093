import { EVERYDAY_PRODUCTS } from './everyday';
import { KNOWLEDGE_PRODUCTS } from './knowledge';
import { MEDIA_PRODUCTS } from './media';
import type { ProductRow } from './product-row';

/** The maker's tools. A category suggests its first one. */
export const PRODUCT_ROWS: readonly ProductRow[] = [...EVERYDAY_PRODUCTS, ...KNOWLEDGE_PRODUCTS, ...MEDIA_PRODUCTS];
