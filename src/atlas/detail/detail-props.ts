import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';

export interface AtlasDetailProps {
  hit: CatalogueHit;
  /** All hits by id. */
  index: ReadonlyMap<string, CatalogueHit>;
  /** The contained hit from which the person has come back. */
  startId: string | undefined;
  onBack(): void;
  onOpen(hit: CatalogueHit): void;
  onCollect(hit: CatalogueHit): void;
  onOrder(order: StandardOrderKey): void;
}
