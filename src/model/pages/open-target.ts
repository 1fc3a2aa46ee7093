import { DESK_FOLDER_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { type CatalogueTool, catalogueToolOf } from '../catalogue/catalogue-tools';
import { findLibraryPacket } from '../catalogue/library';
import { findProduct, type Product, productOfEntry } from '../catalogue/products';
import { listDeskFolders } from '../desk/desk-folders';
import { findElement } from '../edit/element-index';
import { pdfPageOf } from '../files/pdf-element';
import { isMagazineSource } from '../pictures/magazine';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf } from '../records/functional-workspace';
import { bareEntryId } from '../records/import-id';
import type { FunctionalMap } from '../records/map/functional-map';

/** How an element opens. */
export type OpenTarget = { item: BoardTreeEntry } & Way;

type Way =
  | { kind: 'functional-map'; map: FunctionalMap }
  | { kind: 'suborder'; submapId: string }
  | { kind: 'desk-folder'; mapRef: ElementRef }
  | { kind: 'bib-packet' | 'pdf-page' | 'sittra' | 'content' }
  | { kind: 'app'; package: string }
  | { kind: 'order-tool'; tool: CatalogueTool }
  | { kind: 'product'; product: Product };

/** Returns nothing when the element is gone. */
export function resolveOpenTarget(root: BoardDocument, ref: ElementRef): OpenTarget | undefined {
  const item = findElement(root, ref);
  return item && { item, ...wayTo(root, ref, item, functionalRecordOf(root, ref)) };
}

function wayTo(root: BoardDocument, ref: ElementRef, { node, board }: BoardTreeEntry, record: FunctionalRecord): Way {
  const { functionalMap, element } = record;
  if (functionalMap && !functionalMap.detached) return { kind: 'functional-map', map: functionalMap };
  const map = board.maps?.find(({ id }) => id === node.submapId);
  if (map) return { kind: 'suborder', submapId: map.id };
  const isDeskFolder = element?.originSource === DESK_FOLDER_SOURCE;
  const folder = isDeskFolder && listDeskFolders(root).find((known) => sameElementRef(known.ref, ref));
  if (folder) return { kind: 'desk-folder', mapRef: folder.mapRef };
  if (element?.importId && findLibraryPacket(element.importId)) return { kind: 'bib-packet' };
  if (element && pdfPageOf(element)) return { kind: 'pdf-page' };
  if (isMagazineSource(node.source, node.url)) return { kind: 'sittra' };
  const { devicePackage } = node.elementPresentation ?? {};
  if (devicePackage) return { kind: 'app', package: devicePackage };
  // Elements with content open that.
  if (node.assetId || element?.sourceRef) return { kind: 'content' };
  const tool = catalogueToolOf({ node, record });
  if (tool) return { kind: 'order-tool', tool };
  const product = productOfEntry(node) ?? findProduct(bareEntryId(element?.importId));
  return product ? { kind: 'product', product } : { kind: 'content' };
}
