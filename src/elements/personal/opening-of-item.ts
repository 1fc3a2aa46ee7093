import type { MediaKind } from '../../content/texts/kinds/media-kind-labels';
import { PDF_PAGE_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument, NodeKind } from '../../model/board/types';
import { findLibraryPacket } from '../../model/catalogue/library';
import { elementMediaKind, type ReferenceLineKind, referenceLineKind } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { isEditorElement } from '../../model/editor/editor-element';
import { placeOfThought } from '../../model/element/place-of-thought';
import { type OpenTarget, resolveOpenTarget } from '../../model/pages/open-target';
import { isMagazineHit } from '../../model/pictures/magazine';
import { isRecognizedRecord } from '../../model/records/functional-record';
import { functionalRecordOf } from '../../model/records/functional-workspace';

/** How an element of the person's opens. */
type ItemOpening =
  /** Works of the editor. */
  | { in: 'editor' }
  | { in: 'line'; line: ReferenceLineKind }
  /** The workspace chooses the page or layer for it. */
  | { in: 'workspace' }
  | { in: 'reader' };

const PAGES: readonly OpenTarget['kind'][] = [
  'functional-map',
  'suborder',
  'desk-folder',
  'app',
  'order-tool',
  'product',
];

/** Cards whose text has signs for ticks and columns. The panel of the workspace draws them. */
const DRAWN: readonly NodeKind[] = ['list', 'table'];

/** Files that the reader shows itself. The panel of the workspace also knows texts and tables. */
const READABLE: readonly MediaKind[] = ['pdf', 'image', 'video', 'audio'];

export function openingOfItem(root: BoardDocument, item: ElementTreeItem): ItemOpening {
  const { ref, sourceId = '', isCategory, kind, children, url, media } = item;
  if (isCategory && isEditorElement(root, ref)) return { in: 'editor' };
  const line = referenceLineKind(sourceId);
  if (line) return { in: 'line', line };
  const record = functionalRecordOf(root, ref);
  const { sourceOrder, element } = record;
  const isPage = element && (element.originSource === PDF_PAGE_SOURCE || placeOfThought(element));
  // A recognised payment opens with the file in which it was read.
  if (sourceOrder || isPage || isRecognizedRecord(record)) return { in: 'workspace' };
  const mediaKind = elementMediaKind(item);
  const isWebsite = mediaKind === 'link' && !!url && !media;
  const isOtherFile = !!media && !READABLE.includes(mediaKind);
  const target = resolveOpenTarget(root, ref);
  const isMagazine = target?.kind === 'sittra' || isMagazineHit(sourceId);
  if (isMagazine && kind === 'collection') return { in: 'workspace' };
  // What lies on an order's own board isn't filed in it, so the reader would be empty.
  const isOrder = target?.kind === 'suborder';
  const isFolder = isCategory || children.length > 0 || (kind === 'collection' && !isOrder);
  const hasPage = !!target && (PAGES.includes(target.kind) || DRAWN.includes(target.item.node.kind));
  return !isFolder && (isWebsite || isOtherFile || hasPage) ? { in: 'workspace' } : { in: 'reader' };
}

/** Whether an element is a packet of the library. Missing parts of packets are added before they open. */
export const isPacket = ({ sourceId = '' }: ElementTreeItem): boolean => findLibraryPacket(sourceId) !== undefined;
