import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import type { BoardAsset } from '../board/types';
import type { LineBlockLayout } from '../records/element-relation';
import type { OrderPlacement } from '../records/map/order-placement';
import type { SourceFact } from '../records/source-order';

/** A work as a file (".korvo.json"), to pass on to other people. */
export interface ElementPackageFile {
  format: 'korvo-element';
  version: 1;
  /** The id of the item that contains all others. */
  root: string;
  items: readonly ElementPackageItem[];
  assets: readonly BoardAsset[];
}

/** One element. `line`, `related`, `layouts` and `placements` refer to other items of the package. */
export interface ElementPackageItem {
  id: string;
  /** Null for the root item only. */
  parent: string | null;
  title: string;
  body: string;
  /** Only folders can contain other items. */
  folder: boolean;
  kind: ElementKind;
  /** "#rrggbb" */
  color: string;
  retainPdfOnUninstall?: true;
  /** Ids of assets; the last two are pictures. */
  asset?: string | null;
  cover?: string | null;
  wallpaper?: string;
  line: readonly string[];
  related?: readonly string[];
  layouts?: readonly PackageLayout[];
  placements?: readonly PackagePlacement[];
  citations?: readonly PackageCitation[];
}

interface PackageLayout {
  id: string;
  layout: LineBlockLayout;
}

export type PackagePlacement = Omit<OrderPlacement, 'parent'> & { parent: string };

export interface PackageCitation {
  title: string;
  fact: SourceFact;
  url?: string;
}
