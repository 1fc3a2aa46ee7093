import { readAddress } from '../../base/web-address';
import { SITE_ORIGIN } from '../../content/settings';
import type { BoardDocument } from '../board/types';
import { type CatalogueTool, catalogueToolOf } from '../catalogue/catalogue-tools';
import { OWN_SITE_ENTRY } from '../catalogue/own-site';
import { findProduct, type Product, productOfEntry } from '../catalogue/products';
import { type ReferenceLineKind, referenceLineKind } from '../collection/element-art';
import { listDeskFolders } from '../desk/desk-folders';
import { describeElement } from '../edit/describe-element';
import { type ElementEntry, elementEntry } from '../edit/element-index';
import { pdfPageOf } from '../files/pdf-element';
import { canonicalLineUrl } from '../lines/line-in-order';
import { isMagazineHit, isMagazineSource } from '../pictures/magazine';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { isOfEditor } from '../records/functional-record';
import { bareEntryId } from '../records/import-id';
import { sourceOrderChain } from '../sources/source-orders';
import { saysMoreThanLink } from '../standard-orders/standard-category';

/** What opens an element. Every screen asks for it, and shows the contents in a frame of its own. */
export type Opening =
  /** The editor, in which works are read. */
  | { in: 'editor' }
  /** The line that introduces a packet or the gestures. Away from the person's elements, a packet opens on its table. */
  | { in: 'reference-line'; line: ReferenceLineKind }
  | { in: 'sources' | 'magazine' }
  /** The reading desk, at the map of a folder. */
  | { in: 'desk'; folder: ElementRef }
  /** A web site, or the page of a published line. */
  | { in: 'browser' | 'line'; url: string }
  /** The front page of the app, which is also the site of its maker. */
  | { in: 'front-page' }
  | ({ in: 'contents' } & StandsFor);

/** What an element starts that has nothing else in it. */
interface StandsFor {
  /** An app of the device, by its package name. */
  app?: string;
  /** What the maker offers. */
  tool?: CatalogueTool;
  product?: Product;
}

/** Returns nothing when the element is gone. */
export function openingOf(root: BoardDocument, ref: ElementRef): Opening | undefined {
  const entry = elementEntry(root, ref);
  if (!entry) return undefined;
  const { node, board, record } = entry;
  const { element, functionalMap } = record;
  const entryId = bareEntryId(element?.importId);

  // What got a board of its own shows that, and leads to its address as well.
  const hasBoard = !!board.maps?.some(({ id }) => id === node.submapId);
  const isOnlyLink = !hasBoard && !saysMoreThanLink(entry);
  const publishedLine = isOnlyLink && canonicalLineUrl(node.url);
  if (publishedLine) return { in: 'line', url: publishedLine };
  if (record.personalCategory && isOfEditor(record)) return { in: 'editor' };
  const line = referenceLineKind(entryId);
  if (line) return { in: 'reference-line', line };
  if (sourceOrderChain(root, ref)) return { in: 'sources' };
  const deskFolder = listDeskFolders(root).find((folder) =>
    [folder.ref, folder.mapRef].some((own) => sameElementRef(own, ref)),
  );
  if (deskFolder) return { in: 'desk', folder: deskFolder.mapRef };

  const isMap = functionalMap && !functionalMap.detached;
  if (hasBoard || isMap || (element && pdfPageOf(element))) return { in: 'contents' };
  const started = startedBy(entry);
  // A page of the magazine that was kept shows as such.
  if (isMagazineSource(node.source, node.url) || (!started && isMagazineHit(entryId))) return { in: 'magazine' };
  const { kind, sourceRef } = describeElement(root, ref).standard;
  const isLink = isOnlyLink && !started && kind === 'link' && !sourceRef && !node.assetId;
  const site = isLink && !FILE_ADDRESS.test(node.url) && readAddress(node.url, 'outside', SITE_ORIGIN)?.href;
  if (!site) return { in: 'contents', ...started };
  return site === OWN_SITE_ENTRY.url ? { in: 'front-page' } : { in: 'browser', url: site };
}

function startedBy({ node, record }: ElementEntry): StandsFor | undefined {
  const { devicePackage } = node.elementPresentation ?? {};
  if (devicePackage) return { app: devicePackage };
  // Elements with content show that.
  if (node.assetId || record.element?.sourceRef) return undefined;
  const tool = catalogueToolOf({ node, record });
  if (tool) return { tool };
  const product = productOfEntry(node) ?? findProduct(bareEntryId(record.element?.importId));
  return product && { product };
}

/** Files on the web that the app can show itself. */
const FILE_ADDRESS = /\.(pdf|mp4|webm|mp3|ogg|wav|jpe?g|webp|png)($|[?#])/i;
