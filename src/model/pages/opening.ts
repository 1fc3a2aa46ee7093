import { readAddress } from '../../base/web-address';
import { SITE_ORIGIN } from '../../content/settings';
import type { BoardDocument } from '../board/types';
import { OWN_SITE_ENTRY } from '../catalogue/own-site';
import { type ReferenceLineKind, referenceLineKind } from '../collection/element-art';
import { listDeskFolders } from '../desk/desk-folders';
import { describeElement } from '../edit/describe-element';
import { elementEntry } from '../edit/element-index';
import { canonicalLineUrl } from '../lines/line-in-order';
import { isMagazineHit, isMagazineSource } from '../pictures/magazine';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { isOfEditor } from '../records/functional-record';
import { bareEntryId } from '../records/import-id';
import { sourceOrderChain } from '../sources/source-orders';
import { saysMoreThanLink } from '../standard-orders/standard-category';
import { resolveOpenTarget } from './open-target';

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
  | { in: 'contents' };

/** Returns nothing when the element is gone. */
export function openingOf(root: BoardDocument, ref: ElementRef): Opening | undefined {
  const target = resolveOpenTarget(root, ref);
  const entry = elementEntry(root, ref);
  if (!target || !entry) return undefined;
  const { node, record } = entry;
  const entryId = bareEntryId(record.element?.importId);

  // What got a board of its own shows that, and leads to its address as well.
  const publishedLine = target.kind !== 'suborder' && !saysMoreThanLink(entry) && canonicalLineUrl(node.url);
  if (publishedLine) return { in: 'line', url: publishedLine };
  if (record.personalCategory && isOfEditor(record)) return { in: 'editor' };
  const line = referenceLineKind(entryId);
  if (line) return { in: 'reference-line', line };
  if (sourceOrderChain(root, ref)) return { in: 'sources' };
  const deskFolder = listDeskFolders(root).find((folder) =>
    [folder.ref, folder.mapRef].some((own) => sameElementRef(own, ref)),
  );
  if (deskFolder) return { in: 'desk', folder: deskFolder.mapRef };
  // A page of the magazine that was kept shows as such.
  const isMagazine = isMagazineSource(node.source, node.url) || isMagazineHit(entryId);
  if (isMagazine && (target.kind === 'sittra' || target.kind === 'content')) return { in: 'magazine' };
  const { kind, sourceRef } = describeElement(root, ref).standard;
  const isLink =
    target.kind === 'content' && kind === 'link' && !sourceRef && !node.assetId && !saysMoreThanLink(entry);
  const site = isLink && !FILE_ADDRESS.test(node.url) && readAddress(node.url, 'outside', SITE_ORIGIN)?.href;
  if (!site) return { in: 'contents' };
  return site === OWN_SITE_ENTRY.url ? { in: 'front-page' } : { in: 'browser', url: site };
}

/** Files on the web that the app can show itself. */
const FILE_ADDRESS = /\.(pdf|mp4|webm|mp3|ogg|wav|jpe?g|webp|png)($|[?#])/i;
